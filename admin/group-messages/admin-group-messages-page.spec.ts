/*
 * Runs the group messages page against a fake HTTP backend and steers it through its DOM, as a
 * user would. Each test opens a fresh page with open(), waits for the request the page should
 * make, answers it and then looks at the text or at the next request. The dialog and the toasts
 * are replaced by mocks that both tests share, so no real question or message appears. Calls to
 * http.verify() prove that at some point nothing further was asked for.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { StandardDialog2Service } from '@client/kit/dialogs/black/standard-dialog2-service';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '@client/testing/test-session';
import { AdminGroupMessagesPage } from './admin-group-messages-page';

const confirmDangerAction = vi.fn();
const toasts = { showFailure: vi.fn() };

function open() {
  TestBed.configureTestingModule({
    providers: [
      new TestSession().providers,
      { provide: VlmNotificationService, useValue: toasts },
      { provide: StandardDialog2Service, useValue: { confirmDangerAction } },
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const page = TestBed.createComponent(AdminGroupMessagesPage).nativeElement as HTMLElement;
  return {
    page,
    http,
    // expectOne throws while there is no match, or more than one, so waitFor keeps trying until
    // exactly one request is open. A request found this way no longer counts as open for verify().
    next: (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path))),
    search: (text: string) => {
      const box = page.querySelector('input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    },
    click: async (name: string) => {
      // Looks the button up anew at each try, since the page may draw it only after an answer has
      // come.
      const find = () => [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name);
      await vi.waitFor(() => expect(find()).toBeDefined());
      find()!.click();
    },
  };
}

const message = (id: number, status: string) => ({ id, status, companyName: `Company ${id}`, sent: 1234, total: 5000 });
/**
 * The total of 40 with 10 to a page makes four pages, so there is a next page to go to although
 * only one row is given.
 */
const answer = (...messages: object[]) => ({ messages, totalMessagesCount: 40 });

it('searches once a first page has come, from the first page on', async () => {
  const { page, http, next, search } = open();
  const first = await next('groupMessages');
  // This comes before the first answer, so the page drops it; verify() below would fail if it had
  // led to a second request.
  search('early');
  expect(first.request.params.toString()).toBe(
    `utcOffset=${new Date().getTimezoneOffset()}&page=0&pageSize=10&orderBy=messageDateTime&isOrderDesc=true`,
  );
  first.flush(answer(message(1, 'Sent')));
  await vi.waitFor(() => expect(page.textContent).toContain('1,234'));
  http.verify();

  page.querySelector<HTMLElement>('[title="Next page"]')!.click();
  const second = await next('groupMessages');
  expect(second.request.params.get('page')).toBe('1');
  second.flush(answer(message(2, 'Sent')));
  // Typed on the second page, whose index is 1, the search has to go back to page 0.
  search('dental');
  const found = await next('groupMessages');
  expect([found.request.params.get('search'), found.request.params.get('page')]).toEqual(['dental', '0']);
});

it('cancels what has not gone out, after a question', async () => {
  const { page, http, next, click } = open();
  (await next('groupMessages')).flush(answer(message(1, 'Sent'), message(2, 'Sending')));
  await vi.waitFor(() => expect(page.textContent).toContain('Company 2'));
  for (const row of page.querySelectorAll<HTMLElement>('.vlm-grid__row')) {
    row.querySelector<HTMLElement>('.vlm-grid__row-cell:last-child')!.click();
  }
  // The first question is answered with no and all later ones with yes, so the first click sends
  // nothing and the second sends the request.
  confirmDangerAction.mockResolvedValueOnce(false).mockResolvedValue(true);
  await click('Cancel Message');
  await click('Cancel Message');
  const refused = await next('CancelGroupMessage');
  // Message 1 is 'Sent' and offers no button, so the only one belongs to message 2, which is
  // 'Sending'.
  expect(refused.request.params.get('groupMessageId')).toBe('2');
  refused.flush(null, { status: 400, statusText: 'Bad Request' });
  await vi.waitFor(() => expect(toasts.showFailure).toHaveBeenCalledOnce());
  expect(toasts.showFailure.mock.lastCall![0]).toBe('There was error loading cancel group message.');
  // A refused cancellation must not load the list again.
  http.verify();

  await click('Cancel Message');
  (await next('CancelGroupMessage')).flush(null);
  (await next('groupMessages')).flush(answer(message(2, 'Cancelled')));
  await vi.waitFor(() => expect(page.textContent).not.toContain('Cancel Message'));
});
