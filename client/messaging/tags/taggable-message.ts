import type { MessageTag } from '../../business/messages/message-tag';
import type { TaggedMessage } from '../../session/events/server-event-records';

/** A message of a list, with the tags that it offers and carries. */
export interface TaggableMessage extends TaggedMessage {
  /** What the message carries; not kept where `messageTagsIsLazy` is set. */
  messageTags?: MessageTag[];
  messageTagsIsLazy: boolean;
}

export interface MessageTagChanges {
  added: MessageTag[];
  removed: MessageTag[];
}
