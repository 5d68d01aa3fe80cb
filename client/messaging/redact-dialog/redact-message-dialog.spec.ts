/*
 * Presses the button of the redaction dialog twice on one component instance, first in a session
 * that lacks administrator rights and then after a sign-in that grants them. Since nothing is
 * created anew in between, the second press can succeed only if the right is looked up at the
 * click. The API, the dialog service and the toasts are stand-alone fakes, while the events
 * service is the real one.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { TestSession } from '../../testing/test-session';
import { RedactMessageDialogComponent } from './redact-message-dialog';

it('redacts only for who is an administrator by the time of the click', async () => {
  const session = new TestSession();
  // The dialog writes its answer into this same object, so the test can read the result from it at
  // the end.
  const record: { data: object; result?: true } = { data: { messageId: 7 } };
  const redactMessage = vi.fn(async () => undefined);
  const dialogs = { getData: () => record, subscribeDialogEvent: () => NEVER.subscribe(), closeDialog: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: DialogService, useValue: dialogs },
      { provide: PlatformService, useValue: { subscribeBackButton: vi.fn(), unsubscribeBackButton: vi.fn() } },
      { provide: MessagingApiService, useValue: { redactMessage } },
      { provide: VlmNotificationService, useValue: { showFailure: vi.fn(), showSuccess: vi.fn() } },
    ],
  });
  const redacted = vi.fn();
  TestBed.inject(MessagingEventsService).subscribeMessageRedacted(redacted);
  const fixture = TestBed.createComponent(RedactMessageDialogComponent);
  await fixture.whenStable();
  const press = async () => {
    // The buttons are looked up anew for each press, so a button rendered again in between is
    // still found.
    const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
    // A missing button is passed over in silence here, but the second press would then fail for
    // want of an API call.
    buttons.find((button) => button.textContent.trim() === 'Redact Message')?.click();
    await fixture.whenStable();
  };

  await press();
  expect(redactMessage).not.toHaveBeenCalled();
  session.signIn({ isAdministrator: true });
  await press();
  expect(redactMessage).toHaveBeenCalledExactlyOnceWith(7);
  expect(redacted).toHaveBeenCalledExactlyOnceWith({ messageId: 7 });
  expect(record.result).toBe(true);
});
