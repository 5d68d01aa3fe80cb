/*
 * Describes the bodies exchanged with the server: incoming fields may be missing or null, while of
 * the outgoing ones just the scheduled time may be null.
 */
import type { VanList } from '../van-list';

export interface VotebuilderIntegrationDto {
  lists?: VanList[] | null;
  listCount?: number | null;
}

export interface VanCampaignMediaDto {
  Url: string;
  MimeType: string;
}

export interface VanCampaignDto {
  campaignName: string;
  phoneNumberId: LocationId;
  message: string;
  scheduledToSendUtc: string | null;
  listId: number;
  attachments: VanCampaignMediaDto[];
  uniqueIdentifier: string;
}
