/*
 * Describes one page of group messages as the API sends it, before dates are converted and display
 * fields added.
 */
import type { GroupMessageRowDto } from '../../core/group-messages/group-message-row';

export interface AdminGroupMessageDto extends GroupMessageRowDto {
  /** The dashboard's number. */
  pnoneNumber: string;
  status: string;
}

export interface AdminGroupMessagesDto {
  /** All that match. */
  totalMessagesCount: number;
  messages: AdminGroupMessageDto[];
}
