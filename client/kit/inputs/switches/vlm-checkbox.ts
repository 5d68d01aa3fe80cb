import { booleanAttribute, Component, input } from '@angular/core';
import { ValueAccessorBase } from '../control/value-accessor-base';

@Component({
  selector: 'vlm-checkbox',
  template: `
    <div
      class="vlm-checkbox {{ className() }}"
      role="checkbox"
      [class.vlm-checked]="innerValue"
      [class.vlm-disabled]="disabled()"
      [class.vlm-checkbox-error]="isError()"
      [attr.tabindex]="disabled() ? null : 0"
      [attr.aria-label]="ariaLabel()"
      [attr.aria-checked]="!!innerValue"
      [attr.aria-disabled]="disabled() || null"
      [attr.aria-invalid]="isError() || null"
      (click)="toggle()"
      (keydown.space)="toggle(); $event.preventDefault()"
    >
      <span class="vlm-checkbox__box">
        @if (innerValue) {
          <i class="fas fa-check" aria-hidden="true"></i>
        }
      </span>
      @if (caption(); as text) {
        <span [class.vlm-error-caption]="isError()">{{ text }}</span>
      }
    </div>
  `,
  styleUrl: './vlm-checkbox.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class VlmCheckbox extends ValueAccessorBase<boolean> {
  readonly caption = input<string>();
  /** What screen readers call a box without a caption. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly className = input('');
  readonly isError = input(false, { transform: booleanAttribute });

  toggle(): void {
    if (this.disabled()) return;
    this.innerValue = !this.innerValue;
    this.valueChanged();
  }
}
