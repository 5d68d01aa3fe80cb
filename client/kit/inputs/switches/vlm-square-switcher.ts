import { booleanAttribute, ChangeDetectorRef, Component, inject, input } from '@angular/core';
import { BeforeChangeValueAccessor } from '../control/before-change-value-accessor';

/** The staff portal's switch, whose changes a dialog may first have confirmed. */
@Component({
  selector: 'vlm-square-switcher',
  template: `
    <label class="vlm-square-switcher" [class.vlm-square-switcher--disabled]="disabled()">
      <span class="caption">{{ caption() }}</span>
      <input
        #box
        type="checkbox"
        role="switch"
        [checked]="newValue"
        [disabled]="disabled()"
        (change)="flip(box.checked)"
      />
      <div class="slider"><div class="wrapper"></div></div>
    </label>
  `,
  styleUrl: './vlm-square-switcher.scss',
})
export class VlmSquareSwitcher extends BeforeChangeValueAccessor<boolean> {
  readonly caption = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });

  private readonly changeDetector = inject(ChangeDetectorRef);

  protected flip(isOn: boolean): void {
    this.newValue = isOn;
    // The browser has moved the switch already. Were this not drawn now, a refusal at once would look like no change.
    this.changeDetector.detectChanges();
    this.valueChanged(isOn);
  }
}
