/*
 * Tests the page through its requests and its DOM. The open function builds it with a fake stream
 * of events and a spy for failure messages, then answers the first load with 204, so that a test
 * begins with an integration that is not set up. From there the tests wait for a request, answer
 * it with a chosen status and check what the page shows.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { TestSession } from '../../../testing/test-session';
import { VotebuilderPageComponent } from './votebuilder-page';

const lists = { lists: [{ name: 'Ward 1', listCount: 12_500, savedListId: 7 }], listCount: 1 };

async function open() {
  const showFailure = vi.fn();
  const completed$ = new Subject<{ message: string }>();
  // The page calls this as a method of the events object, so bind is needed to keep the subject as
  // "this" inside subscribe.
  const events = { subscribeOnIntegrationCompleted: completed$.subscribe.bind(completed$) };
  TestBed.configureTestingModule({
    providers: [
      new TestSession({ phoneNumbers: [{ id: 1, hasManagerPermissions: true }] }).providers,
      { provide: ServerEventsService, useValue: events },
      { provide: VlmNotificationService, useValue: { showFailure } },
    ],
  });
  const fixture = TestBed.createComponent(VotebuilderPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  const http = TestBed.inject(HttpTestingController);
  // Requests start asynchronously, so this tries again until exactly one with the method is
  // pending.
  const next = (method: string) => vi.waitFor(() => http.expectOne({ method }));
  const answer = async (request: TestRequest, status: number, body: object | null = null) => {
    request.flush(body, { status, statusText: 'Answer' });
    await fixture.whenStable();
  };
  await answer(await next('GET'), 204);
  return { fixture, page, http, next, answer, completed$, showFailure };
}

const connectForm = 'vlm-votebuilder-connect';

it('connects with credentials that it forgets, and keeps them after a refusal', async () => {
  const { fixture, page, http, next, answer, showFailure } = await open();
  const [nameBox, keyBox] = page.querySelectorAll<HTMLInputElement>(`${connectForm} input`);
  const submit = () => page.querySelector<HTMLElement>(`${connectForm} button`)!.click();
  expect([keyBox.type, keyBox.autocomplete]).toEqual(['password', 'off']);
  submit();
  await fixture.whenStable();
  // Submitting empty inputs must not lead to a request.
  http.expectNone({ method: 'POST' });
  for (const [box, text] of [[nameBox, 'harbor'] as const, [keyBox, 'secret'] as const]) {
    box.value = text;
    // Angular's forms listen for the input event; setting the value alone would not reach the
    // signals.
    box.dispatchEvent(new Event('input'));
  }
  await fixture.whenStable();

  submit();
  await answer(await next('POST'), 400, { message: 'Wrong key' });
  // The refusal gives one failure message, and the key is still there for the second try.
  expect([showFailure.mock.calls.length, keyBox.value]).toEqual([1, 'secret']);
  submit();
  const request = await next('POST');
  expect(request.request.body).toEqual({ applicationName: 'harbor', applicationKey: 'secret' });
  request.flush(lists);
  // The key is cleared some time after the answer is flushed, once the promises have settled and
  // the view is updated, hence the wait.
  await vi.waitFor(() => expect(keyBox.value).toBe(''));
  await answer(await next('GET'), 200, lists);
  expect(page.querySelector('tbody')?.textContent).toContain('12,500');
});

it('tells a revoked access from a failure, and follows what happens elsewhere', async () => {
  const { page, next, answer, completed$, showFailure } = await open();
  // The message of another integration comes first, to show that the page reacts to its own.
  completed$.next({ message: 'hubspot-oauth-complete' });
  completed$.next({ message: 'votebuilder-oauth-complete' });
  await answer(await next('GET'), 400, { message: 'Revoked' });
  // A 400 on loading means revoked: the page says so, with neither the connect form nor a failure
  // message.
  expect([
    page.textContent.includes('revoked'),
    page.querySelector(connectForm),
    showFailure.mock.calls.length,
  ]).toEqual([true, null, 0]);
  completed$.next({ message: 'votebuilder-oauth-complete' });
  // A 500 is a real failure, so this one does raise a message.
  await answer(await next('GET'), 500);
  expect(showFailure.mock.calls.length).toBe(1);
});
