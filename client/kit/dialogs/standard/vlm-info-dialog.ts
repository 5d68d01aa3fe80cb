/*
 * Shows one message in bold below a header. Its footer has a fixed Close button that sets the
 * result to false, so there is no positive answer to wait for.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface InfoData {
  header?: string;
  message?: string;
}

@Component({
  selector: 'vlm-info-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <p>
        <b>{{ data.message }}</b>
      </p>
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Close" (onCancel)="setResult(false)" />
  `,
})
export class VlmInfoDialogComponent extends DialogBase<InfoData, boolean> {}
