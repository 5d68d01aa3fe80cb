/** What the queue lists. One record, which the page shares with the panels that change it. */
export interface QueueFilter {
  search: string | null;
  showOnlyUnresolved: boolean;
  /** 1 puts the conversation with the latest message first, 2 the one with the latest received message. */
  messageFilterId: 1 | 2;
  /** Ids of contact tags; with none, all contacts are listed. */
  tagIds: number[];
}
