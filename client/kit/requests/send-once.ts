import type { WritableSignal } from '@angular/core';
import { isRefusal } from '../../core/api/api-messages';
import { inTime } from '../../core/api/in-time';
import { AppConfig } from '../../core/config/app-config';
import { refusal } from './latest';

/** Asks whoever gives up something of which nobody knows whether the server has it; `advice` says how to find out. */
export const leavingInDoubt = (advice: string) => ({
  header: 'Leave Anyway?',
  preText: `We could not find out whether your last try has worked. ${advice}`,
  cancelText: 'Go Back',
  destructiveText: 'Leave',
});

/**
 * Waits for the server to take what must reach nobody twice. When only the answer may be missing, it is in doubt, and
 * each further try, also one with corrections, is to carry the same identifier.
 */
export async function sendOnce<T>(
  sending: Promise<T>,
  isInDoubt: WritableSignal<boolean>,
  failure: string,
): Promise<T> {
  try {
    return await inTime(sending);
  } catch (error) {
    if (isRefusal(error)) throw error;
    isInDoubt.set(true);
    const help = `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`;
    throw refusal(0, `${failure} Please try again. ${help}`);
  }
}
