import { Component, input, output } from '@angular/core';

/** Leads back to the top of a scrolled list, and tells when something has come there. */
@Component({
  selector: 'vlm-to-top',
  template: `
    <button type="button" [class.vlm-new]="isNew()" (click)="topNavigaton.emit()">
      <i class="fas fa-arrow-up"></i> {{ isNew() ? 'New message' : 'Back to top' }}
    </button>
  `,
  styleUrl: './to-top.scss',
})
export class ToTopComponent {
  readonly isNew = input(false);
  readonly topNavigaton = output();
}
