/*
 * Drives the contacts browser through its rendered page, pressing buttons by name and reading
 * rows, while the API, lookups, dialogs and toasts behind it are mocks. The mocks are shared by
 * the whole module, so a test calls `open` first, which resets them and sets the default answers,
 * and queues its own one-off answers after that. `open` hands back helpers that wait for the page
 * to settle after a press. Switching the dashboard or changing permissions goes through the
 * session it returns, and contacts saved elsewhere come in through the contact service.
 */
import { TestBed } from '@angular/core/testing';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactListItem } from '../../business/contacts/contact-list-item';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { ApiResponse } from '../../core/api/api-messages';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { sampleContact } from '../../testing/sample-contact';
import { TestSession } from '../../testing/test-session';
import { ContactService } from '../contact-service';
import { ContactsExportService } from '../export/contacts-export-service';
import type { ContactsFilter } from '../filter/contacts-filter';
import type { ContactGroupDetails } from '../groups/contact-group-details';
import { ContactsImportService } from '../import/contacts-import-service';
import { ContactsApiService } from './api/contacts-api-service';
import { ContactsBrowser } from './contacts-browser';

const names = ['Ann', 'Ben', 'Cat', 'Dan'];
/**
 * Ids count from 1 in the order of the names: Ann 1, Ben 2, Cat 3, Dan 4. The ids expected in
 * requests below follow from this.
 */
const contacts = names.map((displayName, id) => ({ id: id + 1, displayName, isActive: true }) as ContactListItem);
/**
 * Used both as a resolved answer and as a rejection, since the service tells a refused deletion by
 * the class and status of what was thrown.
 */
const answered = (status: number) => new ApiResponse(status);
const group = { id: 7, name: 'Recall' } as ContactGroupDetails;

const api = {
  getContacts: vi.fn(),
  archiveContacts: vi.fn(),
  supressContacts: vi.fn(),
  deleteContacts: vi.fn(),
  deleteContactFromGroup: vi.fn(),
  removeGroupsFromContacts: vi.fn(),
};
/**
 * Stands behind both the plain and the destructive question, so one answer covers archiving,
 * suppressing and deleting.
 */
const confirm = vi.fn();
const ask = vi.fn();
const toasts = { showSuccess: vi.fn(), showFailure: vi.fn() };

async function open({ ofGroup = false, saved }: { ofGroup?: boolean; saved?: ContactDetail } = {}) {
  // Resetting also drops one-off answers that an earlier test left unused, so the defaults have to
  // be set after this loop.
  for (const mock of [...Object.values(api), confirm, ask, ...Object.values(toasts)]) mock.mockReset();
  confirm.mockResolvedValue(true);
  // The service calls `then` on this result directly, so it must be a promise. The other
  // operations are merely awaited and can do with the bare undefined of a reset mock.
  api.deleteContactFromGroup.mockResolvedValue(undefined);
  // Dashboard 1 alone has contacts, so after a switch to dashboard 2 an empty list shows that the
  // rows were loaded anew.
  api.getContacts.mockImplementation(async (locationId: number) => {
    const data = locationId === 1 ? contacts : [];
    return { data, totalCount: data.length };
  });
  const session = new TestSession({ phoneNumbers: [1, 2].map((id) => ({ id, hasManagerPermissions: true })) });
  const dialogs = { showConfirm3Dialog: confirm, showDestructiveDialog: confirm, mainDialog2Info: vi.fn() };
  // Group 7 has to be among these groups, or the browser would take the group on show for one of
  // another dashboard.
  const lookups = { getContactGroups: async () => ({ data: [group], totalCount: 1 }), getContactTags: async () => [] };
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: ContactsApiService, useValue: api },
      { provide: ContactsExportService, useValue: {} },
      { provide: ContactsImportService, useValue: { subscribeFinished: () => undefined } },
      { provide: DialogService, useValue: { ask } },
      { provide: LookupApiService, useValue: lookups },
      { provide: StandardDialogService, useValue: dialogs },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const contactService = TestBed.inject(ContactService);
  // Comes before the component exists, so that its list meets this contact as old news when it
  // subscribes.
  if (saved) contactService.contactChanged(saved);
  const fixture = TestBed.createComponent(ContactsBrowser);
  // Set before the first wait, so that the first load already asks for the group's members.
  if (ofGroup) fixture.componentRef.setInput('group', group);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = async (name: string) => {
    // Searched anew at each press, as rendering may have replaced the elements. The name must
    // equal the label or the trimmed text in full; if nothing matches, the click throws and the
    // test fails.
    const buttons = [...page.querySelectorAll<HTMLElement>('button, input, [role="checkbox"]')];
    buttons.find((button) => [button.ariaLabel, button.textContent.trim()].includes(name))!.click();
    await fixture.whenStable();
  };
  return {
    session,
    contactService,
    press,
    tick: async (...ticked: string[]) => {
      // A press toggles, so a name given twice ends up unticked.
      for (const name of ticked) await press(`Select ${name}`);
    },
    settle: () => fixture.whenStable(),
    rows: () =>
      [...page.querySelectorAll('tbody tr')].map((row) =>
        [row.querySelector('.vlm-narrow'), row.querySelector('vlm-status')].map((cell) => cell!.textContent).join(' '),
      ),
    isBusy: () => !!page.querySelector('[role="progressbar"]'),
    // Undefined when there is no selection bar. The first whitespace character becomes a plain
    // space, so that the text can be compared with '2 selected'.
    selected: () => page.querySelector('vlm-selection-bar b')?.textContent.replace(/\s/, ' '),
    asked: () => api.getContacts.mock.lastCall as [locationId: number, filter: ContactsFilter, search: string | null],
  };
}

describe('ContactsBrowser', () => {
  it('archives those who are still ticked, and shows it in their rows at once', async () => {
    const { press, tick, rows, selected } = await open();
    // Ben is ticked and unticked again, which leaves Ann and Cat, ids 1 and 3.
    await tick('Ann', 'Ben', 'Cat', 'Ben');
    await press('Archive');
    expect(api.archiveContacts).toHaveBeenCalledExactlyOnceWith(1, [1, 3]);
    expect(rows()).toEqual(['Ann Archived', 'Ben Active', 'Cat Archived', 'Dan Active']);
    // One load in all: the rows were changed in place, not fetched again.
    expect([selected(), api.getContacts.mock.calls.length]).toEqual(['2 selected', 1]);
  });

  it('does nothing to contacts when the request fails, or when its user may no longer', async () => {
    const { session, press, tick, rows } = await open();
    await tick('Ann');
    api.supressContacts.mockRejectedValueOnce(answered(500));
    await press('Suppress');
    expect([rows()[0], toasts.showFailure.mock.calls.length]).toEqual(['Ann Active', 1]);

    // The right is lost while the question is open, and the answer is still yes. The request must
    // therefore depend on permissions as they are after the answer.
    confirm.mockImplementationOnce(async () => {
      session.signIn({ phoneNumbers: [{ id: 1 }] });
      return true;
    });
    await press('Suppress');
    // The one call is the failed request from above; the second press sent none.
    expect(api.supressContacts).toHaveBeenCalledTimes(1);
  });

  it('holds up no other dashboard while a request runs', async () => {
    const { session, press, tick, settle, isBusy } = await open();
    await tick('Ann');
    // A promise that stays pending keeps the operation running for the rest of the test.
    api.supressContacts.mockReturnValueOnce(new Promise(() => undefined));
    await press('Suppress');
    expect(isBusy()).toBe(true);
    session.show({ id: 2, hasManagerPermissions: true });
    await settle();
    expect(isBusy()).toBe(false);
  });

  it('opens a picker once its groups have come, unless another dashboard has come first', async () => {
    const { session, press, tick, settle } = await open();
    // Without a queued answer the spy passes calls on to the stub. The browser's own first load is
    // over by now, so queued answers go to the picker.
    const load = vi.spyOn(TestBed.inject(LookupApiService), 'getContactGroups');
    await tick('Ann');
    load.mockRejectedValueOnce(answered(500));
    await press('Add to group');
    expect([ask.mock.calls.length, toasts.showFailure.mock.calls.length]).toEqual([0, 1]);
    await press('Add to group');
    expect(ask.mock.lastCall![1]).toMatchObject({ allGroups: [group] });

    let answer!: (page: Awaited<ReturnType<typeof load>>) => void;
    // The press has to use up this held answer before the switch, because the browser loads groups
    // for the new dashboard through the same method.
    load.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    await press('Add to group');
    session.show({ id: 2, hasManagerPermissions: true });
    await settle();
    answer({ data: [], totalCount: 0 });
    await settle();
    // Still the one dialog from the successful press; the late answer opened none.
    expect(ask).toHaveBeenCalledTimes(1);
  });

  it.each([
    { what: 'deleted', answer: answered(202), left: ['Ben Active', 'Cat Active', 'Dan Active'] },
    {
      what: 'archived instead, as they have messages',
      answer: answered(412),
      isArchived: true,
      left: ['Ann Archived'],
    },
    { what: 'kept, as they have messages', answer: answered(412), left: ['Ann Active'] },
    { what: 'kept by any other answer', answer: answered(200), left: ['Ann Active'] },
  ])('shows who was $what', async ({ answer, isArchived, left }) => {
    const page = await open();
    await page.tick('Ann');
    // The service turns a thrown 412 into an answer, so that case must reject, while 202 and 200
    // resolve.
    if (answer.status === 412) api.deleteContacts.mockRejectedValueOnce(answer);
    else api.deleteContacts.mockResolvedValueOnce(answer);
    // Undefined stands for going back without archiving. After a 202 nobody asks, and the answer
    // stays unused.
    ask.mockResolvedValueOnce(isArchived);
    await page.press('More actions');
    await page.press('Delete Contacts');
    // Compares as many rows as the case lists: all three that remain after a deletion, else just
    // Ann's.
    expect(page.rows().slice(0, left.length)).toEqual(left);
    // Deleted contacts leave the selection, while archived or kept ones stay ticked.
    expect(page.selected()).toBe(answer.status === 202 ? undefined : '1 selected');
    expect(api.archiveContacts).toHaveBeenCalledTimes(isArchived ? 1 : 0);
  });

  it('takes out of a group one or many, who leave the rows and the selection; a failure says nothing', async () => {
    const { press, tick, rows, selected } = await open({ ofGroup: true });
    await tick('Ann', 'Ben');
    api.deleteContactFromGroup.mockRejectedValueOnce(answered(500));
    await press('Remove Ann from the group');
    // The service makes the failure an ordinary answer, so the row stays and no toast appears.
    expect([rows().length, toasts.showFailure.mock.calls.length]).toEqual([4, 0]);
    await press('Remove Ann from the group');
    expect(api.deleteContactFromGroup).toHaveBeenLastCalledWith(1, 7);
    expect([rows().length, selected()]).toEqual([3, '1 selected']);

    await press('More actions');
    await press('Remove from Group');
    // Ann has already left the selection, so Ben's id 2 is the one sent, with the group on show.
    expect(api.removeGroupsFromContacts).toHaveBeenCalledExactlyOnceWith(1, [2], [7]);
    expect([rows(), selected()]).toEqual([['Cat Active', 'Dan Active'], undefined]);
  });

  it('shows what is saved meanwhile, but adds no row for what was saved before', async () => {
    const eve = sampleContact({ id: 9, locationId: 1, displayName: 'Eve' });
    const { contactService, settle, rows } = await open({ saved: eve });
    expect(rows()).toHaveLength(4);
    // Id 2 is on show, so Ben's row is updated where it stands instead of a new one being added.
    contactService.contactChanged(sampleContact({ id: 2, displayName: 'Bea', isSuppressed: true }));
    contactService.contactAdded(eve);
    // Its request was sent before another dashboard was chosen.
    contactService.contactAdded(sampleContact({ id: 10, locationId: 2, displayName: 'Fay' }));
    await settle();
    // An added contact goes on top, which moves Ann to second place and the renamed Ben to third.
    // Fay belongs to dashboard 2 and is left out.
    expect(rows().slice(0, 3)).toEqual(['Eve Active', 'Ann Active', 'Bea Suppressed']);
  });

  it('resets the filter to its defaults but for the group on show, and forgets it with its dashboard', async () => {
    const { session, press, settle, rows, asked } = await open({ ofGroup: true });
    await press('Filter');
    await press('Blocked');
    await press('Apply');
    expect(asked()[1]).toMatchObject({ blocked: true, groupMembership: [{ id: 7 }] });
    await press('Filter');
    await press('Reset');
    // Reset loads at once, without Apply: the last request no longer has `blocked`, yet keeps
    // group 7.
    expect(asked()[1]).toMatchObject({ active: true, blocked: false, groupMembership: [{ id: 7 }] });

    await press('Blocked');
    await press('Apply');
    session.show({ id: 2, hasManagerPermissions: true });
    await settle();
    // The filter is derived from the dashboard and the group, so the switch recomputes it and
    // drops `blocked`.
    expect([asked()[0], asked()[1].blocked, rows()]).toEqual([2, false, []]);
  });
});
