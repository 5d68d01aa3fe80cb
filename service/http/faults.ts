import { setTimeout } from 'node:timers/promises';
import { HttpError } from './router.ts';

export interface Fault {
  /** A part of the path of the requests to disturb. */
  path: string;
  /** The refusal's status; none only delays. */
  status?: number;
  times: number;
  /** In milliseconds. */
  delay: number;
}

/** Failures and waits that were asked for, so that the client's answers to them can be seen. */
export class Faults {
  private readonly faults: Fault[] = [];

  add(fault: Fault): void {
    this.faults.push(fault);
  }

  async apply(path: string): Promise<void> {
    const fault = this.faults.find((each) => each.times > 0 && path.includes(each.path));
    if (!fault) return;
    fault.times -= 1;
    await setTimeout(fault.delay);
    if (fault.status) throw new HttpError(fault.status, 'This failure was asked for.');
  }
}
