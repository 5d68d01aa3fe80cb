import { Component, output } from '@angular/core';

/** Where a link for a message is typed. */
@Component({ selector: 'vlm-links-field-selector', template: '' })
export class VlmLinksFieldSelector {
  /** Before the link is put in. */
  readonly onSelect = output();
  readonly onClose = output();
}
