import { InjectionToken } from '@angular/core';

/** The outcome of checking one file for attaching. */
export const UploadFileCheck = {
  Success: 0,
  MaxFileNumbers: 1,
  TypeError: 2,
  MaxFileSize: 3,
  MaxTotalSize: 4,
  MaxFileNumbersExceed: 5,
} as const;
export type UploadFileCheck = (typeof UploadFileCheck)[keyof typeof UploadFileCheck];

export interface FileCheckResult {
  result: UploadFileCheck;
  /** Whether more files may follow. */
  isAllowAdd: boolean;
  maxTotalNumber: number;
  /** In kilobytes. */
  maxTotalSize: number;
  /** The text to show when the result is not Success. */
  message: string;
  /** A notice for an accepted file. */
  disclaimer?: string;
}

/** Which files a form takes. Sizes are in kilobytes of 1024 bytes; a size of 0 per type means no limit. */
export interface AttachmentRestrictions {
  acceptedImageTypes1: string[];
  acceptedImageTypes2: string[];
  acceptedVideoTypes: string[];
  maxAttachmentSizeType1InKb: number;
  maxAttachmentSizeType2InKb: number;
  maxVideoSizeInKb: number;
  maxTotalAttachmentSizeInKb: number;
  maxNumberOfAttachments: number;
  tooltipText: string;
}

export interface AttachmentsRestrictionProvider {
  getCurrentRestrictions(): Promise<AttachmentRestrictions>;
  /** Whether one more file may join; sizes in kilobytes. Without an extension the type is not tested. */
  checkFile(
    extension: string | undefined,
    size: number,
    shownNumber: number,
    shownSize: number,
    isVideoAllowed: boolean,
  ): FileCheckResult;
  checkTotal(size: number, shownNumber: number, shownSize: number): FileCheckResult;
}

/** Filled by a feature that hosts the image loader with limits of its own. */
export const ATTACHMENTS_RESTRICTIONS = new InjectionToken<AttachmentsRestrictionProvider>('ATTACHMENTS_RESTRICTIONS');
