import type { WritableSignal } from '@angular/core';
import { leavingInDoubt, sendOnce } from '../../kit/requests/send-once';

/** Asks whoever gives up a message to many of which nobody knows whether the server has it. */
export const leavingMany = leavingInDoubt(
  'If it has, your message is in the list, and you can stop it there. Please look before you write it again.',
);

/** Waits for the server to take a message to many. */
export const sendToMany = <T>(sending: Promise<T>, isInDoubt: WritableSignal<boolean>): Promise<T> =>
  sendOnce(sending, isInDoubt, 'We had a problem sending your group message.');
