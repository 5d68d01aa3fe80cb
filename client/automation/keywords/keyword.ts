import type { AttachmentModel } from '../../business/media/media-item';
import type { AddedFile } from '../../composer/form/form-message';

/** A word that contacts text to join a list, with the answer that they get. */
export interface KeywordModel {
  /** None until it is stored. */
  id?: number;
  key: string;
  /** With its tokens. */
  response: string;
  subscribersCount: number;
  created: Date | null;
  deleted: Date | null;
  /** The group that collects the subscribers. */
  groupId?: number;
  locationId: LocationId;
  /** The answer says which list the contact has joined, and how to leave it. */
  sendResponse: boolean;
  attachments: readonly AttachmentModel[];
}

export interface StoredKeyword extends KeywordModel {
  id: number;
  groupId: number;
  createdBy: string;
  deletedBy: string | undefined;
}

/** A keyword under edit, apart from the list until it has been saved. */
export interface EditKeywordModel {
  keyword: KeywordModel;
  isAttachmentsAllowed: boolean;
  addedAttachments: readonly AddedFile[];
  removedAttachments: readonly AttachmentModel[];
}

export const confirmationCaption =
  'Include subscription confirmation: You have been subscribed to the [keyword] list. ' +
  'To opt out of this list text: STOP [keyword].';

export const newKeyword = (locationId: LocationId): KeywordModel => ({
  key: '',
  response: '',
  subscribersCount: 0,
  created: null,
  deleted: null,
  locationId,
  sendResponse: true,
  attachments: [],
});
