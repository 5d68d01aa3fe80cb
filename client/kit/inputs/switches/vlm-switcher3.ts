import { booleanAttribute, Component, input } from '@angular/core';
import { StillSwitch } from './still-switch';

/** The switch of the settings pages. */
@Component({
  selector: 'vlm-switcher3',
  template: `
    <label class="vlm-switcher3" [class.transition]="!suppressTransition()" [class.disabled]="disabled()">
      <input
        #box
        type="checkbox"
        role="switch"
        [checked]="displayValue"
        [disabled]="disabled()"
        [attr.aria-label]="ariaLabel()"
        (change)="flip(box.checked)"
      />
      <div class="slider">
        <i class="icon left fas fa-check" aria-hidden="true"></i>
        <i class="icon right fas fa-xmark" aria-hidden="true"></i>
        <div class="marker"></div>
      </div>
      @if (caption(); as text) {
        <span class="caption">{{ text }}</span>
      }
    </label>
  `,
  styleUrl: './vlm-switcher3.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class VlmSwitcher3 extends StillSwitch {
  readonly caption = input<string>();
  /** What screen readers call a switch whose caption is missing or only tells its state. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  /** The switch is on while the value is false. */
  readonly invert = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });

  get displayValue(): boolean {
    return this.invert() ? !this.innerValue : this.innerValue;
  }

  override valueChanged(value?: boolean): void {
    if (!this.disabled()) super.valueChanged(value);
  }

  protected flip(isOn: boolean): void {
    this.innerValue = this.invert() ? !isOn : isOn;
    this.valueChanged();
  }
}
