import type { GroupMessageRowDto } from '../../core/group-messages/group-message-row';

export type AdminSystemHealthGroupMessageDto = Partial<GroupMessageRowDto>;

/** Any member can be missing, and a row can be none. */
export interface AdminSystemHealthGroupMessagesDto {
  totalMessagesCount?: number;
  totalMessagesRecentCount?: number;
  noneSentCount?: number;
  noneSentRecentCount?: number;
  messages?: (AdminSystemHealthGroupMessageDto | null)[] | null;
}
