export const MessageDeliveryStatus = {
  /** Shown as sent. */
  sending: 'sending',
  /** Sent, with no report yet. */
  sent: 'sent',
  /** Given by the client to a message that the user has just scheduled. */
  scheduled: 'scheduled',
  delivered: 'delivered',
  undelivered: 'undelivered',
  error: 'error',
} as const;
export type MessageDeliveryStatus = (typeof MessageDeliveryStatus)[keyof typeof MessageDeliveryStatus];
