import { inject, Service, signal } from '@angular/core';
import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import type { UserRole } from '../../core/navigation/user-role';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { Rights } from './rights';

type Item = string | number;
/** The record that the server answered, `true` where it answers none; `false` when the request failed or was not sent. */
type Outcome<T> = (T extends object ? T : true) | false;

interface Action {
  headline: string;
  item: Item | undefined;
  outcome: Promise<unknown>;
}

export interface Attempt {
  /** Whether the user may do it, so that its buttons can ask. */
  isAllowed(dashboardId?: LocationId): boolean;
  /** Whether the request is under way; with an item, whether it is for that one. */
  busy(item?: Item): boolean;
  /**
   * Sends the request, and tells the user when it fails. What follows from its success stands after the call: a fault in
   * there is no failed request. With an item, such as the id of a row, those for other items run beside it. For the same
   * one, an action that is still under way, known by its headline, is not begun again, and others wait for their turn.
   * What belongs to a dashboard that may not be the current one any more is sent with its id, for the right to it.
   */
  run<T>(headline: string, request: () => Promise<T>, item?: Item, dashboardId?: LocationId): Promise<Outcome<T>>;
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
 * What only some may do names their role, and is not sent for others, who are told: `attempt('Manager')`.
 */
export function attempt(role?: UserRole): Attempt {
  const rights = role && inject(Rights);
  const goneRecords = inject(GoneRecords);
  const vlmNotificationService = inject(VlmNotificationService);
  const running = signal<readonly Action[]>([]);

  async function send<T>(headline: string, request: () => Promise<T>, last?: Action): Promise<Outcome<T>> {
    if (last) await last.outcome;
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
    }
  }

  const isAllowed = (dashboardId?: LocationId) => !role || !!rights?.holds(role, dashboardId);

  return {
    isAllowed,
    busy: (item) => running().some((action) => item === undefined || action.item === item),
    async run<T>(headline: string, request: () => Promise<T>, item?: Item, dashboardId?: LocationId) {
      const before = running().filter((action) => action.item === item);
      const isRefused = !isAllowed(dashboardId);
      // The role may have gone since the action was offered.
      if (isRefused) {
        const message = `Only ${role === 'Admin' ? 'administrators' : 'managers'} can do this.`;
        vlmNotificationService.showFailure(headline, new ApiResponse(HttpStatusCode.forbidden, { message }));
      }
      if (isRefused || before.some((action) => action.headline === headline)) {
        // The control that asks may have moved already; its screen can move it back only once that is drawn.
        await new Promise((resolve) => setTimeout(resolve));
        return false;
      }
      const outcome = send(headline, request, before.at(-1));
      const action = { headline, item, outcome };
      running.update((actions) => [...actions, action]);
      try {
        return await outcome;
      } finally {
        running.update((actions) => actions.filter((other) => other !== action));
      }
    },
  };
}
