/** Whose conversation a message belongs to. A number without a contact gets one with the first message. */
export interface Addressee {
  locationId: number;
  phoneNumber: string;
  contactId?: number;
}

/** One message in a composer, which can hold the next one behind it. */
export interface MessagePart {
  /** A second try of the same message keeps it, so that the server takes both for one. */
  uniqueIdentifier: string;
  /** As it stands in the composer. */
  text: string;
  /** Its files, each as `fileAt` tells it. */
  files: string[];
}

/** What the server was given of a message in a composer. It may have it, also when no answer has come. */
export interface SentPart extends MessagePart {
  addressee: Addressee;
  /** The message before it in the same text, which has to be out first. */
  after?: string;
  /** Everything that was sent, by which the same message is known again. */
  content: string;
}

/** What is left of a text without the part that was sent: whoever is quick writes the next message behind it. */
export function restOf(text: string | null, { text: sent }: MessagePart): string {
  return text?.startsWith(sent) ? text.slice(sent.length).trimStart() : (text ?? '');
}

/** What stays of a file's address when that is renewed. */
export function fileAt({ url = '' }: { url?: string }): string {
  return url.split('?')[0];
}
