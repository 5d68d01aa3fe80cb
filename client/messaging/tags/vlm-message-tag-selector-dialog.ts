import { Component, inject, signal } from '@angular/core';
import type { MessageTag } from '../../business/lookups/lookup-records';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { MessageTagsService } from './message-tags-service';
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
      [tags]="tags()"
      [isLoading]="isLoading()"
      (onCancel)="answer()"
      (onSubmit)="answer($event)"
    />
  `,
})
export class MessageTagSelectorDialogComponent extends DialogBase<MessageTagSelectorData, MessageTagChanges> {
  static readonly modalIdentifier = 'MessageTagSelectorDialogComponent_MODAL';

  protected readonly tags = signal(this.getData().tags);
  protected readonly isLoading = signal(true);
  private readonly messageTagsService = inject(MessageTagsService);

  constructor() {
    super();
    void this.populateMessageByTags(this.getData());
  }

  private async populateMessageByTags({ message, tags }: MessageTagSelectorData): Promise<void> {
    const marked = await this.messageTagsService.getTags(message, tags);
    if (!marked) {
      this.answer();
      return;
    }
    message.tags = marked;
    this.tags.set(marked);
    this.isLoading.set(false);
  }
}
