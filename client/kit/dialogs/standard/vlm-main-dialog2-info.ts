import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface MainDialog2InfoData {
  header?: string;
  /** Markup; outside texts in it go through `escapeMarkup`. */
  content?: string;
  closeButtonText?: string;
}

@Component({
  selector: 'vlm-main-dialog2-info',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body><p [innerHTML]="data.content"></p></vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="data.closeButtonText" />
  `,
})
export class VlmMainDialog2InfoComponent extends DialogBase<MainDialog2InfoData, never> {
  /** It tells what has been done, which may have led to another page. */
  override outlivesPage = true;
}
