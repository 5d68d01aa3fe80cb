import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { AppConfig } from '../../core/config/app-config';
import type { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';

/** The server says why it will not take the message: another try would end in the same way. */
const isRefusal = (error: unknown) =>
  error instanceof ApiResponse && error.status >= HttpStatusCode.badRequest && error.status < HttpStatusCode.exception;

/** Tells that a message to many was not taken. */
export function showSendingFailure(vlmNotificationService: VlmNotificationService, error: unknown): void {
  const title = 'Error Sending Message';
  if (isRefusal(error)) vlmNotificationService.showFailure(title, error);
  else {
    vlmNotificationService.showError(
      'We had a problem sending your group message. Please try again. ' +
        `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`,
      title,
    );
  }
}
