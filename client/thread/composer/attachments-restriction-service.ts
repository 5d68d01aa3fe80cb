/*
 * Decides whether another file fits into a message, and explains a refusal. Sizes are counted in
 * kilobytes throughout. A new file is tested for number, type, video size and total size in that
 * order, and the first failed test gives the answer. The answers share one shape, which also tells
 * whether more files may follow.
 */
import { Service } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type {
  AttachmentRestrictions,
  AttachmentsRestrictionProvider,
  FileCheckResult,
} from '../../core/media/file-check';
import { UploadFileCheck } from '../../core/media/file-check';

const KB = 1024;
/**
 * Dividing once gives kilobytes, and dividing by KB again in the texts gives megabytes: a
 * configured 5242880 becomes 5120 here and 5 in a message.
 */
const maxTotalSize = AppConfig.media.maxTotalSize / KB;
const maxVideoSize = AppConfig.media.maxVideoSize / KB;
/** Carriers take no more in one message. */
const maxTotalNumber = 10;

/**
 * The tests below read the type lists from here, but take their limits from the constants above.
 */
const restrictions: AttachmentRestrictions = {
  acceptedImageTypes1: ['gif', 'jpg', 'jpeg', 'png'],
  acceptedImageTypes2: ['pdf'],
  acceptedVideoTypes: ['mp4'],
  maxAttachmentSizeType1InKb: 0,
  maxAttachmentSizeType2InKb: 0,
  maxVideoSizeInKb: maxVideoSize,
  maxTotalAttachmentSizeInKb: maxTotalSize,
  maxNumberOfAttachments: maxTotalNumber,
  tooltipText:
    `A message takes up to ${maxTotalNumber} files of ${maxTotalSize / KB} MB in all. ` +
    'Phones may show pictures smaller than they are.',
};

/** Which files go with a text message. */
@Service({ autoProvided: false })
export class AttachmentsRestrictionService implements AttachmentsRestrictionProvider {
  /**
   * Hands out the one shared object, not a copy, so a caller that changed it would change the
   * rules of checkFile too.
   */
  async getCurrentRestrictions(): Promise<AttachmentRestrictions> {
    return restrictions;
  }

  checkFile(
    extension: string | undefined,
    size: number,
    shownNumber: number,
    shownSize: number,
    isVideoAllowed: boolean,
  ): FileCheckResult {
    const type = extension?.toLowerCase();
    const { acceptedImageTypes1, acceptedImageTypes2, acceptedVideoTypes } = restrictions;
    const isVideo = !!type && acceptedVideoTypes.includes(type);
    // A video is accepted only where the caller allows it, while pictures and PDF files do not
    // depend on that flag.
    const isAccepted = isVideo ? isVideoAllowed : [...acceptedImageTypes1, ...acceptedImageTypes2].includes(type ?? '');

    if (shownNumber >= maxTotalNumber) {
      const message = `You can attach up to ${maxTotalNumber} files to a message.`;
      return this.answer(UploadFileCheck.MaxFileNumbersExceed, shownNumber, message);
    }
    if (type && !isAccepted) {
      return this.answer(UploadFileCheck.TypeError, shownNumber, 'This file type is not supported.');
    }
    if (isVideo && size > maxVideoSize) {
      const message = `The maximum file size is ${maxVideoSize}kB.`;
      return this.answer(UploadFileCheck.MaxFileSize, shownNumber, message);
    }
    // The new file is counted in from here on, hence the one added.
    return this.checkSize(size, shownNumber + 1, shownSize);
  }

  /**
   * The number is passed on as it is, so it must already include the files being tested.
   */
  checkTotal(size: number, shownNumber: number, shownSize: number): FileCheckResult {
    return this.checkSize(size, shownNumber, shownSize);
  }

  private checkSize(size: number, number: number, shownSize: number): FileCheckResult {
    // With a limit of 5120 and 5000 in use, 120 are left: a file of 120 still fits, one of 121
    // does not.
    const left = maxTotalSize - shownSize;
    if (size > left) {
      // Rounded down so as not to promise more than there is, and held at 0 when the files already
      // exceed the limit.
      const message =
        `Total size of all files should be ${maxTotalSize / KB}MB or less. ` +
        `You have ${Math.max(Math.floor(left), 0)}kB left.`;
      // The refused file is taken off the count again: with 3 files shown, checkFile passes 4 and
      // the answer is based on 3.
      return this.answer(UploadFileCheck.MaxTotalSize, number - 1, message);
    }
    // With 9 files shown, the tenth gives MaxFileNumbers and isAllowAdd false, but no message. A
    // further one is turned down by checkFile with MaxFileNumbersExceed.
    return this.answer(number < maxTotalNumber ? UploadFileCheck.Success : UploadFileCheck.MaxFileNumbers, number);
  }

  private answer(result: UploadFileCheck, number: number, message = ''): FileCheckResult {
    return { result, isAllowAdd: number < maxTotalNumber, maxTotalNumber, maxTotalSize, message };
  }
}
