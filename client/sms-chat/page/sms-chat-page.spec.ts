/*
 * Tests the whole page against a fake session and a fake HTTP backend: when the user may leave,
 * what is published, and which record is shown in the end. open() builds the page and returns
 * helpers that work through the DOM and the open requests. Each test has to answer the requests
 * itself, in the order it wants to try, and the ON or OFF of the master controls shows which
 * record is in place.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { sampleChat } from '../../testing/sample-chat';
import { TestSession } from '../../testing/test-session';
import { SmsChatPageComponent } from './sms-chat-page';

const dashboard = (id: number) => ({ id, descriptionOrPhone: `Office ${id}`, hasManagerPermissions: true });
const toasts = { showError: vi.fn(), showFailure: vi.fn(), showSuccess: vi.fn() };
const failure = { status: 500, statusText: 'Error' };

async function open() {
  // The toast mocks are shared by all tests of the file, so what an earlier one recorded is
  // cleared first.
  for (const toast of Object.values(toasts)) toast.mockReset();
  const showWarningChanges = vi.fn();
  // The dashboards are given as 2, 1 on purpose or not, yet the lines published below are expected
  // as 1, 2, since includeDashboards() sorts by id.
  const session = new TestSession({ phoneNumbers: [dashboard(2), dashboard(1)] });
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: StandardDialogService, useValue: { showWarningChanges } },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const fixture = TestBed.createComponent(SmsChatPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  const http = TestBed.inject(HttpTestingController);
  // expectOne throws unless exactly one open request matches, and waitFor tries again until one
  // does. A matched request is no longer open, so the next call with the same method finds a later
  // one.
  const next = (method: string) => vi.waitFor(() => http.expectOne((request) => request.method === method));
  // Undefined while the controls have no settings to draw, which lets shows(undefined) wait for an
  // empty page.
  const status = () => page.querySelector('vlm-sms-chat-master-controls b')?.textContent;
  return {
    session,
    page,
    next,
    showWarningChanges,
    canMove: () => TestBed.inject(HasChangesService).canMove(),
    shows: (expected?: string) => vi.waitFor(() => expect(status()).toBe(expected)),
    switchWidget: () => page.querySelector<HTMLInputElement>('vlm-sms-chat-master-controls input')!.click(),
    typeHeader: async (text: string) => {
      const box = page.querySelector<HTMLInputElement>('vlm-sms-chat-header input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
    },
  };
}

it('lets the user go without a question while nothing was edited', async () => {
  const { session, next, shows, canMove, showWarningChanges } = await open();
  (await next('GET')).flush(sampleChat());
  await shows('ON');
  // A move without edits needs neither a question nor a request.
  expect(await canMove()).toBe(true);
  // As after the permissions were loaded again, with texts that have come meanwhile.
  session.signIn({ phoneNumbers: [{ ...dashboard(2), arrivedMessagesCount: 3 }, dashboard(1)] });
  expect(await canMove()).toBe(true);
  expect(showWarningChanges).not.toHaveBeenCalled();
});

it('keeps the user and the edits when they cannot be published, and lets go of discarded ones in any case', async () => {
  const { next, shows, switchWidget, canMove, showWarningChanges } = await open();
  (await next('GET')).flush(sampleChat());
  await shows('ON');
  switchWidget();
  await shows('OFF');

  // Each prepared answer serves one question only, so every step that expects the dialog sets its
  // own.
  showWarningChanges.mockResolvedValueOnce({ save: true });
  // Not awaited yet: the promise depends on the two requests answered below, and waiting here
  // would never end.
  const refused = canMove();
  // Publishing first reads the stored record again and then posts, so the failure is given to the
  // second request.
  (await next('GET')).flush(sampleChat());
  (await next('POST')).flush({}, failure);
  expect(await refused).toBe(false);
  // The edit has outlived the failed attempt.
  await shows('OFF');

  showWarningChanges.mockResolvedValueOnce({ discard: true });
  // Discarding does not let the user move in this call. The record is asked for again, and
  // although that fails too, the page returns to ON and the next canMove() is true.
  expect(await canMove()).toBe(false);
  (await next('GET')).flush({}, failure);
  await shows('ON');
  expect(await canMove()).toBe(true);
});

it('publishes the edits without the dashboards’ own and unnamed fields, over what others have published', async () => {
  const { page, next, shows, switchWidget, canMove } = await open();
  // A function, so that each answer gets objects of its own. includeDashboards() fills an empty
  // line1 in place, and a shared entry would carry that change into the second answer.
  const stored = () => [{ id: 1, line1: '', line2: 'Mill Road' }];
  (await next('GET')).flush(sampleChat({ includedDashboards: stored() }));
  await shows('ON');
  switchWidget();
  // Adds a field and leaves it unnamed; the body expected below does not contain it.
  page.querySelector<HTMLElement>('vlm-sms-chat-custom-fields vlm-button2 button')!.click();
  page.querySelector<HTMLElement>('vlm-sms-chat-master-controls vlm-button2 button')!.click();
  // Entry 1 has an empty first line and gets its dashboard's name while keeping "Mill Road"; entry
  // 2 is new. Neither carries the dashboard object that the page attaches.
  const lines = [
    { id: 1, line1: 'Office 1', line2: 'Mill Road' },
    { id: 2, line1: 'Office 2', line2: '' },
  ];
  // These values come only with the second GET, as if published from elsewhere in the meantime.
  const byOthers = { headerText: 'Hello', excludedPages: [{ page: '/jobs' }] };
  (await next('GET')).flush(sampleChat({ includedDashboards: stored(), ...byOthers }));
  // The page's own edit, enabled: false, wins over the record just read, and what was not edited
  // here comes from that record.
  const published = sampleChat({ enabled: false, includedDashboards: lines, ...byOthers });
  const sent = await next('POST');
  expect(sent.request.body).toEqual(published);
  sent.flush({});
  const header = page.querySelector<HTMLInputElement>('vlm-sms-chat-header input')!;
  // The text from the second answer has to reach the page as well, not only the request.
  await vi.waitFor(() => expect(header.value).toBe('Hello'));
  expect(await canMove()).toBe(true);
});

it('ends with the record of the last dashboard, whatever answers last', async () => {
  const { session, next, shows } = await open();
  // Each request is awaited before the next dashboard is shown, so that all three have really been
  // sent.
  const first = await next('GET');
  session.show(dashboard(1));
  const second = await next('GET');
  session.show(dashboard(2));
  const third = await next('GET');
  third.flush(sampleChat({ enabled: false }));
  await shows('OFF');
  // Flushing a cancelled request throws, so the late answers are given only where the page still
  // listens.
  if (!second.cancelled) second.flush(sampleChat());
  if (!first.cancelled) first.flush(sampleChat());
  await shows('OFF');
  session.show(dashboard(1));
  // The request for this dashboard stays unanswered, so the former record must be gone before a
  // new one arrives.
  await shows(undefined);
});
