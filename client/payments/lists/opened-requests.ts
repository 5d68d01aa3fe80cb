import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import type { PaymentRequestDetail } from '../../business/payments/payment-request-detail';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';

interface OpenedRequests {
  /** What is known of the requests, by their ids. */
  readonly details: Signal<ReadonlyMap<string, PaymentRequestDetail>>;
  has(id: string): boolean;
  /** The details could not be loaded. */
  hasFailed(id: string): boolean;
  /** Opens or closes a row. Its details are loaded the first time, or again when that has failed. */
  toggle(id: string): void;
  reload(id: string): Promise<void>;
}

/** Which rows of a list of payment requests are open. */
export function openedRequests(load: (id: string) => Promise<PaymentRequestDetail>): OpenedRequests {
  const vlmNotificationService = inject(VlmNotificationService);
  const opened = signal<ReadonlySet<string>>(new Set());
  const details = signal<ReadonlyMap<string, PaymentRequestDetail>>(new Map());
  const failed = signal<ReadonlySet<string>>(new Set());
  const latest = new Map<string, object>();

  async function reload(id: string): Promise<void> {
    const question = {};
    latest.set(id, question);
    failed.update((ids) => new Set([...ids].filter((other) => other !== id)));
    try {
      const detail = await load(id);
      if (latest.get(id) === question) details.update((known) => new Map(known).set(id, detail));
    } catch (error) {
      if (latest.get(id) !== question) return;
      failed.update((ids) => new Set(ids).add(id));
      vlmNotificationService.showFailure('There was error loading the request.', error);
    }
  }

  return {
    details: details.asReadonly(),
    has: (id) => opened().has(id),
    hasFailed: (id) => failed().has(id),
    toggle: (id) => {
      const others = new Set(opened());
      if (!others.delete(id)) others.add(id);
      opened.set(others);
      if (!details().has(id)) void reload(id);
    },
    reload,
  };
}
