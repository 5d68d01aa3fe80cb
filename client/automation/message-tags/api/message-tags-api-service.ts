/*
 * Sends the changes of message tags to the server, with bodies built by the map service.
 * Reordering and deleting share one way of reading the reply, so their callers can rely on
 * WasSuccessful being there.
 */
import { inject, Service } from '@angular/core';
import type { MessageTag } from '../../../business/messages/message-tag';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { CreateTagReply, TagReply } from './message-tags-dto';
import { MessageTagsMapService } from './message-tags-map-service';

const root = 'tags';

/** Changes a dashboard's message tags; the lookups list them. */
@Service()
export class MessageTagsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(MessageTagsMapService);

  /** Answers the new tag's id. */
  async createTag(tag: Pick<MessageTag, 'locationId' | 'name'>): Promise<number> {
    // The dashboard travels as a request parameter, because the body holds only the name.
    const { locationId } = tag;
    const body = this.mapService.mapToCreateTagRequest(tag);
    return (await this.authApiService.post<CreateTagReply>([root, 'CreateTag'], body, { locationId })).Data;
  }

  updateTag(tag: Pick<MessageTag, 'id' | 'name'>): Promise<unknown> {
    return this.authApiService.put([root, 'UpdateTag'], this.mapService.mapToUpdateTagRequest(tag), { id: tag.id });
  }

  reorderTags(tags: readonly MessageTag[]): Promise<TagReply> {
    const body = this.mapService.mapToReorderTagsRequest(tags);
    return this.replyOf(this.authApiService.put([root, 'ReorderTags'], body));
  }

  deleteMessageTag(id: number): Promise<TagReply> {
    return this.replyOf(this.authApiService.delete([root, 'Delete'], { Id: id }));
  }

  /** Without a word against it the change was made. */
  private async replyOf(sending: Promise<TagReply | null>): Promise<TagReply> {
    // Spreading null adds nothing, so an empty reply gives WasSuccessful true. A reply with
    // WasSuccessful false overrides the default, as it is spread after it.
    return { WasSuccessful: true, ...(await sending) };
  }
}
