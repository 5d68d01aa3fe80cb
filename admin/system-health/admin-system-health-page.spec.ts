/*
 * Tests how the system health page copes with answers that are incomplete or of the wrong shape.
 * open() creates the page without a router and returns it with its first request still unanswered,
 * so that each test chooses the answer.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '@client/testing/test-session';
import { AdminSystemHealthPage } from './admin-system-health-page';

/**
 * Shared by all cases. One of the tests expects exactly one call, so the calls have to be cleared
 * between cases.
 */
const showFailure = vi.fn();

async function open() {
  TestBed.configureTestingModule({
    providers: [new TestSession().providers, { provide: VlmNotificationService, useValue: { showFailure } }],
  });
  const http = TestBed.inject(HttpTestingController);
  const page = TestBed.createComponent(AdminSystemHealthPage).nativeElement as HTMLElement;
  const request = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('system-health/groupMessages')));
  return { page, request };
}

it('shows what an answer holds and counts the rest as nothing', async () => {
  const { page, request } = await open();
  expect(request.request.params.get('isOrderDesc')).toBe('false');
  // Three of the four counts are missing and one message is null. The null still takes up a row,
  // which makes two, and the missing counts show as 0.
  request.flush({ totalMessagesCount: 1234, messages: [{ id: 7, companyName: 'Harbor' }, null] });
  await vi.waitFor(() => expect(page.querySelectorAll('.vlm-grid__row')).toHaveLength(2));
  // Cut to the page's own four figures, in case the list below has dd elements too.
  const figures = [...page.querySelectorAll('dl dd')].slice(0, 4).map(({ textContent }) => textContent.trim());
  expect(figures).toEqual(['1,234', '0', '0', '0']);
});

// The three answers are text, nothing, and an object whose messages are no array. All come with a
// successful status, so the shape alone has to make the load fail.
it.each(['<html></html>', null, { messages: 'none' }])('takes the answer %j for a failed load', async (answer) => {
  const { page, request } = await open();
  request.flush(answer);
  await vi.waitFor(() => expect(page.textContent).toContain('Try again'));
  expect(showFailure).toHaveBeenCalledOnce();
  // An empty grid would claim that there are no messages, when in truth nothing is known.
  expect(page.textContent).not.toContain('No Rows');
});
