import type { GroupMessageRow } from '../core/group-messages/group-message-row';

/** A row of the screen; it has a date in any case. */
export type AdminSystemHealthGroupMessage = GroupMessageRow;

/** How the group messages of all accounts go out. */
export interface AdminSystemHealthGroupMessages {
  totalMessagesCount: number;
  totalMessagesRecentCount: number;
  /** Those of which nothing has been sent. */
  noneSentCount: number;
  noneSentRecentCount: number;
  /** Those of the page. */
  messages: AdminSystemHealthGroupMessage[];
}
