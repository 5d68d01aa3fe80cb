/*
 * Guards the request count of the welcome card: one request when it opens with registration
 * issues, and no further one when a location's count of arrived messages changes.
 */
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { OnboardingWelcome } from './onboarding-welcome';

it('asks for the registration once, and not with each text that arrives', async () => {
  const session = new TestSession({ hasTenDLCIssues: true, phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const { openRequests } = openAnsweredPage(OnboardingWelcome, session);
  expect(await openRequests()).toHaveLength(1);
  session.changeLocation(2, { arrivedMessagesCount: 1 });
  expect(await openRequests()).toEqual([]);
});
