import { Component, input } from '@angular/core';
import type { MessageTag } from '../../core/lookups/lookup-records';
import type { TaggedMessage } from '../../session/events/server-event-records';

/** A message of a list, with the tags that it offers and carries. */
export interface TaggableMessage extends TaggedMessage {
  /** What the message carries; not kept where `messageTagsIsLazy` is set. */
  messageTags?: MessageTag[];
  messageTagsIsLazy: boolean;
}

/** The button behind which a message's tags are chosen. */
@Component({ selector: 'vlm-message-tag-menu', template: '' })
export class VlmMessageTagMenu {
  /** All tags of the dashboard. */
  readonly tags = input<MessageTag[]>([]);
  readonly message = input.required<TaggableMessage>();
  readonly locationId = input<number>();
  readonly className = input('');
}
