/*
 * Turns the raw text into markup by a chain of pipes: links first, then merge fields, then review
 * fields. The last two are asynchronous, so each is followed by its own async pipe, and the result
 * is empty at first. Until there is markup, the raw text stands in its place.
 */
import { AsyncPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { VlmLinksFieldsPipe } from '../fields/pipes/vlm-links-fields-pipe';
import { VlmMergeFieldsPipe } from '../fields/pipes/vlm-merge-fields-pipe';
import { VlmReviewFieldsPipe } from '../fields/pipes/vlm-review-fields-pipe';

/** A message as it was written, its fields and links as chips. */
@Component({
  selector: 'vlm-message-with-fields',
  imports: [AsyncPipe, VlmLinksFieldsPipe, VlmMergeFieldsPipe, VlmReviewFieldsPipe],
  template: `
    @let markup =
      text()
        | vlmLinksFields: false
        | vlmMergeFields: locationId() : false
        | async
        | vlmReviewFields: locationId()
        | async;
    @if (markup) {
      <span [innerHTML]="markup"></span>
    } @else {
      <!-- The names of the fields may take a moment. -->
      {{ text() }}
    }
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
})
export class MessageWithFields {
  /**
   * Line breaks in it are kept by the host's pre-line style, both as raw text and as markup.
   */
  readonly text = input.required<string>();
  /** The dashboard that the fields belong to. */
  readonly locationId = input.required<LocationId>();
}
