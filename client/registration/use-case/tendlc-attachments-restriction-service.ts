/*
 * Sets the limits for the opt-in document, a single image or PDF of at most 500 kB, and checks a
 * file against them. It is not provided automatically, so whoever uses it must list it among its
 * providers.
 */
import { Service } from '@angular/core';
import type {
  AttachmentRestrictions,
  AttachmentsRestrictionProvider,
  FileCheckResult,
} from '../../business/media/file-check';
import { UploadFileCheck } from '../../business/media/file-check';

const mostKb = 500;
/**
 * The answer for an accepted file, and the base that refusals are spread from.
 */
const taken: FileCheckResult = {
  result: UploadFileCheck.Success,
  isAllowAdd: true,
  maxTotalNumber: 1,
  maxTotalSize: mostKb,
  message: '',
};

/** Which document may show how contacts opt in. */
@Service({ autoProvided: false })
export class TendlcAttachmentsRestrictionService implements AttachmentsRestrictionProvider {
  /**
   * With one attachment at most, the limit for the total is the same as for the file.
   */
  getRestrictions(): AttachmentRestrictions {
    return {
      acceptedImageTypes1: ['jpg', 'png', 'jpeg', 'gif'],
      acceptedImageTypes2: ['pdf'],
      acceptedVideoTypes: [],
      maxAttachmentSizeType1InKb: mostKb,
      maxAttachmentSizeType2InKb: mostKb,
      maxVideoSizeInKb: 0,
      maxTotalAttachmentSizeInKb: mostKb,
      maxNumberOfAttachments: 1,
      tooltipText: 'Files must be a  JPG, GIF, PNG, or PDF and should not exceed 500kb.',
    };
  }

  async getCurrentRestrictions(): Promise<AttachmentRestrictions> {
    return this.getRestrictions();
  }

  checkFile(type: string | undefined, size: number): FileCheckResult {
    const { acceptedImageTypes1, acceptedImageTypes2 } = this.getRestrictions();
    // Compares with lower-case extensions without a dot. An undefined type skips this check and
    // leaves the size to decide.
    if (type !== undefined && ![...acceptedImageTypes1, ...acceptedImageTypes2].includes(type)) {
      return { ...taken, result: UploadFileCheck.TypeError, message: 'This file type is not supported.' };
    }
    // The size is compared in kB and the limit itself still passes: 500 is taken, 501 is not.
    if (size > mostKb) {
      return {
        ...taken,
        result: UploadFileCheck.MaxFileSize,
        message: `The maximum file size is ${mostKb}kB.`,
      };
    }
    return taken;
  }

  checkTotal(): FileCheckResult {
    return taken;
  }
}
