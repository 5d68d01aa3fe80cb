import { randomUUID } from 'node:crypto';
import type { Account } from '../business/records.ts';

/** The links with which accounts confirm the e-mail address that they have signed up with; the log shows them. */
export class EmailVerification {
  private readonly codes = new Map<number, string>();
  private readonly address: string;
  private readonly log: (line: string) => void;

  constructor(address: string, log: (line: string) => void) {
    this.address = address;
    this.log = log;
  }

  /** A new link ends the last one. */
  send({ id, companyName }: Account): void {
    this.codes.set(id, randomUUID());
    const link = `${this.address}/app/sms-hosting/${id}/${this.codes.get(id)}?emailVerification=true`;
    this.log(`${companyName} verifies its email address at ${link}`);
  }

  /** Whether the code is the account's; it is good for once. */
  take(accountId: number, code: string): boolean {
    const isRight = this.codes.has(accountId) && this.codes.get(accountId) === code;
    if (isRight) this.codes.delete(accountId);
    return isRight;
  }
}
