/** Whose conversation a message belongs to. A number without a contact gets one with the first message. */
export interface Addressee {
  locationId: number;
  phoneNumber: string;
  contactId?: number;
}

/** What the server was given of the message in a composer. It may have it, also when no answer has come. */
export interface SentPart {
  /** A second try of the same message keeps it, so that the server takes both for one. */
  uniqueIdentifier: string;
  addressee: Addressee;
  /** As it stood in the composer. */
  text: string;
  mediaUrls: string[];
  /** Everything that was sent, by which the same message is known again. */
  content: string;
}

/** What is left of a text without the part that was sent: whoever is quick writes the next message behind it. */
export function restOf(text: string | null, { text: sent }: SentPart): string {
  return text?.startsWith(sent) ? text.slice(sent.length).trimStart() : (text ?? '');
}
