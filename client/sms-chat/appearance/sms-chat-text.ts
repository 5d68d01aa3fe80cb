import { Component, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';

/** A text of the widget with the count of its characters. It is committed when the field is left, or with Enter. */
@Component({
  selector: 'vlm-sms-chat-text',
  imports: [FormsModule, VlmMdInput],
  template: `
    <vlm-md-input
      editIcon
      [label]="label()"
      [smaxlength]="limit()"
      [permanentErrorSpace]="false"
      [(ngModel)]="text"
      (onBlur)="committed.emit()"
      (keydown.enter)="committed.emit()"
    />
    <small>{{ (counted() ?? text() ?? '').length }}/{{ limit() }}</small>
  `,
  styles: `
    :host {
      display: block;
    }

    small {
      display: block;
      margin-top: var(--space-1);
      color: var(--text-muted);
      font-size: var(--text-xs);
      text-align: end;
    }
  `,
})
export class SmsChatText {
  readonly label = input.required<string>();
  readonly limit = input.required<number>();
  readonly text = model.required<string>();
  /** What is counted in place of the text on show. */
  readonly counted = input<string>();
  readonly committed = output();
}
