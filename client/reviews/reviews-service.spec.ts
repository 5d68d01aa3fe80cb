/*
 * Checks how a platform is connected through a pop-up, with a plain object in place of the window
 * and a testing controller in place of the server. Each test starts addPlatform, lets the pending
 * work run, answers the request by hand and then looks at the result and at the window's address.
 * Time is faked, so the closing of the window can be noticed without real waiting.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../testing/test-session';
import { reviewPlatforms } from './review-platforms';
import { ReviewsService } from './reviews-service';

const showError = vi.fn();

/**
 * Takes what window.open is to return; null plays a browser that blocks pop-ups. The error mock is
 * shared by the tests, so its calls are cleared here to keep the counts apart.
 */
function setUp(opened: object | null) {
  const open = vi.fn(() => opened);
  vi.stubGlobal('open', open);
  showError.mockClear();
  TestBed.configureTestingModule({
    providers: [new TestSession().providers, { provide: VlmNotificationService, useValue: { showError } }],
  });
  const service = TestBed.inject(ReviewsService);
  const reloaded = vi.fn();
  service.subscribeOnReloadPlatformsSettings(reloaded);
  const requests = TestBed.inject(HttpTestingController);
  // Matching also takes the requests off the controller's list, so each call returns just those
  // made since the last one.
  return { open, service, reloaded, sent: () => requests.match(({ url }) => url.endsWith('/1/review/platforms/2')) };
}

// Must come before addPlatform is called, so that timers started by it are fake ones.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('opens the window of a platform before its address is known, and tells once when it has been closed', async () => {
  const popup = { opener: window, closed: false, location: { href: '' }, focus: vi.fn() };
  const { open, reloaded, sent, service } = setUp(popup);
  const isOpened = service.addPlatform(1, reviewPlatforms.google);
  expect(open).toHaveBeenCalledWith('', 'Google integration', expect.stringContaining('width='));
  expect(popup.opener).toBeNull();
  // Lets queued work run without moving the clock, so that the request has reached the controller
  // before it is answered.
  await vi.advanceTimersByTimeAsync(0);
  sent()[0].flush({ url: 'https://accounts.example/authorise' });
  expect(await isOpened).toBe(true);
  expect(popup.location.href).toBe('https://accounts.example/authorise');

  // While the window is open, passing time must not count as a change; the same span after closing
  // must report it exactly once.
  await vi.advanceTimersByTimeAsync(3000);
  expect(reloaded).not.toHaveBeenCalled();
  popup.closed = true;
  await vi.advanceTimersByTimeAsync(3000);
  expect(reloaded).toHaveBeenCalledOnce();
});

it('opens no address that could be unsafe, and asks for none when the browser has blocked the window', async () => {
  const popup = { opener: window, closed: false, location: { href: '' }, focus: vi.fn() };
  const { open, sent, service } = setUp(popup);
  // Each round awaits its answer before the next begins, because addPlatform turns away a second
  // call for a platform that is still busy.
  for (const url of ['javascript:alert(1)', 'http://elsewhere.example', 'nowhere']) {
    const isOpened = service.addPlatform(1, reviewPlatforms.google);
    await vi.advanceTimersByTimeAsync(0);
    sent()[0].flush({ url });
    expect(await isOpened).toBe(false);
  }
  expect(popup.location.href).toBe('');
  expect(showError).toHaveBeenCalledTimes(3);

  open.mockReturnValue(null);
  expect(await service.addPlatform(1, reviewPlatforms.google)).toBe(false);
  // The earlier requests were already taken by the loop, so an empty list proves that the blocked
  // call sent none.
  expect(sent()).toEqual([]);
  expect(showError).toHaveBeenLastCalledWith(expect.stringContaining('blocked'));
});
