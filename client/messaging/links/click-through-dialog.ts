import type { AfterViewInit } from '@angular/core';
import { Component, viewChild } from '@angular/core';
import { VlmBackButton } from '../../core/platform/directives/vlm-back-button';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmClickThroughPanel } from './vlm-click-through-panel';

/** The links of a message on phones; opened with the message's id. */
@Component({
  selector: 'vlm-click-through-dialog',
  imports: [VlmBackButton, VlmClickThroughPanel],
  template: `
    <h2>LINK TRACKING</h2>
    <vlm-click-through-panel />
    <button type="button" [vlmBackButton]="15" (click)="cancel()">Close</button>
  `,
  styles: `
    h2 {
      padding: var(--space-4) var(--space-4) 0;
      color: var(--text-muted);
      font-size: var(--text-sm);
      letter-spacing: 0.6px;
    }

    vlm-click-through-panel {
      width: auto;
      min-height: 0;
      overflow: auto;
    }

    button {
      flex: none;
      min-height: var(--control);
      padding: var(--space-3) var(--space-4) max(var(--space-3), env(safe-area-inset-bottom));
      border: 0;
      border-top: 1px solid var(--line);
      background: none;
      color: var(--accent);
      font-weight: 700;
    }
  `,
})
export class ClickThroughDialogComponent extends DialogBase<number> implements AfterViewInit {
  static readonly modalIdentifier = 'ClickThroughDialogComponent_MODAL';
  private readonly panel = viewChild.required(VlmClickThroughPanel);

  ngAfterViewInit(): void {
    void this.panel().load(this.getData());
  }

  protected cancel(): void {
    this.answer();
  }
}
