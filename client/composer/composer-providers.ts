import type { Provider } from '@angular/core';
import { VlmTagifyService } from '../kit/inputs/tagify/vlm-tagify-service';
import { ComposeMessageService } from './bus/compose-message-service';
import { DraftMessageService } from './drafts/draft-message-service';
import { LinksFieldsService } from './fields/links-fields-service';
import { MergeFieldsEditService } from './fields/merge-fields-edit-service';
import { MergeFieldsService } from './fields/merge-fields-service';
import { ReviewsFieldsService } from './fields/reviews-fields-service';
import { UserMergeFieldsService } from './fields/user-merge-fields-service';

/** What a screen provides for itself and the one composer inside it. */
export const composerProviders: Provider[] = [
  ComposeMessageService,
  DraftMessageService,
  VlmTagifyService,
  MergeFieldsService,
  UserMergeFieldsService,
  ReviewsFieldsService,
  LinksFieldsService,
  MergeFieldsEditService,
];
