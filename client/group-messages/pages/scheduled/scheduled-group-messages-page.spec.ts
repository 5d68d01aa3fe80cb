/*
 * Runs the scheduled page against mocked services, with one message that is sent once and one that
 * repeats. The helper open waits for both rows and returns the mocks, a way to deliver server
 * events and a way to press a row's buttons. Timers are real here, so the tests wait for results
 * with vi.waitFor. Several cases hold a request open or let it fail, to pin down what the page
 * does around a wait.
 */
import { TestBed } from '@angular/core/testing';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { ScheduledGroupMessage } from '../../../session/events/server-event-records';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { TestSession } from '../../../testing/test-session';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { ScheduledGroupMessagesPageComponent } from './scheduled-group-messages-page';

// Late in the evening of the day before on the east coast.
const scheduledDate = new Date(Date.UTC(2027, 6, 2, 2, 5));

/**
 * The id doubles as the number of recipients, so message 1 gives '1 recipient' and message 2 gives
 * '2 recipients', which covers singular and plural.
 */
function message(id: number, rest: object = {}): ScheduledGroupMessage {
  const known = { id, locationId: 1, messageText: `Text ${id}`, scheduledDate, mmsAttachments: [], recurrence: null };
  return { ...known, totalNumberOfRecipients: id, textsCount: id, ...rest } as unknown as ScheduledGroupMessage;
}

async function open() {
  const api = {
    getScheduledGroupMessages: vi.fn(async () => {
      // Message 2 alone has a recurrence. The answer is the same on each call, so a reload brings
      // back a row that was removed locally.
      const data = [message(1), message(2, { recurrence: { scheduleString: 'every day' } })];
      return { data, pageNum: 1, pageSize: 25, totalCount: 2 };
    }),
    getScheduledGroupMessageDetail: vi.fn(async (id: number) => ({ id, isMergeMessage: id === 2 })),
    cancelGroupMessage: vi.fn(),
  };
  const wizards = { composeGroupMessage: vi.fn(), composeMergeMessage: vi.fn(), subscribeGroupMessageSent: vi.fn() };
  const toasts = { showFailure: vi.fn(), showSuccess: vi.fn() };
  // Confirms by default, so pressing Cancel leads straight on to the request.
  const showDestructiveDialog = vi.fn(async () => true);
  // Assigned when the page subscribes in its constructor.
  let tell!: (sent: ScheduledGroupMessage) => void;
  const subscribeOnScheduledGroupMessageSent = (each: typeof tell) => void (tell = each);
  // The dashboard's time zone is fixed here, so the expected times do not depend on the zone of
  // the machine. The second dashboard exists to switch to.
  const session = new TestSession({ phoneNumbers: [{ id: 1, timeZoneId: 'Eastern Standard Time' }, { id: 2 }] });
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: GroupMessagesApiService, useValue: api },
      { provide: GroupMessagesService, useValue: wizards },
      { provide: ServerEventsService, useValue: { subscribeOnScheduledGroupMessageSent } },
      { provide: StandardDialogService, useValue: { showDestructiveDialog } },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const fixture = TestBed.createComponent(ScheduledGroupMessagesPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  const rows = () => [...page.querySelectorAll('vlm-scheduled-row')];
  // The first load must be over before a test presses a button or delivers an event.
  await vi.waitFor(() => expect(rows()).toHaveLength(2));
  return {
    api,
    wizards,
    toasts,
    session,
    showDestructiveDialog,
    tell: (sent: ScheduledGroupMessage) => tell(sent),
    texts: () => rows().map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim()),
    // Finds a button by the start of its aria-label, or of its text if it has no label, since a
    // label may go on after the verb. A wrong name fails at once on the click.
    press: (row: number, name: string) =>
      [...rows()[row].querySelectorAll('button')]
        .find(({ ariaLabel, textContent }) => (ariaLabel ?? textContent.trim()).startsWith(name))!
        .click(),
  };
}

it('tells each message’s next time by the clocks of the dashboard, and whom it goes to', async () => {
  const { texts } = await open();
  // 02:05 UTC on July 2 is 22:05 on July 1 in eastern daylight time, four hours behind, so both
  // the day and the hour show that the zone is applied.
  expect(texts()[0]).toContain('scheduled to send on Jul 1, 2027 at 10:05 PM to 1 recipient ');
  expect(texts()[1]).toContain('to 2 recipients every day');
});

it('drops a message that has gone out, and asks for the next time of one that repeats', async () => {
  const { api, tell, texts } = await open();
  // Has the id of a listed message but another location, so it must not remove the row.
  tell(message(1, { locationId: 2 }));
  tell(message(1));
  await vi.waitFor(() => expect(texts()).toHaveLength(1));
  // Still the one initial request: the message that went out was removed from the loaded rows
  // without asking the server.
  expect(api.getScheduledGroupMessages).toHaveBeenCalledTimes(1);
  // The count going back to two shows a reload, since the mock's answer still contains message 1.
  tell(message(2, { recurrence: {} }));
  await vi.waitFor(() => expect(texts()).toHaveLength(2));
});

it('opens a message in the wizard of its kind, for the dashboard that it belongs to', async () => {
  const { wizards, press } = await open();
  // Row 1 is the second message, for which the mocked details say isMergeMessage.
  press(1, 'Edit');
  const editMessage = { id: 2, isMergeMessage: true };
  await vi.waitFor(() =>
    expect(wizards.composeMergeMessage).toHaveBeenCalledExactlyOnceWith({ locationId: 1, editMessage }),
  );
  expect(wizards.composeGroupMessage).not.toHaveBeenCalled();
});

it('opens one wizard at most, and none once its user has gone on to another dashboard', async () => {
  const { api, wizards, session, press } = await open();
  // Collects the resolvers, so the test decides when a details request is answered.
  const answers: (() => void)[] = [];
  api.getScheduledGroupMessageDetail.mockImplementation(
    (id) => new Promise((resolve) => answers.push(() => resolve({ id, isMergeMessage: false }))),
  );
  press(0, 'Edit');
  // The first request is still pending, so this press must not start another; one resolver is
  // collected, not two.
  press(1, 'Edit');
  expect(answers).toHaveLength(1);
  // The dashboard changes before the answer arrives, which is the order the page has to cope with.
  session.show({ id: 2 });
  answers[0]();
  // A timer runs after the pending promise callbacks, so the page has had its chance to open a
  // wizard before its absence is checked.
  await new Promise((resolve) => setTimeout(resolve));
  expect(wizards.composeGroupMessage).not.toHaveBeenCalled();
});

it('keeps a message that could not be cancelled, and says so', async () => {
  const { api, toasts, showDestructiveDialog, press, texts } = await open();
  // The first cancel fails and the second succeeds, so one test covers both outcomes.
  api.cancelGroupMessage.mockRejectedValueOnce('Busy').mockResolvedValueOnce(undefined);
  press(0, 'Cancel');
  const headline = 'There was error cancel scheduled group messages.';
  await vi.waitFor(() => expect(toasts.showFailure).toHaveBeenCalledExactlyOnceWith(headline, 'Busy'));
  // The dialog pads the day, 'Jul 01', while the row writes 'Jul 1'; the two use different
  // formats.
  const postText = 'Scheduled for: Jul 01, 2027 10:05 PM';
  expect(showDestructiveDialog).toHaveBeenCalledWith(expect.objectContaining({ postText }));
  expect(texts()).toHaveLength(2);
  // The press is inside the wait, so it is repeated until the second request is seen, in case the
  // page is not yet ready for another one.
  await vi.waitFor(() => {
    press(0, 'Cancel');
    expect(api.cancelGroupMessage).toHaveBeenCalledTimes(2);
  });
  await vi.waitFor(() => expect(texts()).toHaveLength(1));
});
