import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';

export interface InfoData {
  header?: string;
  message?: string;
}

@Component({
  selector: 'vlm-info-dialog',
  imports: [VlmDialog3Body, VlmDialog3Footer, VlmDialog3Header],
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
