/*
 * Drives the tagged messages page with hand-made answers and checks when it asks for a report and
 * what it then shows. The page starts without a tag, gets one chosen, and at last moves to another
 * location.
 */
import { UserService } from '../../session/preferences/user-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import type { MessageTagsReportItemDto } from './api/message-tags-report-dto';
import { MessageTagsReportPage } from './message-tags-report-page';

/**
 * Redacted, yet still with its text, so the test shows that the client itself hides it.
 */
const message: MessageTagsReportItemDto = {
  MessageTimestamp: '2024-02-02T02:05:00',
  MessageText: 'My card is 4242',
  MessageDirection: 'R',
  MessageIsRedacted: true,
  CustomerPhoneNumber: '202-555-0131',
  ResponsedByUserName: null,
  ContactName: 'Dana Okafor',
  Tag: 'Payment',
};

it('asks for nothing before a tag is chosen, nor once its dashboard has gone, and shows no redacted text', async () => {
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const { text, request, openRequests, press } = openAnsweredPage(MessageTagsReportPage, session, [
    {
      provide: UserService,
      useValue: { getMessageTagsReportState: async () => undefined, setMessageTagsReportState: vi.fn() },
    },
  ]);
  (await request('lookup/message-tags')).flush([{ id: 4, locationId: 1, name: 'Payment', sortKey: 0 }]);
  // Pressed twice on purpose: the box goes from undefined to true to false, which is why the
  // request further down carries 'false' instead of lacking the parameter.
  await press('Include messages from archived contacts');
  await press('Include messages from archived contacts');
  expect(await openRequests()).toEqual([]);
  expect(text()).toContain('Choose a tag to run a report');

  await press('Select Message Tags');
  await press('Payment');
  const first = await request('Reports/GetTaggedMessagesReport');
  expect(first.request.params.getAll('tags')).toEqual(['4']);
  expect(first.request.params.get('includeMessagesFromArchivedContacts')).toBe('false');
  first.flush([message], { headers: { Link: '1;total' } });
  await openRequests();
  expect(text()).toContain('1 entry');
  expect(text()).toContain('This message was redacted. Received');
  expect(text()).not.toContain('4242');

  session.show({ id: 2 });
  // Only the new location's tags are requested. The old tag is gone, so no report is.
  expect(await openRequests()).toEqual([expect.stringContaining('lookup/message-tags?locationId=2')]);
  expect(text()).toContain('Choose a tag to run a report');
  expect(text()).not.toContain('Dana Okafor');
});
