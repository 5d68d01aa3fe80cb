/*
 * Tests the message tags page down to its HTTP requests, with only the toasts and the session
 * replaced. A test acts on the page, takes each request as it goes out and answers it by hand,
 * which lets it refuse one or change the dashboard in between. The order of these answers matters,
 * since the page sends some requests only after others are answered.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../../testing/test-session';
import { MessageTagsPageComponent } from './message-tags-page';

const toasts = { showError: vi.fn(), showFailure: vi.fn(), showSuccess: vi.fn() };
/**
 * For dashboard 1, Question and Payment get the ids 10 and 11 and the keys 0 and 5. These keys
 * differ from the 1, 2, 3 that the page counts, so a test can see that they were renumbered.
 */
const tags = (locationId: number, ...names: string[]) =>
  names.map((name, index) => ({ id: locationId * 10 + index, locationId, name, sortKey: index * 5 }));

async function open(...names: string[]) {
  for (const toast of Object.values(toasts)) toast.mockReset();
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  TestBed.configureTestingModule({
    providers: [session.providers, { provide: VlmNotificationService, useValue: toasts }],
  });
  const http = TestBed.inject(HttpTestingController);
  const fixture = TestBed.createComponent(MessageTagsPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  // expectOne throws while no request matches, and waitFor tries again until one does. Two open
  // requests for the same path would make it fail as well.
  const next = (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
  (await next('message-tags')).flush(tags(1, ...names));
  const shows = (...names: string[]) =>
    vi.waitFor(() =>
      expect([...page.querySelectorAll('.vlm-row-link')].map(({ textContent }) => textContent.trim())).toEqual(names),
    );
  await shows(...names);
  return {
    session,
    next,
    shows,
    press: (key: string, name: string) =>
      page
        .querySelector(`[aria-label="${name}"]`)!
        .dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })),
    add: async (name: string) => {
      // After a refused name the form is still open, and pressing the button again would close it.
      if (!page.querySelector('form')) page.querySelector<HTMLElement>('.vlm-message-tags__inline button')!.click();
      await fixture.whenStable();
      const box = page.querySelector<HTMLInputElement>('form input')!;
      box.value = name;
      // Angular takes over the value on the input event; setting it in code alone changes only the
      // DOM.
      box.dispatchEvent(new Event('input'));
      page.querySelector('form')!.dispatchEvent(new Event('submit'));
    },
    typed: () => page.querySelector<HTMLInputElement>('form input')!.value,
  };
}

it('sends one order after the other, and goes back to the stored one when the last is refused', async () => {
  const { next, shows, press } = await open('Question', 'Payment', 'Visit');
  press('ArrowDown', 'Order Question');
  await shows('Payment', 'Question', 'Visit');
  press('ArrowDown', 'Order Question');
  await shows('Payment', 'Visit', 'Question');
  const [question, payment, visit] = tags(1, 'Question', 'Payment', 'Visit');
  // Each move first reads the stored tags. Only when that is answered does the order go out, and
  // the second move waits for the first.
  (await next('message-tags')).flush([question, payment, visit]);
  // Payment has moved to the first place, so id 11 gets key 1 and id 10 gets key 2.
  const first = await next('ReorderTags');
  expect(first.request.body).toEqual({
    changedOrders: [
      { id: 11, sortKey: 1 },
      { id: 10, sortKey: 2 },
      { id: 12, sortKey: 3 },
    ],
  });
  first.flush({ WasSuccessful: true });
  // By now the first order is stored, so the second move starts from it.
  (await next('message-tags')).flush([payment, question, visit]);
  // The refusal comes in a successful HTTP answer, so only WasSuccessful tells of it. The list
  // then returns to what the first move stored, not to the order at the start.
  (await next('ReorderTags')).flush({ WasSuccessful: false });
  await shows('Payment', 'Question', 'Visit');
  expect(toasts.showFailure).toHaveBeenCalledOnce();
});

it('moves a tag among those that colleagues have left, and nothing when they cannot be read', async () => {
  const { next, shows, press } = await open('Question', 'Payment', 'Visit');
  press('ArrowDown', 'Order Question');
  await shows('Payment', 'Question', 'Visit');
  (await next('message-tags')).flush(null, { status: 500, statusText: 'Server Error' });
  await shows('Question', 'Payment', 'Visit');

  press('ArrowDown', 'Order Question');
  // The gap skips Payment, which a colleague has deleted, while Lab is new with id 13.
  const [question, , visit, lab] = tags(1, 'Question', 'Payment', 'Visit', 'Lab');
  // The move is carried over to this list: Question, stored last here, goes to the front, which
  // gives 10, 13, 12.
  (await next('message-tags')).flush([lab, visit, question]);
  const { request } = await next('ReorderTags');
  expect(request.body.changedOrders.map(({ id }: { id: number }) => id)).toEqual([question.id, lab.id, visit.id]);
  await shows('Question', 'Lab', 'Visit');
});

it('adds a tag on top of its own dashboard’s list alone, and keeps a refused name', async () => {
  const { session, next, shows, add, typed } = await open('Question', 'Payment');
  // Equals Payment once trimmed and in lower case, so no request goes out and the next CreateTag
  // is the one for Lab.
  await add(' PAYMENT');
  await add('Lab');
  const refused = await next('CreateTag');
  expect(refused.request.params.get('locationId')).toBe('1');
  refused.flush({ ErrorMessage: 'This tag already exists.' }, { status: 400, statusText: 'Bad Request' });
  await vi.waitFor(() => expect(toasts.showError).toHaveBeenCalledExactlyOnceWith('Tag already exist!'));
  expect(typed()).toBe('Lab');
  await add('Visit');
  (await next('CreateTag')).flush({ Data: 12 });
  await shows('Visit', 'Question', 'Payment');

  await add('Late');
  const late = await next('CreateTag');
  // The request for dashboard 1 is still open when dashboard 2 is shown, whose list is empty until
  // its own tags arrive.
  session.show({ id: 2 });
  await shows();
  (await next('message-tags')).flush(tags(2, 'Complaint'));
  late.flush({ Data: 13 });
  // Visit was the first success and Late is the second: the user hears of it although the tag does
  // not join the list shown.
  await vi.waitFor(() => expect(toasts.showSuccess).toHaveBeenCalledTimes(2));
  await shows('Complaint');
});
