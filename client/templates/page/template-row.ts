/*
 * Shows a single template and reports what its user wants through outputs, without changing the
 * template or the list itself. The parent has to act on edit, remove and sort. The only state of
 * its own is whether the row is open, which also sets a class on the host element.
 */
import { CdkDragHandle } from '@angular/cdk/drag-drop';
import { AsyncPipe } from '@angular/common';
import { Component, inject, input, output, signal } from '@angular/core';
import type { PresetResponse } from '../../business/lookups/templates';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { VlmThumbnails } from '../../kit/media/vlm-thumbnails';
import { VlmLinksFieldsPipe } from '../../composer/fields/pipes/vlm-links-fields-pipe';
import { VlmMergeFieldsPipe } from '../../composer/fields/pipes/vlm-merge-fields-pipe';
import { VlmReviewFieldsPipe } from '../../composer/fields/pipes/vlm-review-fields-pipe';
import { DrawnWhenSeen } from '../../kit/lists/drawn-when-seen';
import { SortByKeys } from '../../kit/lists/sort/sort-by-keys';

/** One template of the page's list. On a phone it shows its name until it is opened. */
@Component({
  selector: 'vlm-template-row',
  imports: [
    AsyncPipe,
    CdkDragHandle,
    SortByKeys,
    VlmLinksFieldsPipe,
    VlmMergeFieldsPipe,
    VlmOneStop,
    VlmReviewFieldsPipe,
    VlmThumbnails,
  ],
  templateUrl: './template-row.html',
  styleUrl: './template-row.scss',
  hostDirectives: [DrawnWhenSeen],
  host: { '[class.vlm-row--expanded]': 'isExpanded()' },
})
export class TemplateRow {
  readonly template = input.required<PresetResponse>();
  readonly canManage = input(false);
  readonly isAttachmentsAllowed = input(false);
  readonly edit = output();
  readonly remove = output();
  /** One row up or down. */
  readonly sort = output<-1 | 1>();

  /**
   * The directive sits on this same element through hostDirectives, which is why it can be
   * injected here.
   */
  protected readonly isSeen = inject(DrawnWhenSeen).isSeen;
  /**
   * Belongs to this one row and is lost when the row is destroyed.
   */
  protected readonly isExpanded = signal(false);

  toggleRowExpanded(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
