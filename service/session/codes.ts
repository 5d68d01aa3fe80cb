import { randomInt } from 'node:crypto';
import type { User } from '../business/records.ts';

const wrongCodesAllowed = 5;
const minute = 60_000;
const lockDuration = 2 * minute;

interface State {
  /** By the telephone number or e-mail address that the code went to. */
  sent: Map<string, { code: string; expires: number }>;
  wrong: number;
  lockedUntil: number;
}

/** The one-time codes that were sent out; too many wrong ones lock the user out for a while. */
export class Codes {
  private readonly states = new Map<User, State>();
  private readonly log: (line: string) => void;

  constructor(log: (line: string) => void) {
    this.log = log;
  }

  /** Texts or mails a code, which here means: shows it in the service's log. */
  send(user: User, address: string): void {
    const minutes = address.includes('@') ? 10 : 2;
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.stateOf(user).sent.set(address, { code, expires: Date.now() + minutes * minute });
    this.log(`Code for ${user.userName}, sent to ${address}: ${code}`);
  }

  isLocked(user: User): boolean {
    return this.stateOf(user).lockedUntil > Date.now();
  }

  /** Whether the code is the one that was sent there and is still valid; it stays valid until the user is signed in. */
  isRight(user: User, address: string, code: unknown): boolean {
    const state = this.stateOf(user);
    const sent = state.sent.get(address);
    if (sent && sent.code === code && sent.expires > Date.now()) return true;
    state.wrong += 1;
    if (state.wrong >= wrongCodesAllowed) {
      state.wrong = 0;
      state.lockedUntil = Date.now() + lockDuration;
    }
    return false;
  }

  forget(user: User): void {
    this.states.delete(user);
  }

  private stateOf(user: User): State {
    let state = this.states.get(user);
    if (!state) this.states.set(user, (state = { sent: new Map(), wrong: 0, lockedUntil: 0 }));
    return state;
  }
}
