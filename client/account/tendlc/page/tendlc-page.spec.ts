/*
 * Drives the 10DLC page through one story: it opens on an account without a company, its user
 * types a city, and then a colleague's submission is announced. The page has to load its state
 * again, show the new stage and tell the user once that the typed text was not sent. The test
 * answers the requests by hand, so it decides what each load finds.
 */
import { NEVER, Subject } from 'rxjs';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { TendlcPage } from './tendlc-page';

it('shows that a colleague has submitted the company, and tells whoever was just changing it', async () => {
  const statuses = new Subject<{ companyId: number; companyVerificationStatusId: number }>();
  // The page gets its events from a plain Subject, so nothing is announced before the test calls
  // next.
  const events = {
    joinGroup: vi.fn(),
    subscribeOnTendlcCompanyStatusChangedEvent: (take: () => void) => statuses.subscribe(take),
  };
  const showInfo = vi.fn();
  const { request, text, type } = openAnsweredPage(TendlcPage, new TestSession({ accountId: 1 }), [
    { provide: ServerEventsService, useValue: events },
    { provide: SignalRService, useValue: { listening$: NEVER } },
    { provide: VlmNotificationService, useValue: { showInfo } },
  ]);
  (await request('10dlc/state')).flush({ companies: [] });
  (await request('10dlc/company')).flush({ name: 'Harbor' });
  await vi.waitFor(() => expect(text()).toContain('Company: Not Submitted'));
  await type('City', 'Washington');
  expect(showInfo).not.toHaveBeenCalled();

  // The first load brought no companies, so the page can't match id 7 to anything it holds. Only a
  // second load can bring the name.
  statuses.next({ companyId: 7, companyVerificationStatusId: 2 });
  (await request('10dlc/state')).flush({ companies: [{ id: 7, name: 'Harbor', stage: 2 }] });
  await vi.waitFor(() => expect(text()).toContain('Company, Harbor: In Review'));
  expect(showInfo).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Somebody else has submitted'));
});
