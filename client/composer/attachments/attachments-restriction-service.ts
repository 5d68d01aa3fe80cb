/*
 * Judges a file against the limits of one message and answers with a result, a text and whether
 * another file may follow. checkFile() looks at the type, the size of a video, the count and the
 * total, in that order, and the first limit that is broken decides the answer. Sizes are passed in
 * kB, so a caller that has bytes divides them first.
 */
import { Service } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type {
  AttachmentRestrictions,
  AttachmentsRestrictionProvider,
  FileCheckResult,
} from '../../business/media/file-check';
import { UploadFileCheck } from '../../business/media/file-check';

const KB = 1024;
/** Carriers take no more in one message. */
const maxNumber = 10;
/**
 * The settings are in bytes: 5,242,880 would give 5120 here and 5MB in the texts.
 */
const maxTotalKb = AppConfig.media.maxTotalSize / KB;
const maxVideoKb = AppConfig.media.maxVideoSize / KB;

const { Success, MaxFileNumbers, TypeError, MaxFileSize, MaxTotalSize, MaxFileNumbersExceed } = UploadFileCheck;

const restrictions: AttachmentRestrictions = {
  acceptedImageTypes1: ['jpg', 'jpeg', 'png', 'gif'],
  acceptedImageTypes2: ['pdf'],
  acceptedVideoTypes: ['mp4'],
  maxAttachmentSizeType1InKb: 0,
  maxAttachmentSizeType2InKb: 0,
  maxVideoSizeInKb: maxVideoKb,
  maxTotalAttachmentSizeInKb: maxTotalKb,
  maxNumberOfAttachments: maxNumber,
  tooltipText: `A message can carry up to ${maxNumber} files with ${maxTotalKb / KB}MB in all. A video can have up to ${maxVideoKb}kB.`,
};

/** Which files a message can carry. Forms with other limits provide their own. */
@Service({ autoProvided: false })
export class AttachmentsRestrictionService implements AttachmentsRestrictionProvider {
  getCurrentRestrictions(): Promise<AttachmentRestrictions> {
    // Callers share this one object with checkFile(), so they must not change its lists.
    return Promise.resolve(restrictions);
  }

  checkFile(
    extension: string | undefined,
    size: number,
    shownNumber: number,
    shownSize: number,
    isVideoAllowed: boolean,
  ): FileCheckResult {
    const { acceptedImageTypes1, acceptedImageTypes2, acceptedVideoTypes } = restrictions;
    const isVideo = extension !== undefined && acceptedVideoTypes.includes(extension);
    // An undefined extension passes, as ComposeAttachments needs for the copies from a template;
    // the video limit then does not apply.
    const isAccepted = isVideo
      ? isVideoAllowed
      : extension === undefined || [...acceptedImageTypes1, ...acceptedImageTypes2].includes(extension);
    if (!isAccepted) return this.answer(TypeError, shownNumber, 'This file type is not supported.');
    if (isVideo && size > maxVideoKb) {
      return this.answer(MaxFileSize, shownNumber, `The maximum mp4 file size is ${maxVideoKb}kB.`);
    }
    // With 9 files shown the new one is the tenth: it still fits, but the result is MaxFileNumbers
    // and isAllowAdd is false.
    const excess = this.findExcess(size, shownNumber, shownSize);
    // The file takes one of the places that are left.
    return excess ?? this.answer(shownNumber + 1 === maxNumber ? MaxFileNumbers : Success, shownNumber + 1);
  }

  /**
   * Looks at count and total only, and answers with the number as given, since no place is taken.
   */
  checkTotal(size: number, shownNumber: number, shownSize: number): FileCheckResult {
    return this.findExcess(size, shownNumber, shownSize) ?? this.answer(Success, shownNumber);
  }

  private findExcess(size: number, shownNumber: number, shownSize: number): FileCheckResult | undefined {
    // The count goes first, so a full message is told of the number even if the size is too large
    // as well.
    if (shownNumber >= maxNumber) {
      return this.answer(MaxFileNumbersExceed, shownNumber, `A message can carry up to ${maxNumber} files.`);
    }
    if (shownSize + size <= maxTotalKb) return undefined;
    // Rounded down so that no more is promised than fits: 100.7 left is told as 100. If the files
    // shown are already over the total, it says 0.
    const left = Math.max(Math.floor(maxTotalKb - shownSize), 0);
    const message = `Total size of all files should be ${maxTotalKb / KB}MB or less. You have ${left}kB left.`;
    return this.answer(MaxTotalSize, shownNumber, message);
  }

  private answer(result: UploadFileCheck, number: number, message = ''): FileCheckResult {
    return { result, message, isAllowAdd: number < maxNumber, maxTotalNumber: maxNumber, maxTotalSize: maxTotalKb };
  }
}
