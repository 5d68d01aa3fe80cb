/*
 * Wraps the filter selector in a dialog, so that the queue header can await the outcome as one
 * answer. Cancelling or swiping down answers without a value, which the header takes as no change.
 * Applying answers the very record that was passed in, already changed in place by the selector.
 */
import { Component } from '@angular/core';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { VlmMobileSwipe } from '../../core/platform/directives/vlm-mobile-swipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { QueueFilter } from '../queue-filter';
import { QueueFilterSelectorComponent } from './queue-filter-selector';

export interface QueueFilterSelectorData {
  filter?: QueueFilter;
  allTags: readonly ContactTag[];
}

/** The filter of the queue on phones. Answers the applied filter. */
@Component({
  selector: 'vlm-queue-filter-selector-dialog',
  imports: [QueueFilterSelectorComponent, VlmMobileSwipe],
  template: `
    <vlm-queue-filter-selector
      vlmMobileSwipe
      uniqueName="d"
      [filter]="data.filter"
      [allTags]="data.allTags"
      (mobileSwipeDown)="answer()"
      (onCancel)="answer()"
      (onApply)="answer($event)"
    />
  `,
})
export class QueueFilterSelectorDialogComponent extends DialogBase<QueueFilterSelectorData, QueueFilter> {}
