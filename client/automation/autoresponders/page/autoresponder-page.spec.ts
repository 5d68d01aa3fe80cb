/*
 * Drives the whole page against a mocked API and a mocked dialog service, with two dashboards of
 * which only the first has office hours. Each test opens a fresh page, works its controls and
 * checks what reached the API or what the page shows. The response dialog is not rendered: an
 * implementation queued on ask plays the user, changing the item signal and calling save as the
 * editor would. Such answers have to be queued before the press that uses them.
 */
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { ApiResponse } from '../../../core/api/api-messages';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { settled } from '../../../testing/settled';
import { TestSession } from '../../../testing/test-session';
import { timeAt } from '../../schedule/schedule-period';
import { AutoresponderApiService } from '../api/autoresponder-api-service';
import type { Autoresponder, AutoresponderItem } from '../autoresponder';
import type { AutoresponderEditData, AutoresponderEditResult } from '../editor/autoresponder-edit-dialog';
import { AutoresponderPageComponent } from './autoresponder-page';

const api = {
  getAutoresponders: vi.fn(),
  getAutoresponderSettings: vi.fn(),
  upsertAutoresponder: vi.fn(),
  setIsEnabled: vi.fn(),
  setOfficeHours: vi.fn(),
};
const ask = vi.fn();
const officeHours = [{ dayNumber: 1, periodStart: timeAt(540), periodEnd: timeAt(1020) }];
/**
 * Dashboard 2 has no hours, which is what turns a response for closed hours into a disabled Manual
 * one, and what makes the page offer to add them.
 */
const settingsOf = async (locationId: number) => ({
  locationId,
  officeHours: locationId === 1 ? officeHours : [],
  cooldownTimerInMinutes: 60,
  isIgnoreEscalatedMessages: false,
});
const item = (locationId: number, name: string): AutoresponderItem => ({
  autoresponder: { id: 5, locationId, name, message: '', autoresponderType: 'Manual', isEnabled: true, schedule: [] },
  attachments: [],
  addedAttachments: [],
  removedAttachments: [],
});

async function open() {
  // The mocks outlive a test, so queued answers and recorded calls have to go first; the reset
  // also drops implementations, which is why the defaults are set again after it.
  for (const mock of [...Object.values(api), ask]) mock.mockReset();
  api.getAutoresponders.mockImplementation(async (id: number) => [item(id, `Response ${id}`)]);
  api.getAutoresponderSettings.mockImplementation(settingsOf);
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: AutoresponderApiService, useValue: api },
      { provide: DialogService, useValue: { ask } },
      { provide: LookupApiService, useValue: { getTimeZones: async () => [] } },
      { provide: VlmNotificationService, useValue: { showFailure: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(AutoresponderPageComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Matches the whole trimmed text and throws if there is no such button; the wait afterwards lets
  // what the press set off settle.
  const press = async (name: string) => {
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)!.click();
    await fixture.whenStable();
  };
  return { session, fixture, page, press };
}

/** A user who makes an answer for closed hours, and then does something else with the dialog. */
const write = (message: string, then: (data: AutoresponderEditData) => Promise<AutoresponderEditResult | undefined>) =>
  ask.mockImplementationOnce((_dialog: unknown, data: AutoresponderEditData) => {
    // The files are kept apart so that only the response inside the item changes; its new type
    // goes by the office hours, so saving has to read them.
    const { autoresponder, ...files } = data.item();
    data.item.set({ ...files, autoresponder: { ...autoresponder, message, autoresponderType: 'OfficeClosed' } });
    return then(data);
  });

it('offers what was left unfinished again, with the office hours of the dashboard that it is saved for', async () => {
  const { session, fixture, press } = await open();
  // An undefined result is neither cancel nor a save, so the page keeps the new response as a
  // draft.
  write('Closed!', async () => undefined);
  await press('New Response');
  session.show({ id: 2 });
  await fixture.whenStable();
  api.upsertAutoresponder.mockRejectedValueOnce(new ApiResponse());
  ask.mockImplementationOnce(async (_dialog: unknown, { item: opened, save }: AutoresponderEditData) => {
    expect(opened().autoresponder).toMatchObject({ message: 'Closed!', locationId: 2 });
    expect([await save(), await save()]).toEqual([false, true]);
    return 'saved';
  });
  await press('New Response');
  // Without office hours it would never be due.
  const [{ autoresponder }] = api.upsertAutoresponder.mock.lastCall!;
  expect(autoresponder).toMatchObject({ locationId: 2, autoresponderType: 'Manual', isEnabled: false });

  write('', async () => 'cancel');
  await press('New Response');
  expect(ask.mock.lastCall![1].item().autoresponder.message).toBe('');
});

it('loads settings that are missing before a response is written', async () => {
  const { session, fixture, press } = await open();
  api.getAutoresponderSettings.mockRejectedValueOnce(new ApiResponse());
  session.show({ id: 2 });
  await fixture.whenStable();
  session.show({ id: 1 });
  await fixture.whenStable();
  write('Closed!', async ({ save }) => ((await save()) ? 'saved' : undefined));
  await press('New Response');
  const [{ autoresponder }] = api.upsertAutoresponder.mock.lastCall!;
  // The schedule was empty in the dialog; the hours come from the read of settings that upsert
  // makes for a type that goes by the office.
  expect(autoresponder).toMatchObject({ locationId: 1, autoresponderType: 'OfficeClosed', schedule: officeHours });
});

it('changes of a response only what its user has changed, with its type and its schedule as one', async () => {
  const { press } = await open();
  const edit = async (changed: Partial<Autoresponder>) => {
    ask.mockImplementationOnce(async (_dialog: unknown, data: AutoresponderEditData) => {
      data.item.update((opened) => ({ ...opened, autoresponder: { ...opened.autoresponder, ...changed } }));
      return (await data.save()) ? 'saved' : undefined;
    });
    await press('Response 1');
    return api.upsertAutoresponder.mock.lastCall?.[0].autoresponder;
  };
  const { autoresponder: opened } = item(1, 'Response 1');
  // What the server holds by the time of saving, unlike the opened copy that the page loaded: four
  // fields changed by someone else.
  const byOthers = {
    isEnabled: false,
    message: 'Back soon',
    autoresponderType: 'CustomSchedule',
    schedule: officeHours,
  };
  const latest = { ...opened, ...byOthers };
  // Answers only the next read of the list, the one that upsert makes before saving; the reload
  // after a stored change gets the default rows again.
  const answer = (autoresponders: object[]) =>
    api.getAutoresponders.mockResolvedValueOnce(autoresponders.map((autoresponder) => ({ autoresponder })));

  answer([]);
  // The response is gone from the fresh read, so the API's upsert is not called at all.
  expect(await edit({ name: 'Lunch' })).toBeUndefined();
  answer([latest]);
  expect(await edit({ name: 'Lunch' })).toEqual({ ...latest, name: 'Lunch' });
  answer([latest]);
  const sunday = [{ ...officeHours[0], dayNumber: 0 }];
  // The type was Manual when opened, and the changed schedule brings it along: CustomSchedule
  // gives way, and Sunday replaces the stored day instead of being merged with it.
  expect(await edit({ schedule: sunday })).toEqual({ ...latest, autoresponderType: 'Manual', schedule: sunday });
});

it('keeps a switch where it is while it is being saved, and puts a refused one back with its status text', async () => {
  const { fixture, page } = await open();
  let refuse = (_failure: ApiResponse): void => undefined;
  // The executor runs at once, so refuse is the real reject before the first click.
  api.setIsEnabled.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
  const box = page.querySelector<HTMLInputElement>('[role=switch]')!;
  const status = () => [box.checked, page.querySelector('td .vlm-wide')!.textContent.trim()];
  expect(status()).toEqual([true, 'On']);
  box.click();
  await vi.waitFor(() => expect(status()).toEqual([false, 'Off']));
  // A second click during the request must neither turn the switch nor send another request.
  box.click();
  await vi.waitFor(() => expect(status()).toEqual([false, 'Off']));
  expect(api.setIsEnabled).toHaveBeenCalledOnce();
  refuse(new ApiResponse());
  await vi.waitFor(() => expect(status()).toEqual([true, 'On']));
  await fixture.whenStable();
});

it('shows saved office hours on no other dashboard, which was chosen meanwhile', async () => {
  const { session, fixture, page, press } = await open();
  let answer = (): void => undefined;
  api.setOfficeHours.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)));
  await press('Edit Office Hours');
  await press('Save Office Hours');
  expect(api.setOfficeHours).toHaveBeenCalledOnce();
  session.show({ id: 2 });
  await fixture.whenStable();
  answer();
  await settled();
  // Hours kept for the wrong dashboard would make the page offer to edit them instead of adding
  // them.
  expect(page.textContent).toContain('Add Office Hours');
});
