import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { AppConfig } from '../../core/config/app-config';
import type { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';

/** The server says why it will not take the message: another try would end in the same way. */
const isRefusal = (error: unknown) =>
  error instanceof ApiResponse && error.status >= HttpStatusCode.badRequest && error.status < HttpStatusCode.exception;

/** Asks whoever gives up a message to many of which nobody knows whether the server has it. */
export const leavingInDoubt = {
  header: 'Leave Anyway?',
  preText:
    'We could not find out whether your last try has worked. If it has, your message is in the list, and you can stop ' +
    'it there. Please look before you write it again.',
  cancelText: 'Go Back',
  destructiveText: 'Leave',
};

/** Tells that a message to many was not taken. True when only the answer may be missing. */
export function showSendingFailure(vlmNotificationService: VlmNotificationService, error: unknown): boolean {
  const title = 'Error Sending Message';
  if (isRefusal(error)) {
    vlmNotificationService.showFailure(title, error);
    return false;
  }
  vlmNotificationService.showError2(
    title,
    'We had a problem sending your group message. Please try again. ' +
      `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`,
  );
  return true;
}
