import type { MessageDeliveryStatus } from './message-delivery-status';

export interface DeliveryMark {
  icon: string;
  label: string;
  isFailure?: boolean;
}

const failed = { icon: 'fas fa-circle-exclamation', label: 'Not delivered', isFailure: true };

/** How lists show how far a text came; none for one that is still on its way. */
export const deliveryMarks: Partial<Record<MessageDeliveryStatus, DeliveryMark>> = {
  sent: { icon: 'fas fa-check', label: 'Sent' },
  delivered: { icon: 'fas fa-check-double', label: 'Delivered' },
  undelivered: failed,
  error: failed,
};
