/** Whom a payment is requested of. */
export interface PaymentRecipient {
  phoneNumber?: string;
  contactId?: ContactId;
}

/** What a control that requests payments knows. */
export interface PaymentDialogOptions extends PaymentRecipient {
  /** Payments are switched on for the current dashboard. */
  isEnabled?: boolean;
}

/** Lets the user request a payment; the payments lie above the composer. Start-up binds it. */
export abstract class PaymentRequester {
  /** True once a request was sent. */
  abstract requestPayment(recipient: PaymentRecipient): Promise<true | undefined>;
}
