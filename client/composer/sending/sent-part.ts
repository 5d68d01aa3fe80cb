import type { ComposeMessage } from '../bus/compose-records';

/** Whose conversation a message belongs to. A number without a contact gets one with the first message. */
export interface Addressee {
  locationId: LocationId;
  phoneNumber: string;
  contactId?: ContactId;
}

/** One message in a composer, which can hold the next one behind it. */
export interface MessagePart {
  /** A second try of the same message keeps it, so that the server takes both for one. */
  uniqueIdentifier: string;
  /** As it stands in the composer. */
  text: string;
  /** Its files, each as `fileAt` tells it. */
  files: string[];
  /** It was written behind a message on its way, whose schedule and signature are not for it. */
  isFollowing?: boolean;
  /** The server does not have it, and another one waited behind it. */
  isRefused?: boolean;
}

/** What the server was given of a message in a composer. It may have it, also when no answer has come. */
export interface SentPart extends MessagePart {
  addressee: Addressee;
  /** The message before it in the same text, which has to be out first. */
  previous?: string;
  /** Everything that was sent, by which the same message is known again. */
  content: string;
  /** The schedule went with it, and is not for what is written behind it. */
  isScheduled: boolean;
}

export function isGiven<T extends MessagePart>(part: T): part is T & SentPart {
  return 'content' in part;
}

/** Whether a text still begins with this message, on lines of its own. */
export function beginsWith(text: string, { text: part, files }: MessagePart): boolean {
  const isOfFiles = !part && files.length > 0;
  return isOfFiles || (text.startsWith(part) && /^\s*(\n|$)/.test(text.slice(part.length)));
}

/** What is left of a text without the part that was sent: whoever is quick writes the next message behind it. */
export function restOf(text: string | null, { text: sent }: MessagePart): string {
  return text?.startsWith(sent) ? text.slice(sent.length).trimStart() : (text ?? '');
}

/** Those that still stand at the beginning of a text, each on lines of its own. */
export function partsIn<T extends MessagePart>(text: string, [first, ...others]: T[]): T[] {
  if (!first || !beginsWith(text, first)) return [];
  const next = partsIn(restOf(text, first), others);
  // Nothing may be left of one that was taken out to be written anew.
  return first.text.trim() || first.files.length ? [first, ...next] : next;
}

/**
 * What is left of them once the text was changed. Of the lines "One", "Two" and "Three", only "One" is left when the second
 * becomes "Too": the server may have "Two", and this is another message. If it has refused "Two", that is corrected, and
 * all three are left.
 */
export function partsLeft<T extends MessagePart>([first, ...others]: T[], before: string, text: string): T[] {
  if (!first) return [];
  // From the end of its line on.
  const next = before.slice(before.indexOf(first.text) + first.text.length).replace(/^.*/, '');
  // Alone it is text like any other.
  if (first.isRefused && !next.trim()) return [];
  const rest = text.startsWith(first.text) ? text : text.trimStart();
  const below = (lines: string) => lines.replace(/^.*\r?\n/, '');
  if (first.isRefused ? beginsWith(rest, first) : rest.startsWith(first.text)) {
    return [first, ...partsLeft(others, below(next), below(rest.slice(first.text.length)))];
  }
  if (!first.isRefused) return [];
  if (text.endsWith(next)) return [{ ...first, text: text.slice(0, -next.length).trim() }, ...others];
  // It was joined with the next one, or taken out.
  return partsLeft(others, below(next), text);
}

/** With all that goes to the server. Content that differs from what was sent before makes it another message. */
export function asSent(part: MessagePart, message: ComposeMessage, addressee: Addressee): SentPart {
  // Whatever is signed otherwise, or has its files at new addresses, is the same message still.
  const same = { ...message, autosignatureId: 0, mmsMedias: message.mmsMedias.map(fileAt) };
  const content = JSON.stringify([addressee.phoneNumber, same]);
  const isAnother = isGiven(part) && part.content !== content;
  const uniqueIdentifier = isAnother ? crypto.randomUUID() : part.uniqueIdentifier;
  return { ...part, uniqueIdentifier, addressee, content, isScheduled: !!message.scheduledTime, isRefused: false };
}

/** What stays of a file's address when that is renewed. */
export function fileAt({ url = '' }: { url?: string }): string {
  return url.split('?')[0];
}
