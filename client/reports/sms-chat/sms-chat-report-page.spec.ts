/*
 * Drives the chat report page with hand-made answers and checks which requests it sends. The steps
 * build on each other: a first load, another order, a chosen dashboard, other dates and finally
 * another location. Each answer has to be flushed before the next step relies on it.
 */
import { UserService } from '../../session/preferences/user-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import type { SmsChatReportDto } from './api/sms-chat-report-dto';
import { SmsChatReportPage } from './sms-chat-report-page';

/**
 * Two dashboards share a name, so only the id in the request can tell which one was chosen. The
 * null count makes the second one read 'Harbor –'.
 */
const report: SmsChatReportDto = {
  items: [
    {
      fromName: 'Noah Nguyen',
      fromPhone: '2025550169',
      message: 'Are you open?',
      toDashboard: 'Harbor',
      toDashboardId: 8,
      messageTimestamp: '2024-03-10T12:00:00',
      pageUrl: 'https://harbordental.example/',
      isFirstMessage: true,
    },
  ],
  dashboardsStat: [
    { dashboardId: 8, name: 'Harbor', phoneNumber: '2025550142', count: 1 },
    { dashboardId: 9, name: 'Harbor', phoneNumber: '2025550143', count: null },
  ],
  totalCount: 1,
  isMessageRoutingEnabled: true,
};

it('counts anew only for other dates, and drops the chosen dashboard with the one whose chats they are', async () => {
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const { text, request, openRequests, press } = openAnsweredPage(SmsChatReportPage, session, [
    {
      provide: UserService,
      useValue: { getSmsChatReportState: async () => undefined, setSmsChatReportState: vi.fn() },
    },
  ]);
  const chats = 'sms-chat/messages2';
  const first = await request(chats);
  expect(first.request.params.get('recalcStats')).toBe('true');
  first.flush(report);
  await press('DATE');
  const turned = await request(chats);
  expect(turned.request.params.toString()).toMatch(/recalcStats=false&orderBy=messageTimestamp&isOrderDesc=true$/);
  // No counts come with this answer, so the dashboards pressed next are those kept from the first
  // one.
  turned.flush({ ...report, dashboardsStat: null });

  await press('Dashboard Routing Stats');
  // Of two with the same name, the second.
  await press('Harbor –');
  const routed = await request(chats);
  expect(routed.request.params.get('routeDashboardId')).toBe('9');
  routed.flush(report);
  await openRequests();

  await press('Last 7 days');
  const queries = (await openRequests()).map((url) => new URL(url, 'http://localhost').searchParams);
  // Both lists follow the dates, but only the one for all dashboards asks for new counts.
  expect(queries.map((query) => [query.get('routeDashboardId'), query.get('recalcStats')])).toEqual([
    [null, 'true'],
    ['9', 'false'],
  ]);

  session.show({ id: 2 });
  const other = await request(chats);
  expect([other.request.params.get('phoneNumberId'), other.request.params.has('routeDashboardId')]).toEqual([
    '2',
    false,
  ]);
  // The chosen dashboard went with the old location, so the routed list has nothing to ask for.
  expect(await openRequests()).toEqual([]);
  // Checked before the answer is flushed: the old location's rows must not stay while the new ones
  // load.
  expect(text()).not.toContain('Noah Nguyen');
  other.flush({ ...report, isMessageRoutingEnabled: false });
  await press('Dashboard Routed To');
  await openRequests();
  expect(text()).toContain('Message Routing is off');
});
