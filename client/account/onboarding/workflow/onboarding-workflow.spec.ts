/*
 * Runs the whole workflow component against a stored state, a fake hub and HTTP answers given by
 * hand, and judges it mainly by the title on the screen. Each test opens it through
 * `openWorkflow`, which prepares storage and providers before the component is created. Tests then
 * click, push hub statuses or answer requests, and wait for the outcome, as nearly every step is
 * asynchronous.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { apiPaths } from '../../../core/api/api-paths';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { TestSession } from '../../../testing/test-session';
import { SmsHostingNavigationService } from '../sms-hosting-navigation-service';
import { OnboardingWorkflow } from './onboarding-workflow';
import { OnboardingWorkflowService } from './onboarding-workflow-service';

/**
 * The tests write the state here before the workflow loads it, and read it back to see what would
 * be resumed.
 */
const stateKey = 'vlmSettingsStorageKey_1_smsHostingState';

/**
 * Storage and providers have to be ready before `createComponent`, because the component starts
 * loading in its constructor. `sent` is a step that was asked for from elsewhere, `stored` what an
 * earlier visit left.
 */
async function openWorkflow(user: object, stored: object, sent?: string, addNumberMode = false) {
  localStorage.setItem(stateKey, JSON.stringify(stored));
  const session = new TestSession({ isEmailVerified: true, ...user });
  // It emits nothing, so whoever listens to the hub's connection hears of no change.
  const silent = new Subject<never>();
  const statuses = new Subject<{ status: string; identifier: number }>();
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      {
        provide: ServerEventsService,
        useValue: {
          // Statuses that a test pushes into the subject reach the workflow as if the hub had sent
          // them, for its own dashboard or for another.
          subscribeOnonboardingStatusChanged: (take: () => void) => statuses.subscribe(take),
          joinGroup: vi.fn(),
        },
      },
      { provide: SignalRService, useValue: { listening$: silent } },
    ],
  });
  // As each dialog has its own.
  TestBed.overrideComponent(OnboardingWorkflow, { set: { providers: [OnboardingWorkflowService] } });
  // The step is sent while no workflow service exists yet, so these tests also cover a step that
  // was asked for before the screens were opened.
  if (sent) TestBed.inject(SmsHostingNavigationService).stepChanged(sent);
  const fixture = TestBed.createComponent(OnboardingWorkflow);
  fixture.componentRef.setInput('addNumberMode', addNumberMode);
  const page = fixture.nativeElement as HTMLElement;
  // No screen has a title until the stored state is loaded and a first step chosen. Without this
  // wait the tests would read an empty page.
  await vi.waitFor(() => expect(page.querySelector('h2')).not.toBeNull());
  return { fixture, page, session, statuses };
}

const title = (page: HTMLElement) => page.querySelector('h2')?.textContent;

// The stored step wins over the sent one: `step6-check` is shown although `step2-choice` was sent.
// `step-finish` has no screen, so the choice of a number comes instead. For someone who is no
// administrator both the stored and the sent step are refused, which leaves the screen without
// access.
it.each([
  ['resumes the stored step', { isAdministrator: true }, 'step6-check', 'step2-choice', 'Check your number'],
  [
    'begins anew after a finished set-up',
    { isAdministrator: true },
    'step-finish',
    undefined,
    'Which number do you want',
  ],
  ['greets a new account', { isAdministrator: true }, 'step2-start', undefined, 'Welcome!'],
  [
    'keeps others out',
    { isAdministrator: false, phoneNumbers: [] },
    'step3-number',
    'step2-choice',
    'You have no access',
  ],
])('%s', async (_, user, currentStep, sent, expected) => {
  const { page } = await openWorkflow(user, { currentStep }, sent);
  expect(title(page)).toContain(expected);
});

// `step2-start` would be shown to a new account, as the table above proves; in `addNumberMode` it
// is refused, and the fallback is `step2-choice`.
it('greets nobody who adds a number', async () => {
  const { page } = await openWorkflow({ isAdministrator: true }, { currentStep: 'step2-start' }, undefined, true);
  expect(title(page)).toContain('Which number do you want');
});

// Dashboard 7 is among the user's numbers and the stored step is a last one, so the set-up counts
// as done and its step is dropped.
it('begins anew after a reload of the last screen, whose dashboard is there', async () => {
  const user = { isAdministrator: true, phoneNumbers: [{ id: 7 }] };
  const { page } = await openWorkflow(user, { currentStep: 'step4-success', locationId: 7 }, undefined, true);
  expect(title(page)).toContain('Which number do you want');
});

// Here the user has dashboard 1 but not yet 7, so the last screen is resumed. Its button has to
// fetch the permissions before the queue of 7 can open.
it('ends in the queue of the new dashboard, and leaves nothing to resume', async () => {
  const state = { currentStep: 'step4-success', locationId: 7 };
  const { page, session } = await openWorkflow({ isAdministrator: true, phoneNumbers: [{ id: 1 }] }, state);
  // The fake refresh signs the user in with the new dashboard. The workflow looks for it
  // afterwards, and would stay on the last screen if it were not there.
  const refresh = vi.fn(async (id: number) => session.signIn({ isAdministrator: true, phoneNumbers: [{ id }] }));
  Object.assign(session, { refreshPermissionsAndSetCurrentLocationById: refresh });
  page.querySelector('button')!.click();
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/app/queue'));
  expect(refresh).toHaveBeenCalledExactlyOnceWith(7);
  expect(JSON.parse(localStorage.getItem(stateKey)!)).toMatchObject({ currentStep: 'step-finish' });
});

// The first status belongs to dashboard 8 and has to be ignored, or the title would turn to that
// of a completed set-up too early. `carrierProcessing` for 7 keeps the signed screen, and
// `completed` for 7 leads on.
it('is told by the hub of other numbers, and shows only how far its own one is', async () => {
  const state = { currentStep: 'step10-loa-signed', locationId: 7 };
  const { page, statuses } = await openWorkflow({ isAdministrator: true }, state);
  statuses.next({ status: 'completed', identifier: 8 });
  statuses.next({ status: 'carrierProcessing', identifier: 7 });
  await vi.waitFor(() => expect(title(page)).toBe('LOA successfully signed!'));
  statuses.next({ status: 'completed', identifier: 7 });
  await vi.waitFor(() => expect(title(page)).toBe('All set!'));
});

it('asks for the number to text only where none is known', async () => {
  const state = { currentStep: 'step9-await-loa-bw', locationId: 7 };
  const { page } = await openWorkflow({ isAdministrator: true }, state);
  const requests = TestBed.inject(HttpTestingController);
  // `expectOne` throws while no request is waiting, so `waitFor` repeats it until the screen has
  // asked for the status.
  const answer = (readyNotificationPhoneNumber: string) =>
    vi.waitFor(() =>
      requests
        .expectOne(({ url }) => url.endsWith('/status'))
        .flush({ status: 'carrierProcessing', readyNotificationPhoneNumber }),
    );
  // An empty number counts as none, so the question appears. The second answer brings one, and the
  // confirmation takes the form's place.
  await answer('');
  await vi.waitFor(() => expect(page.textContent).toContain('Shall we text you'));
  [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes('Check Again'))!.click();
  await answer('2025550131');
  await vi.waitFor(() => expect(page.textContent).toContain('We’ll text 202-555-0131'));
});

// The purchase fails without telling whether the number was bought, and so does the look at the
// permissions that follows. The second try must therefore look for the first number before it
// orders anything, whether the screens are the same or new.
it.each(['on the same screens', 'on new ones'])(
  'buys no second number after an answer that was lost, %s',
  async (where) => {
    const state = { currentStep: 'step4-confirm', phone: '6175550140' };
    const { fixture, page } = await openWorkflow({ isAdministrator: true }, state);
    const requests = TestBed.inject(HttpTestingController);
    const next = (path: string) => vi.waitFor(() => requests.expectOne(({ url }) => url.endsWith(path)));
    const buy = (screens: HTMLElement) =>
      vi.waitFor(() =>
        [...screens.querySelectorAll('button')]
          .find(({ textContent }) => textContent.trim() === 'Get This Number')!
          .click(),
      );
    await buy(page);
    (await next('PurchasePhoneNumber')).error(new ProgressEvent('error'));
    (await next(apiPaths.user.permissions)).error(new ProgressEvent('error'));
    // The first try has to be over before the button is clicked again, as an order that still runs
    // would be in the way.
    await vi.waitFor(() => expect(page.querySelector('[aria-busy="true"], .vlm-spinner')).toBeNull());

    // It is not offered any more.
    await fixture.debugElement.injector.get(OnboardingWorkflowService).update({ phone: '6175550141' });
    let screens = page;
    if (where === 'on new ones') {
      // The workflow service goes with its component. What was ordered must outlive it, which is
      // why that list is kept in `SmsHostingService`.
      fixture.destroy();
      screens = TestBed.createComponent(OnboardingWorkflow).nativeElement as HTMLElement;
    }
    await buy(screens);
    // The wanted number is now 6175550141, yet the account turns out to have 6175550140. It is
    // found although it is written with dashes here, because both sides are compared in their
    // formatted form.
    (await next(apiPaths.user.permissions)).flush({ phoneNumbers: [{ id: 7, phoneNumber: '617-555-0140' }] });
    await vi.waitFor(() => expect(title(screens)).toBe('All set!'));
    // The number that was found ends the order, so no second purchase may have been sent.
    requests.expectNone(({ url }) => url.endsWith('PurchasePhoneNumber'));
    await vi.waitFor(() => expect(JSON.parse(localStorage.getItem(stateKey)!)).toMatchObject({ locationId: 7 }));
  },
);
