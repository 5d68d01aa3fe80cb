import type { ContactGroup } from '../business/contacts/contact-group';
import type { MergeDataField } from '../business/group-messages/group-message-records';
import type { MediaItem } from '../business/media/media-item';
import type { TrackedLink } from '../kit/displays/vlm-link-tracking';

/** A column of an uploaded list, whose name in brackets stands for its values in the text. */
export type P2pCampaignMergeField = MergeDataField;

/** A row of the campaigns that are still being sent. */
export interface P2pCampaignListItem {
  id: number;
  campaignName: string;
  creationDate: Date;
  totalSent: number;
  totalRecipients: number;
  /** As it reads; "Setting up" while the server prepares the campaign. */
  campaignStatus: string;
  scheduledFor: Date | null;
}

export interface P2pCompletedCampaignListItem {
  id: number;
  campaignName: string;
  completionDate: Date;
  /** In percent. */
  deliveredProc: number;
  optOuts: number;
  responses: number;
}

export interface P2pCampaignFigures {
  totalRecipients: number;
  /** Those who have had their turn, texted or not. */
  totalProcessed: number;
  totalSent: number;
  totalNotSent: number;
  totalDelivered: number;
  totalNotDelivered: number;
  totalOptOuts: number;
  totalUniqueClicksAndResponse: number;
  totalUniqueClicksAndNotResponse: number;
  totalResponseAndNotClick: number;
  sentimentHigh: number;
  sentimentMedium: number;
  sentimentLow: number;
  sentimentTotals: number;
}

export interface P2pCampaignDetails extends P2pCampaignFigures {
  id: number;
  /** Unknown where the server does not tell it. */
  locationId?: LocationId;
  campaignName: string;
  /** False while the server still sets the campaign up. */
  isInitialized: boolean;
  /** Everybody has had their turn. */
  isCompleted: boolean;
  /** Of setting it up, in percent. */
  progress: number;
  recipientsStr: string;
  createdBy: string;
  creationDate: Date;
  message: string;
  attachments: MediaItem[];
  scheduledFor: Date | null;
  beganSending: Date | null;
  /** Those who answered or followed a link. */
  totalEngaged: number;
  links: TrackedLink[];
}

export interface P2pCampaignRecipient {
  id: number;
  recipientPhone: string;
  recipientName: string;
}

export interface P2pCampaignRecipientsPage {
  recipients: P2pCampaignRecipient[];
  /** Of the whole campaign. */
  remainingToSent: number;
}

/** A stored list of recipients. */
export interface UploadedRecipients {
  blobId: string;
  contactCount: number;
  mergeFields?: P2pCampaignMergeField[];
}

/** What the server takes from a file of recipients: also their names, or all columns as values for the text. */
export type P2pCampaignUploadKind = 'phones' | 'names' | 'merge';

/** Where the server tells how the reading of a list goes on, and where it is stopped. */
export interface P2pCampaignUploadJob {
  statusQueryGetUri: string;
  terminatePostUri: string;
}

export interface P2pCampaignUploadStatus extends UploadedRecipients {
  status: 'running' | 'success' | 'error';
  error?: string;
}

/** A campaign as it is created. */
export interface NewP2pCampaign {
  name: string;
  locationId: LocationId;
  groups: readonly ContactGroup[];
  toEligibleContacts: boolean;
  uploadedRecipients: readonly UploadedRecipients[];
  messageToSend: string;
  /** 0 for none. */
  signatureId: number;
  mmsMedias: readonly MediaItem[];
  scheduledTime: Date | null;
  /** A repeated request with the same one creates nothing again. */
  uniqueIdentifier: string;
}
