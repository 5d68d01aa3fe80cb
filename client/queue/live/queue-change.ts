import type { QueueRows } from './queue-rows';

/** Something that happened to the conversations. */
export interface QueueChange {
  apply: (rows: QueueRows) => unknown;
  /** Whose conversation it was, with the text when there was a new one. */
  about?: { customerId: CustomerId; messageId?: number };
}

/** Applies to rows from the server what has happened since they were asked for. */
export function repeatChanges(changes: readonly QueueChange[], rows: QueueRows): void {
  // Where the rows show a text that was told of meanwhile, what happened to the conversation before it is past.
  const settled = new Set<CustomerId>();
  const due = changes.toReversed().filter(({ about }) => {
    if (!about) return true;
    const { customerId, messageId } = about;
    if (messageId !== undefined && rows.find(customerId)?.messageId === messageId) settled.add(customerId);
    return !settled.has(customerId);
  });
  for (const { apply } of due.toReversed()) apply(rows);
}
