import type { AttachmentDto } from '../../business/media/media-dto';
import type {
  NewP2pCampaign,
  P2pCampaignDetails,
  P2pCampaignListItem,
  P2pCompletedCampaignListItem,
} from '../campaign-records';

/** The same record with its times as UTC texts. */
type Written<T> = {
  [Field in keyof T]: T[Field] extends Date ? string : T[Field] extends Date | null ? string | null : T[Field];
};

export type CampaignListItemDto = Written<P2pCampaignListItem>;
export type CompletedCampaignListItemDto = Written<P2pCompletedCampaignListItem>;

export interface CampaignDetailsDto extends Written<
  Omit<P2pCampaignDetails, 'attachments' | 'isCompleted' | 'totalEngaged'>
> {
  attachments: AttachmentDto[];
}

/** Not "data", which the client takes for the whole answer. */
export interface CampaignsPageDto<T> {
  campaigns: T[];
  totalCount: number;
}

export interface NewCampaignDto extends Pick<
  NewP2pCampaign,
  'name' | 'locationId' | 'toEligibleContacts' | 'signatureId' | 'uniqueIdentifier'
> {
  groupIds: number[];
  /** Ids of stored lists. */
  blobIds: string[];
  message: string;
  attachments: AttachmentDto[];
  scheduledFor: string | null;
}
