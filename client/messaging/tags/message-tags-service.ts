/*
 * Joins a message's tags from the server with the dashboard's list, and later sends the changes
 * made to them. Reading and saving share the same tag objects: the marks set on the list from
 * getTags are what save sends on to others. For this the message must carry that list in its tags
 * when save is called, with the changed tags taken from it. Requests that fail are undone one by
 * one, so a save can succeed in part.
 */
import { inject, Service } from '@angular/core';
import type { MessageTag } from '../../business/messages/message-tag';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { TaggedMessage } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import type { MessageTagChanges } from './taggable-message';

/** Reads and changes the tags of single messages. */
@Service()
export class MessageTagsService {
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly serverEventsService = inject(ServerEventsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /** The dashboard's tags, with those marked that the message carries. */
  async getTags({ messageId }: TaggedMessage, dashboardTags: readonly MessageTag[]): Promise<MessageTag[]> {
    // Just the ids are taken from the answer; names and order come from the dashboard's list.
    const carried = new Set((await this.messagingApiService.getTagsForMessage(messageId)).map(({ id }) => id));
    // Each tag is copied, so marking it for one message leaves the dashboard's own objects as they
    // are. A carried tag that is not in the dashboard's list drops out.
    return dashboardTags.map((tag) => ({ ...tag, isSelected: carried.has(tag.id) }));
  }

  /** Answers what the server has refused; the others hear of what it has taken. */
  async save(
    message: TaggedMessage,
    { added, removed }: MessageTagChanges,
    locationId?: LocationId,
  ): Promise<MessageTagChanges> {
    const { messageId, tags } = message;
    // Every removal is a request of its own and can fail alone, whereas the added tags share one
    // request and are refused together. All of them start before the first answer is awaited.
    const requests = removed.map((tag) => ({
      tags: [tag],
      answer: this.messagingApiService.removeTagForMessage(messageId, tag.id),
    }));
    // Skipped when nothing was added, so no call with an empty list is made.
    if (added.length) {
      const ids = added.map(({ id }) => id);
      requests.unshift({ tags: added, answer: this.messagingApiService.addTagsForMessage(messageId, ids) });
    }
    // Waits for all requests even when one fails; Promise.all would give up at the first failure
    // and hide what the server has taken.
    const answers = await Promise.allSettled(requests.map(({ answer }) => answer));
    // Answers come in the order of the requests, so the index leads from a rejection back to its
    // tags.
    const refused = new Set(
      requests.flatMap((request, index) => (answers[index].status === 'rejected' ? request.tags : [])),
    );
    // Turns back the marks on the shared objects: a refused addition becomes unmarked, a refused
    // removal marked. The filter on the message's tags below relies on this.
    for (const tag of refused) tag.isSelected = !tag.isSelected;
    // Several failures lead to a single toast, with the reason of the first.
    const failure = answers.find((answer) => answer.status === 'rejected');
    if (failure) {
      this.vlmNotificationService.showFailure('There was an error changing the message tags.', failure.reason);
    }
    // If every request was refused, nothing has changed and nobody is told.
    if (answers.some(({ status }) => status === 'fulfilled')) {
      const carried = tags.filter(({ isSelected }) => isSelected);
      this.serverEventsService.notifyTagsChanged({ ...message, tags: carried }, `loc_${locationId}`);
    }
    // Compared by object, so the caller gets back the very tags that it passed in.
    return { added: added.filter((tag) => refused.has(tag)), removed: removed.filter((tag) => refused.has(tag)) };
  }
}
