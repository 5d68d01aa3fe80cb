import { randomBytes } from 'node:crypto';
import type { User } from '../business/records.ts';

const hour = 3_600_000;

/** The links with which users set a new password in place of a forgotten one; the log shows them. */
export class PasswordResets {
  private readonly sent = new Map<string, { user: User; expires: number }>();
  private readonly address: string;
  private readonly log: (line: string) => void;

  constructor(address: string, log: (line: string) => void) {
    this.address = address;
    this.log = log;
  }

  send(user: User): void {
    const token = randomBytes(24).toString('base64url');
    this.sent.set(token, { user, expires: Date.now() + hour });
    const parameters = new URLSearchParams({ userName: user.userName, token });
    this.log(`Link for ${user.userName} to set a new password: ${this.address}/app/reset-password?${parameters}`);
  }

  /** Who has been sent a link that is still good. */
  userOf(token: string, userName: string): User | undefined {
    const reset = this.sent.get(token);
    return reset && reset.expires > Date.now() && reset.user.userName === userName.toLowerCase()
      ? reset.user
      : undefined;
  }

  end(token: string): void {
    this.sent.delete(token);
  }
}
