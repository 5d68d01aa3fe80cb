/** The counter of a message that is being written. */
export interface MessageHint {
  texts: number;
  textsLabel: string;
  /** Characters used and left in the last text. */
  chars: number;
  remainChars: number;
  /** Stands behind the counter on small screens. */
  additionalMobileText: string;
  /** The counter as one text; empty while there is nothing to send. */
  message: string;
  /** What goes with the message. */
  signature: boolean;
  attachments: boolean;
  hasLocationRequest: boolean;
  hasError: boolean;
  /** The message can't be sent in this form. */
  fatalError: boolean;
}

/** The counter of no text. */
export const emptyHint: Readonly<MessageHint> = {
  texts: 0,
  textsLabel: 'texts',
  chars: 0,
  remainChars: 0,
  additionalMobileText: '',
  message: '',
  signature: false,
  attachments: false,
  hasLocationRequest: false,
  hasError: false,
  fatalError: false,
};
