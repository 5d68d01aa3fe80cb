/*
 * Drives the escalation page through its DOM against a faked HTTP backend, with a session of two
 * dashboards, north and south. The helper open builds the page and returns functions that answer
 * requests, click and type. A request stays pending until a test flushes it, so the order of next,
 * flush and shows is part of what is checked.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../../testing/test-session';
import { EscalationPageComponent } from './escalation-page';

const north = { id: 1, phoneNumber: '2025550142' };
const south = { id: 2, phoneNumber: '2025550143' };
const toasts = { showError2: vi.fn(), showFailure: vi.fn(), showSuccess: vi.fn() };

async function open() {
  // The mocks outlive a single test, so earlier calls would spoil the counts of
  // toHaveBeenCalledOnce.
  for (const toast of Object.values(toasts)) toast.mockReset();
  const session = new TestSession({ phoneNumbers: [north, south] });
  TestBed.configureTestingModule({
    providers: [session.providers, { provide: VlmNotificationService, useValue: toasts }],
  });
  const http = TestBed.inject(HttpTestingController);
  const fixture = TestBed.createComponent(EscalationPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  // expectOne throws until exactly one matching request is open, and waitFor retries it until
  // then. A match leaves the queue, so a second request needs another call.
  const next = (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
  const settings = (locationId: number, useEscalation: boolean) => ({
    LocationId: locationId,
    UseEscalation: useEscalation,
    EscalationPhoneNumber: '2025550177',
    MinutesUntilEscalation: 15,
  });
  return {
    session,
    page,
    next,
    answer: async (path: string, body: object) => (await next(path)).flush(body),
    settings,
    // Without a switcher on the page the status is undefined, which is how shows(undefined) checks
    // that no settings are displayed.
    shows: (status?: string) =>
      vi.waitFor(() => expect(page.querySelector('vlm-switcher3')?.textContent.trim()).toBe(status)),
    flip: () => page.querySelector<HTMLInputElement>('vlm-switcher3 input')!.click(),
    type: async (name: string, text: string) => {
      const box = page.querySelector<HTMLInputElement>(`[name="${name}"] input`)!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
    save: () => page.querySelector<HTMLButtonElement>('vlm-button2 button')!,
  };
}

it('switches off at once, and on again where the messages are still forwarded', async () => {
  const { next, answer, settings, shows, flip } = await open();
  await answer('lookup/settings', settings(1, true));
  await shows('Enabled');
  flip();
  // Held back, so that the page has to show Disabled before the server has answered.
  const refused = await next('DisableEscalation');
  await shows('Disabled');
  refused.flush({ WasSuccessful: false, ErrorMessage: 'Not now.' });
  await shows('Enabled');

  flip();
  await answer('DisableEscalation', { WasSuccessful: true });
  await vi.waitFor(() => expect(toasts.showSuccess).toHaveBeenCalledOnce());
  await shows('Disabled');
  // Nothing is stored any more that could be switched off.
  flip();
  await shows('Enabled');
  flip();
  await shows('Disabled');
  // Fails if one of the two flips after the success has sent a request.
  TestBed.inject(HttpTestingController).verify();
});

it('saves for the dashboard that was loaded, and shows another one only its own settings', async () => {
  const { session, page, next, answer, settings, shows, type, save } = await open();
  await answer('lookup/settings', settings(1, true));
  await shows('Enabled');
  await type('minutesUntilEscalation', '181');
  expect([page.textContent.includes('between 1 and 180'), save().matches('[aria-disabled]')]).toEqual([true, true]);
  await type('minutesUntilEscalation', '180');
  // This is north's own number, 2025550142, written differently; the comparison must not depend on
  // punctuation.
  await type('escalationPhoneNumber', '(202) 555-0142');
  expect([page.textContent.includes('the same line'), save().matches('[aria-disabled]')]).toEqual([true, true]);
  await type('escalationPhoneNumber', '202-555-0199');
  save().click();
  // The form was loaded without this flag, so its true in the saved body can come only from this
  // second read.
  await answer('lookup/settings', { ...settings(1, true), IsAutoResolveEscalatedMessages: true });
  const saved = await next('SaveEscalationMessage');
  expect(saved.request.body).toEqual({
    Id: 1,
    EscalationPhoneNumber: '202-555-0199',
    MinutesUntilEscalation: 180,
    IsAutoResolveEscalatedMessages: true,
  });

  // South is opened while the save for north is pending; its late success must not put north's
  // settings on the page.
  session.show(south);
  const second = await next('lookup/settings');
  saved.flush({ WasSuccessful: true });
  await vi.waitFor(() => expect(toasts.showSuccess).toHaveBeenCalledOnce());
  await shows(undefined);
  second.flush(settings(2, false));
  await shows('Disabled');
});

it('switches nothing on again that was switched off meanwhile, and keeps what was typed', async () => {
  const { page, next, answer, settings, shows, flip, type, save } = await open();
  await answer('lookup/settings', settings(1, true));
  await shows('Enabled');
  await type('minutesUntilEscalation', '30');
  save().click();
  // The switch was not touched in the form, so the stored false wins and no save is sent.
  await answer('lookup/settings', settings(1, false));
  await shows('Disabled');
  expect(toasts.showError2.mock.lastCall).toContain('Escalation has been switched off meanwhile.');

  flip();
  await shows('Enabled');
  save().click();
  await answer('lookup/settings', settings(1, false));
  const saved = await next('SaveEscalationMessage');
  expect(saved.request.body.MinutesUntilEscalation).toBe(30);
  // The reply confirms 30, while 45 was typed after the request went out; 45 has to stay and still
  // count as unsaved.
  await type('minutesUntilEscalation', '45');
  saved.flush({ WasSuccessful: true });
  await vi.waitFor(() => expect(toasts.showSuccess).toHaveBeenCalledOnce());
  const minutes = page.querySelector<HTMLInputElement>('[name="minutesUntilEscalation"] input')!;
  await vi.waitFor(() => expect([save().textContent.trim(), minutes.value]).toEqual(['Save', '45']));
});
