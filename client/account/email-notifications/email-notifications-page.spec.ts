/*
 * Checks that a late answer to an added recipient does not reach the list of another dashboard.
 * The request is left open while the dashboard changes and is answered only after the new list is
 * shown.
 */
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { EmailNotificationsPage } from './email-notifications-page';

it('lists a new recipient on no other dashboard, which was chosen before the server had answered', async () => {
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const { text, request, openRequests, press, type } = openAnsweredPage(EmailNotificationsPage, session);
  (await request('SmsEmails/Get')).flush([]);
  await type('Email address', 'ada@harbor.example');
  await press('Add Recipient');
  const added = await request('SmsEmails/Post');
  // The change comes while the first dashboard's request is still unanswered.
  session.show({ id: 2 });
  (await request('SmsEmails/Get')).flush([{ Id: 5, EmailAddress: 'max@harbor.example' }]);
  await vi.waitFor(() => expect(text()).toContain('max@'));
  added.flush({ Id: 6, EmailAddress: 'ada@harbor.example' });
  await openRequests();
  expect(text()).not.toContain('ada@');
});
