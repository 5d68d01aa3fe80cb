import { inject, Service, signal } from '@angular/core';
import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';

type Item = string | number;
/** The record that the server answered, `true` where it answers none; `false` when the request failed or was not sent. */
type Outcome<T> = (T extends object ? T : true) | false;

export interface Attempt {
  /** Whether the request is under way; with an item, whether it is for that one. */
  busy(item?: Item): boolean;
  /**
   * Sends the request unless it is still under way, and tells the user when it fails. What follows from its success
   * stands after the call: a fault in there is no failed request. With an item, such as the id of a row, those for other
   * items may run beside it.
   */
  run<T>(headline: string, request: () => Promise<T>, item?: Item): Promise<Outcome<T>>;
}

/** Tells the lists on show to load anew, since one of them may have led a user to what is gone. */
@Service()
export class GoneRecords {
  readonly count = signal(0);
}

/**
 * A request that the user starts:
 *
 *     protected readonly saving = attempt();
 *
 *     if (await this.saving.run('There was an error saving the tag.', () => this.api.save(tag))) this.answer(tag);
 *
 * and in the template `[loading]="saving.busy()"`. It goes on when its screen closes, and its failure is still told.
 */
export function attempt(): Attempt {
  const goneRecords = inject(GoneRecords);
  const vlmNotificationService = inject(VlmNotificationService);
  const running = signal<readonly (Item | undefined)[]>([]);
  return {
    busy: (item) => (item === undefined ? running().length > 0 : running().includes(item)),
    async run<T>(headline: string, request: () => Promise<T>, item?: Item) {
      if (running().includes(item)) {
        // The control that asks may have moved already; its screen can move it back only once that is drawn.
        await new Promise((resolve) => setTimeout(resolve));
        return false;
      }
      running.update((items) => [...items, item]);
      try {
        const answer = await request();
        // An answer like 0 would pass for a failure.
        return (typeof answer === 'object' && answer ? answer : true) as Outcome<T>;
      } catch (error) {
        vlmNotificationService.showFailure(headline, error);
        if (error instanceof ApiResponse && error.status === HttpStatusCode.notFound) {
          goneRecords.count.update((count) => count + 1);
        }
        return false;
      } finally {
        running.update((items) => items.filter((other) => other !== item));
      }
    },
  };
}
