/*
 * Opens the real list page for each test, answers its HTTP requests by hand, pushes server events
 * through subjects and reads the outcome from the document. The first `inbox/1` request has to be
 * answered before there are cards to act on. From then on the tests alternate: an event or a
 * click, the request that it causes, and then a wait until the cards have changed. The answers are
 * handed out by the test, so it can also choose the order in which they arrive.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import type { NewReviewEvent, ReviewRead } from '../../session/events/server-event-records';
import { SignalRService } from '../../session/hub/signal-r-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { fakeSending } from '../../testing/fake-sender';
import { TestSession } from '../../testing/test-session';
import type { ReviewDataDto, ReviewDto } from '../api/reviews-dto';
import { ReviewsListPageComponent } from './reviews-list-page';

/**
 * The id is 7 whatever the platform, so `dto(2, …)` and `dto(0, …)` make a review and a feedback
 * that share a number and differ only in their key.
 */
const dto = (platformId: number, reviewMessage: string, locationId = 1): ReviewDto => ({
  ...{ id: 7, platformId, locationId, reviewMessage, reviewDateUTC: '2025-03-05T14:00:00Z', source: 'organic' },
  ...{ isRead: false, isFlagged: false, isSpam: false, reviewRequestId: 3, reviewRequestCustomerPhone: '202-555-0131' },
});
/**
 * `totalCount` follows the reviews given. A test that answers with fewer rows than the server
 * would count has to override it, since the inbox adjusts its total by the difference.
 */
const answer = (...reviews: ReviewDto[]): ReviewDataDto => ({
  ...{ reviews, pageNum: 0, pageSize: 10, totalCount: reviews.length },
});
const failure = { status: 500, statusText: 'Error' };

/**
 * Starts the page on dashboard 1 and returns the subjects and the session along with the page's
 * own helpers, so that a test can make things happen from outside.
 */
function open() {
  // Whatever an earlier test has left in storage would otherwise be there for this one.
  localStorage.clear();
  const read$ = new Subject<ReviewRead>();
  // Partial, so that a test names just the fields that its case depends on.
  const new$ = new Subject<Partial<NewReviewEvent>>();
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  // The inbox calls these as methods of the service. `subscribe` is therefore bound to its
  // subject, else `this` would be the fake service.
  const events = {
    subscribeOnReviewReadEvent: read$.subscribe.bind(read$),
    subscribeOnNewReviewEvent: subscriberOf(new$ as Subject<NewReviewEvent>),
  };
  // Emitting here makes the inbox catch up without any review event.
  const listening$ = new Subject<void>();
  // Returns nothing, so whoever awaits a dialog's answer gets undefined.
  const ask = vi.fn();
  const page = openAnsweredPage(ReviewsListPageComponent, session, [
    { provide: DialogService, useValue: { ask } },
    fakeSending(events),
    { provide: SignalRService, useValue: { connectionStatedChanged: NEVER, listening$ } },
  ]);
  // A function, since the cards are drawn anew as the list changes and each check needs the
  // present ones.
  const cards = () => [...document.querySelectorAll('vlm-review-card')];
  return { ...page, ask, cards, listening$, new$, read$, session };
}

const isUnread = (card: Element) => card.classList.contains('review--unread');

it('tells a review from feedback of the same number, and takes back a mark that was refused', async () => {
  const { cards, new$, press, read$, request, text } = open();
  (await request('inbox/1')).flush(answer(dto(2, 'Great'), dto(0, 'Poor')));
  await vi.waitFor(() => expect(cards()).toHaveLength(2));

  // Names feedback 7 alone, so the second card loses its mark while review 7 stays unread.
  read$.next({ readFeedbackId: 7, unreadReviewsCount: 1 });
  await vi.waitFor(() => expect(cards().map(isUnread)).toEqual([true, false]));
  // Review 7 is on show already, so the inbox changes its row in place and never looks at the
  // location, which is why none is given.
  new$.next({ reviewId: 7, platformId: 2, reviewMessage: 'Good', starRating: 4 });
  await vi.waitFor(() => expect(text()).toContain('Good'));
  // Had the event been matched by id alone, the feedback's text would have been overwritten too.
  expect(text()).toContain('Poor');

  cards()[0].querySelector<HTMLElement>('.review__text')!.click();
  (await request('review/7/read')).flush(null);
  cards()[0].querySelector<HTMLElement>('vlm-button-menu-panel button')!.click();
  await press('Flag Review');
  const flag = await request('review/7/flag');
  expect(flag.request.body).toEqual({ isFlagged: true });
  // The flag shows before the server has answered; the refusal below then has to take it away
  // again.
  await vi.waitFor(() => expect(cards()[0].querySelector('[aria-label="Flagged"]')).not.toBeNull());
  flag.flush({}, failure);
  await vi.waitFor(() => expect(cards()[0].querySelector('[aria-label="Flagged"]')).toBeNull());
});

it('shows no other dashboard’s reviews, not even those that come late', async () => {
  const { cards, request, session, text } = open();
  (await request('inbox/1')).flush(answer(dto(2, 'From the north')));
  await vi.waitFor(() => expect(cards()).toHaveLength(1));

  session.show({ id: 2 });
  const south = await request('inbox/2');
  await vi.waitFor(() => expect(cards()).toHaveLength(0));
  // Goes back while the request for dashboard 2 is still open, so that two answers are outstanding
  // at once.
  session.show({ id: 1 });
  const north = await request('inbox/1');
  north.flush(answer(dto(2, 'North again')));
  // Answered last on purpose: a list that kept the latest arrival would now show the south.
  south.flush(answer(dto(2, 'From the south', 2)));
  await vi.waitFor(() => expect(text()).toContain('North again'));
  expect(text()).not.toContain('south');
});

it('puts a new review above the others, one of which may hold a reply', async () => {
  const { cards, new$, request, text } = open();
  (await request('inbox/1')).flush(answer(dto(2, 'Great')));
  await vi.waitFor(() => expect(cards()).toHaveLength(1));
  // Kept to compare the element itself at the end, not just its text.
  const [card] = cards();

  // Belongs to dashboard 2 and is not on show, so the inbox drops it. The next event differs only
  // in its location and makes it ask again.
  new$.next({ reviewId: 8, platformId: 0, locationId: 2 });
  new$.next({ reviewId: 8, platformId: 0, locationId: 1 });
  // The answer holds review 8 but not the one on show. No known row is found in it, so all of it
  // goes on top, the old row stays, and the total grows by 2 − 1 = 1.
  (await request('inbox/1')).flush({ ...answer({ ...dto(0, 'Poor'), id: 8 }), totalCount: 2 });
  await vi.waitFor(() => expect(cards()).toHaveLength(2));
  expect(text()).toMatch(/Poor.*Great/s);
  // The same element, so a reply being typed in it would have survived.
  expect(cards()[1]).toBe(card);
});

it('shows what has happened while the hub was down', async () => {
  const { cards, listening$, request, text } = open();
  (await request('inbox/1')).flush(answer(dto(2, 'Great')));
  await vi.waitFor(() => expect(cards()).toHaveLength(1));
  listening$.next();
  // The known review is at index 1 here, so only the row before it is added, while the known one
  // is replaced by its newer, read state.
  const latest = answer({ ...dto(0, 'Poor'), id: 8 }, { ...dto(2, 'Great'), isRead: true });
  (await request('inbox/1')).flush(latest);
  await vi.waitFor(() => expect(text()).toMatch(/Poor.*Great/s));
  expect(cards().map(isUnread)).toEqual([true, false]);
});

it('shows the reviews of chosen days at once, since the dialog for the days closes the menu', async () => {
  const { press, request } = open();
  (await request('inbox/1')).flush(answer());
  // Without a zone these are read as local time, as days picked in a calendar would be.
  const days = { start: new Date('2025-03-01T00:00'), end: new Date('2025-03-31T00:00') };
  vi.spyOn(TestBed.inject(StandardDialogService), 'dateRangeGrayDialog').mockResolvedValue(days);
  await press('Time: ALL');
  const choice = await vi.waitFor(() => document.querySelector('vlm-review-time-selector button')!);
  (choice as HTMLElement).click();
  // Nothing is pressed to apply the days between the choice and this request.
  expect((await request('inbox/1')).request.params.get('startDate')).toContain('2025-03-01');
});

it('replaces a public reply only once its writer has seen it', async () => {
  const { ask, cards, press, request, text } = open();
  const reply = (responseMessage: string) =>
    answer({ ...dto(0, 'Poor'), id: 8 }, { ...dto(2, 'Great'), responseMessage });
  (await request('inbox/1')).flush(reply('Thanks'));
  await vi.waitFor(() => expect(cards()).toHaveLength(2));
  cards()[1].querySelector<HTMLElement>('.review__text')!.click();
  (await request('review/7/read')).flush(null);
  await press('Write another reply');
  (await request('custom-fields')).flush([]);
  await vi.waitFor(() => expect(cards()[1].querySelector('textarea')?.value).toBe('Thanks'));

  // Posting first asks for the review as the server has it now, hence another inbox request before
  // anything is sent.
  await press('Post to Google');
  // The reply differs from the one that the writer was shown, so the page asks instead of posting.
  (await request('inbox/1')).flush(reply('Thank you, Dana'));
  await vi.waitFor(() => expect(ask.mock.lastCall?.[1]).toMatchObject({ text: 'Thank you, Dana' }));
  await vi.waitFor(() => expect(text()).toContain('Cancel'));
  await press('Post to Google');
  // The same reply as in the last question, so this time the writer's own text is sent.
  (await request('inbox/1')).flush(reply('Thank you, Dana'));
  expect((await request('review/7/response')).request.body).toEqual({ locationId: 1, message: 'Thanks' });
});
