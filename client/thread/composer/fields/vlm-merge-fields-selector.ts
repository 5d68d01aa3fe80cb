import { Component, output } from '@angular/core';

/** The fields that can be put into a message. */
@Component({ selector: 'vlm-merge-fields-selector', template: '' })
export class VlmMergeFieldsSelector {
  /** Before a field is put in. */
  readonly onSelect = output();
}
