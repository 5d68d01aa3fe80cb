/*
 * Builds the bodies for message tag requests, picking from a tag only the fields to be sent.
 */
import { Service } from '@angular/core';
import type { MessageTag } from '../../../business/messages/message-tag';
import type { CreateTagRequest, ReorderTagsRequest, UpdateTagRequest } from './message-tags-dto';

@Service()
export class MessageTagsMapService {
  mapToCreateTagRequest({ name }: Pick<MessageTag, 'name'>): CreateTagRequest {
    return { Name: name };
  }

  mapToUpdateTagRequest({ name }: Pick<MessageTag, 'name'>): UpdateTagRequest {
    return { Name: name };
  }

  mapToReorderTagsRequest(tags: readonly MessageTag[]): ReorderTagsRequest {
    // Takes each sortKey as it stands, so the caller must have renumbered the tags before.
    return { changedOrders: tags.map(({ id, sortKey }) => ({ id, sortKey })) };
  }
}
