import { Component, input, model, output } from '@angular/core';

/** So much of a pasted text tells that it has arrived. All of a long one would stop the browser for seconds. */
const SHOWN_LENGTH = 1000;

let count = 0;

/** Hands over a pasted text, however long it is. */
@Component({
  selector: 'vlm-paste-box',
  template: `
    <label [for]="id">Copy and paste</label>
    <textarea
      rows="4"
      placeholder="Paste phone numbers here"
      [id]="id"
      [readOnly]="loading()"
      [attr.aria-invalid]="isError() || null"
      [value]="shown()"
      (paste)="paste($event)"
    ></textarea>
  `,
  styles: `
    :host {
      display: block;
    }

    label {
      display: block;
      margin-block: var(--space-4) var(--space-2);
      font-weight: 700;
    }

    textarea {
      display: block;
      width: 100%;
      padding: var(--space-3);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-sm);
      background: var(--surface);
      resize: none;

      &:read-only {
        color: var(--text-muted);
      }

      &[aria-invalid] {
        border-color: var(--danger);
      }
    }
  `,
})
export class VlmPasteBox {
  /** The screen is busy with the last text, and takes no other. */
  readonly loading = input(false);
  readonly isError = input(false);
  /** The beginning of the last text, until the screen empties the box. */
  readonly shown = model('');
  readonly onPaste = output<string>();

  protected readonly id = `vlm-paste-box-${++count}`;

  protected paste(event: ClipboardEvent): void {
    event.preventDefault();
    const text = event.clipboardData?.getData('text/plain');
    if (!text || this.loading()) return;
    this.shown.set(text.slice(0, SHOWN_LENGTH));
    this.onPaste.emit(text);
  }
}
