import { Directive, input } from '@angular/core';
import { VlmTextUsDialog } from './vlm-text-us-dialog';

/** As `vlmTextUsDialog`, for controls that can be disabled. */
@Directive({ selector: '[vlmSupportComposeMessageDialog]' })
export class VlmSupportComposeMessageDialog extends VlmTextUsDialog {
  readonly disabled = input(false);

  override open(): void {
    if (!this.disabled()) super.open();
  }
}
