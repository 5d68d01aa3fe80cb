import { Component, input, model } from '@angular/core';
import { VlmOneStop } from '../../../core/dom/vlm-one-stop';

export interface Choice<T> {
  value: T;
  name: string;
  /** Shown in place of the name. */
  icon?: string;
}

/** A few ways to see the same thing, side by side: `<vlm-choice-bar aria-label="View" [choices]="…" [(chosen)]="view" />` */
@Component({
  selector: 'vlm-choice-bar',
  template: `
    @for (choice of choices(); track choice.value) {
      <button
        type="button"
        [class.choice-bar__icon]="choice.icon"
        [title]="choice.icon ? choice.name : ''"
        [attr.aria-pressed]="choice.value === chosen()"
        (click)="chosen.set(choice.value)"
      >
        @if (choice.icon; as icon) {
          <i [class]="icon" aria-hidden="true"></i>
        } @else {
          {{ choice.name }}
        }
      </button>
    }
  `,
  styleUrl: './vlm-choice-bar.scss',
  host: { role: 'group' },
  hostDirectives: [VlmOneStop],
})
export class VlmChoiceBar<T> {
  readonly choices = input.required<readonly Choice<T>[]>();
  readonly chosen = model.required<T>();
}
