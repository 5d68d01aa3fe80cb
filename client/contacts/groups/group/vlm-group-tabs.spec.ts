/*
 * Mounts the group tabs over a mocked API that keeps one group in memory, and types into the real
 * fields of the page. The tests look at which requests go out, in which order, and at what the
 * page shows after refusals, overlapping saves, edits by a colleague and a change of group. Each
 * test starts with open(), which resets the mocks and the stored group they share.
 */
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { ApiResponse } from '../../../core/api/api-messages';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../../testing/test-session';
import { ContactsExportService } from '../../export/contacts-export-service';
import { ContactsImportService } from '../../import/contacts-import-service';
import { GroupsApiService } from '../api/groups-api-service';
import type { ContactGroupDetails } from '../contact-group-details';
import { VlmGroupTabs } from './vlm-group-tabs';

const api = { getGroupDetails: vi.fn(), updateContactGroup: vi.fn(), deleteContactGroup: vi.fn() };
const toasts = { showSuccess: vi.fn(), showFailure: vi.fn() };
/**
 * An answer with an error status, for a mock to reject with.
 */
const refused = (status: number) => new ApiResponse(status);

/**
 * The cast lets a test give just the parts it looks at.
 */
const details = (id: number) => ({ id, name: `Group ${id}`, notes: null }) as ContactGroupDetails;

/** What the server has of the group 5. */
let stored: { name: string; notes: string | null };
/**
 * Takes the place of the update request: what is sent becomes what the next read returns.
 */
const store = async (_id: number, name: string, notes: string | null) => void (stored = { name, notes });

async function open() {
  stored = { name: 'Group 5', notes: null };
  // The reset also drops the implementations and one-time answers of the test before, so the usual
  // ones are set after it.
  for (const mock of [...Object.values(api), ...Object.values(toasts)]) mock.mockReset();
  // Group 5 is put together from the stored texts at the time of the call, so a test can change
  // them behind the page's back. Other ids get a fixed group.
  api.getGroupDetails.mockImplementation(async (id: number) => (id === 5 ? { id, ...stored } : details(id)));
  api.updateContactGroup.mockImplementation(store);
  // Two dashboards, so that a test can change from one to the other.
  const session = new TestSession({ phoneNumbers: [1, 2].map((id) => ({ id, hasManagerPermissions: true })) });
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: ContactsExportService, useValue: {} },
      { provide: ContactsImportService, useValue: { subscribeFinished: () => undefined } },
      { provide: GroupsApiService, useValue: api },
      { provide: LookupApiService, useValue: {} },
      { provide: StandardDialogService, useValue: { showDestructiveDialog: async () => true } },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const fixture = TestBed.createComponent(VlmGroupTabs);
  const onCancel = vi.fn();
  fixture.componentInstance.onCancel.subscribe(onCancel);
  const page = fixture.nativeElement as HTMLElement;
  // Serves for the first load and for a later change of the id on the same component.
  const show = async (id: number) => {
    fixture.componentRef.setInput('groupId', id);
    await fixture.whenStable();
  };
  await show(5);
  return {
    session,
    show,
    onCancel,
    title: () => page.querySelector('h2')!.textContent,
    notes: () => page.querySelector('textarea')!.value,
    error: () => page.querySelector('vlm-control-errors')!.textContent.trim(),
    /** Types into a field and leaves it. */
    type: async (field: 'input' | 'textarea', text: string) => {
      const box = page.querySelector<HTMLInputElement>(field)!;
      box.value = text;
      // The input event hands the text to the form, and the blur that follows is what starts the
      // save. In the other order the save would still see the old text.
      box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new Event('blur'));
      await fixture.whenStable();
    },
    deleteGroup: async () => {
      [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes('Delete Group'))!.click();
      await fixture.whenStable();
    },
  };
}

describe('VlmGroupTabs', () => {
  it('saves what was typed when its field is left, again after a failure, and nothing that is saved already', async () => {
    const { type, title } = await open();
    // The first save is refused, so the title keeps the old name. The second sends the same name
    // again and gets through.
    api.updateContactGroup.mockRejectedValueOnce(refused(500));
    await type('input', 'Recall');
    expect(title()).toBe('Group 5');
    await type('input', 'Recall');
    expect(title()).toBe('Recall');
    // The name now equals the saved copy, and 2001 characters are one over the limit of 2000, so
    // neither of these two sends anything and the count stays at two.
    await type('input', 'Recall');
    await type('textarea', 'x'.repeat(2001));
    expect(api.updateContactGroup.mock.calls).toEqual([
      [5, 'Recall', null],
      [5, 'Recall', null],
    ]);
  });

  it('keeps back everything behind a name that is taken, until the name is typed into', async () => {
    const { type, error } = await open();
    api.updateContactGroup.mockRejectedValueOnce(refused(409));
    await type('input', 'Parents');
    expect(error()).toBe('This Group Name already exists');
    // The name is still marked as taken, so the notes are typed but not sent.
    await type('textarea', 'On Mondays');
    expect(api.updateContactGroup).toHaveBeenCalledTimes(1);
    // Typing runs the field's validation again, even for the same text, and that clears the error.
    // Name and notes then go out together.
    await type('input', 'Parents');
    expect(api.updateContactGroup).toHaveBeenLastCalledWith(5, 'Parents', 'On Mondays');
  });

  it('saves a field that is left while another one is on its way', async () => {
    const { type } = await open();
    let answer = (): void => undefined;
    const answered = new Promise<void>((resolve) => (answer = resolve));
    // Holds the first update open until answer() is called; later ones are stored at once.
    api.updateContactGroup.mockImplementationOnce((id, name, notes) => answered.then(() => store(id, name, notes)));
    // Neither is awaited, so that the notes are left while the save of the name is still running.
    void type('input', 'Recall');
    void type('textarea', 'On Mondays');
    // Just the name has gone out so far, with the notes as they were on the server.
    await vi.waitFor(() => expect(api.updateContactGroup.mock.calls).toEqual([[5, 'Recall', null]]));
    answer();
    await vi.waitFor(() => expect(api.updateContactGroup).toHaveBeenLastCalledWith(5, 'Recall', 'On Mondays'));
  });

  it('keeps what a colleague has noted when the name is changed, and shows it', async () => {
    const { type, title, notes } = await open();
    // Changed after the page has loaded, so the page learns of it from the read that comes before
    // its own update.
    stored = { name: 'Group 5', notes: 'Ask Max first' };
    await type('input', 'Recall');
    expect(stored).toEqual({ name: 'Recall', notes: 'Ask Max first' });
    expect([title(), notes()]).toEqual(['Recall', 'Ask Max first']);

    // When that read is refused, the emptied notes are not sent and the count stays at one.
    api.getGroupDetails.mockRejectedValueOnce(refused(404));
    await type('textarea', '');
    expect(api.updateContactGroup).toHaveBeenCalledTimes(1);
  });

  it('shows the group that the address names now, and leaves with its dashboard or a deleted group', async () => {
    const { session, show, title, type, deleteGroup, onCancel } = await open();
    let answerSave = (): void => undefined;
    let answerLoad = (_group: ContactGroupDetails): void => undefined;
    // The save of group 5 and the load of group 6 are both held, so that the save can be answered
    // while the other group is still loading.
    api.updateContactGroup.mockReturnValueOnce(new Promise<void>((resolve) => (answerSave = resolve)));
    void type('textarea', 'On Mondays');
    await vi.waitFor(() => expect(api.updateContactGroup).toHaveBeenCalled());
    api.getGroupDetails.mockReturnValueOnce(new Promise((resolve) => (answerLoad = resolve)));
    const isShown = show(6);
    await vi.waitFor(() => expect(api.getGroupDetails).toHaveBeenLastCalledWith(6));
    // The edit of group 5 is announced here. If the tabs took it over, the load of group 6 would
    // end and its title would not appear.
    answerSave();
    await vi.waitFor(() => expect(toasts.showSuccess).toHaveBeenCalled());
    answerLoad(details(6));
    await isShown;
    expect(title()).toBe('Group 6');
    await type('input', 'Parents');
    // Notes of null show that 'On Mondays' has stayed with group 5.
    expect(api.updateContactGroup).toHaveBeenLastCalledWith(6, 'Parents', null);

    // A refused deletion leaves the page open; the second attempt succeeds and closes it.
    api.deleteContactGroup.mockRejectedValueOnce(refused(500));
    await deleteGroup();
    expect(onCancel).not.toHaveBeenCalled();
    await deleteGroup();
    expect(onCancel).toHaveBeenCalledTimes(1);
    // Changing to the other dashboard asks to leave a second time.
    session.show({ id: 2 });
    expect(onCancel).toHaveBeenCalledTimes(2);
  });
});
