/*
 * Works the two switches of the receptionist page and checks where they stand after each answer or
 * failed request. Dialogs are replaced by questions that stay open until a test answers them, and
 * requests by Angular's testing controller. A test can therefore also look at the moment in
 * between, when a switch has moved but nothing has been stored.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../../testing/test-session';
import type { Receptionist, ReceptionistMode } from '../receptionist';
import { ReceptionistPageComponent } from './receptionist-page';

const record = (mode: ReceptionistMode): Receptionist => ({
  mode,
  settings: { phoneNumber: '2025550100', organizationName: 'Harbor', callForwardingPhoneNumber: '2025550188' },
});

async function open(mode: ReceptionistMode) {
  // The resolvers of the dialogs that are still open.
  const questions: ((answer?: unknown) => void)[] = [];
  const ask = () => new Promise((resolve) => questions.push(resolve));
  TestBed.configureTestingModule({
    providers: [
      new TestSession().providers,
      { provide: DialogService, useValue: { ask } },
      { provide: VlmNotificationService, useValue: { showFailure: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(ReceptionistPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  const http = TestBed.inject(HttpTestingController);
  // expectOne throws as long as the request has not been sent, and waitFor then tries again.
  const next = (method: string) => vi.waitFor(() => http.expectOne((request) => request.method === method));
  const switches = () => [...page.querySelectorAll<HTMLInputElement>('vlm-switcher3 input')];
  // The order is that of the page: index 0 is the greeting, index 1 call forwarding.
  const shows = (greeting: boolean, forwarding: boolean) =>
    vi.waitFor(() => expect(switches().map(({ checked }) => checked)).toEqual([greeting, forwarding]));
  const flip = async (index: number) => {
    switches()[index].click();
    await fixture.whenStable();
  };
  const answer = async (answer?: unknown) => {
    // Exactly one dialog has to be open; the check fails if a second one was opened beside it.
    await vi.waitFor(() => expect(questions).toHaveLength(1));
    questions.pop()!(answer);
  };
  (await next('GET')).flush(record(mode));
  // In standardMessage both switches are off.
  await shows(mode === 'automatedGreeting', mode === 'callForwarding');
  return { next, switches, shows, flip, answer };
}

it('gives up call forwarding only after a yes, and moves the switches back without one', async () => {
  const { shows, flip, answer } = await open('callForwarding');

  await flip(1);
  await shows(false, false);
  // No answer stands for a dialog that was closed, which must count as a no.
  await answer();
  await shows(false, true);
  // Turning the greeting on also turns forwarding off at once, before the question whether it may
  // be given up is answered.
  await flip(0);
  await shows(true, false);
  await answer();
  await shows(false, true);
  // Confirmed, but then the greeting's dialog is left.
  await flip(0);
  await answer(true);
  await answer();
  await shows(false, true);
  await flip(0);
  await answer(true);
  // The first answer was to the question, this one is the greeting dialog's stored record. The
  // page goes by it without loading again.
  await answer(record('automatedGreeting'));
  await shows(true, false);
});

it('keeps a switch on that could not be switched off', async () => {
  const { next, switches, shows } = await open('automatedGreeting');
  switches()[0].click();
  const sent = await next('PUT');
  expect(sent.request.url).toMatch(/receptionist\/standardMessage$/);
  // While the request is open, the switch stays where the user has put it.
  await shows(false, false);
  sent.flush({ message: 'No' }, { status: 500, statusText: 'Error' });
  // The loaded record still says automatedGreeting after the failure, so the switch returns to on.
  await shows(true, false);
});
