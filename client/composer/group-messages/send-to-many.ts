import type { WritableSignal } from '@angular/core';
import type { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { inTime } from '../../core/api/in-time';
import { AppConfig } from '../../core/config/app-config';
import { refusal } from '../../kit/requests/latest';

/** Whether it is told why the message was not taken: another try would end in the same way. */
const isRefusal = ({ status = 0 }: Partial<ApiResponse>) =>
  status >= HttpStatusCode.badRequest && status < HttpStatusCode.exception;

/** Asks whoever gives up a message to many of which nobody knows whether the server has it. */
export const leavingInDoubt = {
  header: 'Leave Anyway?',
  preText:
    'We could not find out whether your last try has worked. If it has, your message is in the list, and you can stop ' +
    'it there. Please look before you write it again.',
  cancelText: 'Go Back',
  destructiveText: 'Leave',
};

/** Waits for the server to take a message to many. When only the answer may be missing, the message is in doubt. */
export async function sendToMany<T>(sending: Promise<T>, isInDoubt: WritableSignal<boolean>): Promise<T> {
  try {
    return await inTime(sending);
  } catch (error) {
    if (isRefusal(error as Partial<ApiResponse>)) throw error;
    isInDoubt.set(true);
    throw refusal(
      0,
      'We had a problem sending your group message. Please try again. ' +
        `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`,
    );
  }
}
