import { inject, Service } from '@angular/core';
import type { MessageTag } from '../../core/lookups/lookup-records';
import { MessagingApiService } from '../../core/messaging/messaging-api-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { TaggedMessage } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import type { MessageTagChanges, TaggableMessage } from './taggable-message';

/** Reads and changes the tags of single messages. */
@Service()
export class MessageTagsService {
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly serverEventsService = inject(ServerEventsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /** The dashboard's tags, with those marked that the message carries. */
  async getTags({ messageId }: TaggedMessage, dashboardTags: readonly MessageTag[]): Promise<MessageTag[]> {
    try {
      const carried = new Set((await this.messagingApiService.getTagsForMessage(messageId)).map(({ id }) => id));
      return dashboardTags.map((tag) => ({ ...tag, isSelected: carried.has(tag.id) }));
    } catch (error) {
      this.vlmNotificationService.showError2('There was an error loading the message tags.', error);
      throw error;
    }
  }

  /** Shows the changes at once. What the server refuses is put back; the others hear of what it has taken. */
  async save(message: TaggableMessage, { added, removed }: MessageTagChanges, locationId?: number): Promise<void> {
    const { messageId, tags } = message;
    const requests: { changes: MessageTagChanges; answer: Promise<unknown> }[] = removed.map((tag) => ({
      changes: { added: [], removed: [tag] },
      answer: this.messagingApiService.removeTagForMessage(messageId, tag.id),
    }));
    if (added.length) {
      const ids = added.map(({ id }) => id);
      requests.unshift({
        changes: { added, removed: [] },
        answer: this.messagingApiService.addTagsForMessage(messageId, ids),
      });
    }
    this.show(message, { added, removed });
    const answers = await Promise.allSettled(requests.map(({ answer }) => answer));
    answers.forEach((answer, index) => {
      if (answer.status === 'fulfilled') return;
      const { changes } = requests[index];
      for (const tag of [...changes.added, ...changes.removed]) tag.isSelected = !tag.isSelected;
      this.show(message, { added: changes.removed, removed: changes.added });
    });
    const failure = answers.find((answer) => answer.status === 'rejected');
    if (failure) {
      this.vlmNotificationService.showError2('There was an error changing the message tags.', failure.reason);
    }
    if (answers.some(({ status }) => status === 'fulfilled')) {
      const carried = tags.filter(({ isSelected }) => isSelected);
      this.serverEventsService.notifyTagsChanged({ ...message, tags: carried }, `loc_${locationId}`);
    }
  }

  private show(message: TaggableMessage, { added, removed }: MessageTagChanges): void {
    if (message.messageTagsIsLazy) return;
    // Another user may have added the same tag meanwhile.
    const changed = new Set([...added, ...removed].map(({ id }) => id));
    const kept = (message.messageTags ?? []).filter(({ id }) => !changed.has(id));
    message.messageTags = [...kept, ...added].sort((a, b) => a.sortKey - b.sortKey);
  }
}
