import { Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { Subject } from 'rxjs';
import type { IMessageSentEvent } from '../../business/messages/message-send-result';

/** A payment request as it was sent. */
export interface PaymentSentEvent {
  customerPhone: string;
  amount: number;
  convenienceFee?: number;
  description?: string;
  reference?: string;
  message?: string;
  /** None for a request sent at once. */
  scheduleFor?: Date | null;
}

/** A message whose text was taken away. */
export interface MessageRedactedEvent {
  messageId: number;
}

/** Tells screens that do not know each other what this client has just done with messages. */
@Service()
export class MessagingEventsService {
  private readonly messageSent$ = new Subject<IMessageSentEvent>();
  private readonly paymentSent$ = new Subject<PaymentSentEvent>();
  private readonly messageRedacted$ = new Subject<MessageRedactedEvent>();

  messageSent(event: IMessageSentEvent): void {
    this.messageSent$.next(event);
  }

  paymentSent(event: PaymentSentEvent): void {
    this.paymentSent$.next(event);
  }

  messageRedacted(message: MessageRedactedEvent): void {
    this.messageRedacted$.next(message);
  }

  subscribeMessageSent(callback: (event: IMessageSentEvent) => void): Subscription {
    return this.messageSent$.subscribe(callback);
  }

  subscribePaymentSent(callback: (event: PaymentSentEvent) => void): Subscription {
    return this.paymentSent$.subscribe(callback);
  }

  subscribeMessageRedacted(callback: (message: MessageRedactedEvent) => void): Subscription {
    return this.messageRedacted$.subscribe(callback);
  }
}
