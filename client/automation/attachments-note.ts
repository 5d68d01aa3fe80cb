import { Component } from '@angular/core';
import { AppConfig } from '../core/config/app-config';

/** Stands below the composer of an answer that goes out by itself. */
@Component({
  selector: 'vlm-attachments-note',
  template: `
    <b>Attachments</b> Sending images can be tough; we do our best, but you might see a drop in quality.
    <a target="_blank" rel="noopener" [href]="helpLink">Learn more.</a>
  `,
  styles: `
    :host {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }
  `,
})
export class AttachmentsNote {
  protected readonly helpLink = `${AppConfig.zentoriaLink}/attachments`;
}
