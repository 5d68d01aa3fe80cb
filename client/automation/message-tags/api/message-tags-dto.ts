/**
 * Gives the shapes of the bodies sent when message tags change and of the replies read.
 */
export interface CreateTagRequest {
  Name: string;
}

export interface UpdateTagRequest {
  Name: string;
}

export interface TagOrder {
  id: number;
  sortKey: number;
}

export interface ReorderTagsRequest {
  changedOrders: TagOrder[];
}

export interface CreateTagReply {
  /** The new tag's id. */
  Data: number;
}

export interface TagReply {
  WasSuccessful: boolean;
}
