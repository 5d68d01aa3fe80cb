import { Component, input, output } from '@angular/core';

/** Above a record that has taken the place of the list in a tab: its name, and the way back. */
@Component({
  selector: 'vlm-admin-record-head',
  template: `
    <button type="button" class="vlm-link" (click)="onClose.emit()">
      <i class="far fa-arrow-left" aria-hidden="true"></i>{{ backText() }}
    </button>
    <h2>{{ name() }}</h2>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
      justify-items: start;
    }

    h2 {
      min-width: 0;
      color: var(--text);
      font-size: var(--text-lg);
      letter-spacing: normal;
      text-transform: none;
      overflow-wrap: anywhere;
    }
  `,
})
export class VlmAdminRecordHead {
  readonly backText = input.required<string>();
  readonly name = input.required<string>();
  readonly onClose = output();
}
