/*
 * Draws one button per signature and emits the record behind the clicked one through `choice`. It
 * keeps no selection of its own: the pressed row follows `selectedId`, so the parent has to feed
 * the choice back for the highlight to move.
 */
import { Component, input, output } from '@angular/core';
import type { AutoSignature } from '../../business/lookups/lookup-records';

/** Signatures to choose from, each with its length. An id of 0 stands for none. */
@Component({
  selector: 'vlm-signature-list',
  template: `
    @for (item of signatures(); track item.id) {
      <button
        type="button"
        class="vlm-menu-item"
        [class.vlm-none]="!item.id"
        [attr.aria-pressed]="item.id === selectedId()"
        (click)="choice.emit(item)"
      >
        <span class="vlm-signature">{{ item.signature }}</span>&ngsp;
        <span class="vlm-length">{{ item.id ? item.signature.length : 0 }} char</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .vlm-signature {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    .vlm-length {
      color: var(--text-muted);
      font-size: var(--text-sm);
      font-variant-numeric: tabular-nums;
    }

    .vlm-none {
      color: var(--text-muted);
    }

    [aria-pressed='true'] {
      background: var(--surface-selected);
      color: var(--accent);
      font-weight: 700;
    }
  `,
})
export class SignatureList {
  /**
   * The ids must differ, as the rows are tracked by them.
   */
  readonly signatures = input.required<readonly AutoSignature[]>();
  /**
   * While it is undefined, no row is pressed, not even the one with id 0.
   */
  readonly selectedId = input<number>();
  /**
   * Emits the whole record, the one with id 0 included; the parent turns that into no signature.
   */
  readonly choice = output<AutoSignature>();
}
