import type { AttachmentModelDto } from '../../../business/media/media-dto';

/** A keyword as the server sends it. Its times are those of the dashboard's clocks. */
export interface KeywordDto {
  id: number;
  keywordValue: string;
  response: string;
  subscribersCount: number;
  dateCreated: string | null;
  dateDeleted?: string | null;
  groupId: number;
  locationId: LocationId;
  createdByUserName: string;
  deletedByUserName?: string | null;
  sendResponse: boolean;
  attachments?: AttachmentModelDto[] | null;
}
