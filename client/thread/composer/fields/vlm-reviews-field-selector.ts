import { Component, output } from '@angular/core';

/** The review campaigns that a message can ask for. */
@Component({ selector: 'vlm-reviews-field-selector', template: '' })
export class VlmReviewsFieldSelector {
  /** Before a request is put in. */
  readonly onSelect = output();
  /** The user leaves for the campaigns. */
  readonly onClose = output();
}
