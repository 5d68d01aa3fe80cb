import { Component } from '@angular/core';
import type { MessageTag } from '../../business/messages/message-tag';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { MessageTagChanges, TaggableMessage } from './taggable-message';
import { VlmMessageTagSelector } from './vlm-message-tag-selector';

export interface MessageTagSelectorData {
  /** All tags of the dashboard. */
  tags: readonly MessageTag[];
  message: TaggableMessage;
}

/** The tags of a message on phones. Answers what the user has changed. */
@Component({
  selector: 'vlm-message-tag-selector-dialog',
  imports: [VlmMessageTagSelector],
  template: `
    <vlm-message-tag-selector
      [tags]="data.tags"
      [message]="data.message"
      (onCancel)="answer()"
      (onSubmit)="answer($event)"
    />
  `,
})
export class MessageTagSelectorDialogComponent extends DialogBase<MessageTagSelectorData, MessageTagChanges> {}
