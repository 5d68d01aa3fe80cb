/*
 * Wraps the link panel in a dialog: once the view exists, it hands the panel the message id that
 * the dialog was opened with.
 */
import type { AfterViewInit } from '@angular/core';
import { Component, viewChild } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmClickThroughPanel } from './vlm-click-through-panel';

/** The links of a message on phones; opened with the message's id. */
@Component({
  selector: 'vlm-click-through-dialog',
  imports: [VlmClickThroughPanel, dialogParts],
  template: `
    <vlm-dialog3-header header="LINK TRACKING" />
    <vlm-dialog3-body><vlm-click-through-panel /></vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Close" />
  `,
  styles: `
    vlm-click-through-panel {
      width: auto;
      padding: 0;
    }
  `,
})
export class ClickThroughDialogComponent extends DialogBase<number> implements AfterViewInit {
  private readonly panel = viewChild.required(VlmClickThroughPanel);

  /**
   * The required view child can be read only from here on; in the constructor it would throw. The
   * promise can be dropped because load() catches a failed request itself.
   */
  ngAfterViewInit(): void {
    void this.panel().load(this.getData());
  }
}
