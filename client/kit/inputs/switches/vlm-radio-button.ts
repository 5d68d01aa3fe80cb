import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { VlmPopperService } from '../../popups/vlm-popper-service';
import { ControlErrors } from '../control/control-errors';
import { ControlWithErrors } from '../control/control-with-errors';

/** One of several values of a model. The buttons of a group are one choice for the keyboard too. */
@Component({
  selector: 'vlm-radio-button',
  imports: [ControlErrors],
  template: `
    <div class="vlm-radio-button {{ className() }}" [class.vlm-readonly]="readonly()" [class.vlm-selected]="isSelected">
      <input
        type="radio"
        class="vlm-radio"
        [id]="id()"
        [attr.name]="group() ?? name()"
        [value]="value()"
        [checked]="isSelected"
        [attr.aria-label]="ariaLabel()"
        (change)="select()"
      />
      <label class="vlm-radio-button__label" [for]="id()">
        {{ caption() }}
        <ng-content />
        <vlm-control-errors class="vlm-radio-button__content" [field]="this" />
      </label>
    </div>
  `,
  styleUrl: './vlm-radio-button.scss',
})
export class VlmRadioButton<T> extends ControlWithErrors<T> {
  readonly value = input<T>();
  readonly group = input<string>();
  /** Takes the place of `group`. Buttons whose names differ are held together by their model alone. */
  readonly name = input<string>();
  readonly caption = input<string>();
  readonly className = input('');
  /** The look only: the button can still be chosen. */
  readonly readonly = input(false, { transform: booleanAttribute });

  private readonly randomId = inject(VlmPopperService).createRandomId('g');
  protected readonly id = computed(() => `${this.group() ?? ''}${this.randomId}`);

  protected get isSelected(): boolean {
    return this.innerValue === this.value();
  }

  protected select(): void {
    this.innerValue = this.value() as T;
    this.valueChanged();
  }
}
