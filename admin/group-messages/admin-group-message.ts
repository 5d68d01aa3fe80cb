import type { GroupMessageRow } from '../core/group-messages/group-message-row';

export interface AdminGroupMessage extends GroupMessageRow {
  /** The dashboard's number. */
  pnoneNumber: string;
  formattedPnoneNumber: string;
  status: string;
  canBeCanceled: boolean;
}

export interface AdminGroupMessages {
  /** All that match. */
  totalMessagesCount: number;
  messages: AdminGroupMessage[];
}
