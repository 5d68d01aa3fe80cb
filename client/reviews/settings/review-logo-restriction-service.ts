import { Service } from '@angular/core';
import type {
  AttachmentRestrictions,
  AttachmentsRestrictionProvider,
  FileCheckResult,
} from '../../business/media/file-check';
import { UploadFileCheck } from '../../business/media/file-check';

const types = ['jpg', 'png', 'jpeg'];
const maxKb = 500;

const restrictions: AttachmentRestrictions = {
  acceptedImageTypes1: types,
  acceptedImageTypes2: [],
  acceptedVideoTypes: [],
  maxAttachmentSizeType1InKb: maxKb,
  maxAttachmentSizeType2InKb: 0,
  maxVideoSizeInKb: 0,
  maxTotalAttachmentSizeInKb: maxKb,
  maxNumberOfAttachments: 1,
  tooltipText: 'Files must be JPG or PNG and should not exceed 500kb.',
};

/** Which picture can be the logo of the page behind a review link. */
@Service({ autoProvided: false })
export class ReviewLogoRestrictionService implements AttachmentsRestrictionProvider {
  getCurrentRestrictions(): Promise<AttachmentRestrictions> {
    return Promise.resolve(restrictions);
  }

  checkFile(type: string | undefined, size: number): FileCheckResult {
    if (!type || !types.includes(type))
      return this.answer(UploadFileCheck.TypeError, 'This file type is not supported.');
    if (size > maxKb) return this.answer(UploadFileCheck.MaxFileSize, `The maximum file size is ${maxKb}kB.`);
    return this.answer(UploadFileCheck.Success);
  }

  checkTotal(): FileCheckResult {
    return this.answer(UploadFileCheck.Success);
  }

  private answer(result: UploadFileCheck, message = ''): FileCheckResult {
    return { result, message, isAllowAdd: true, maxTotalNumber: 1, maxTotalSize: maxKb };
  }
}
