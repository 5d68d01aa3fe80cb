import { Component, computed, input } from '@angular/core';

/** A value as the filled part of a bar; what stands between the tags is shown inside that part. */
@Component({
  selector: 'vlm-progressbar',
  template: `
    <div
      class="vlm-progressbar"
      role="progressbar"
      aria-valuemin="0"
      [attr.aria-valuemax]="max()"
      [attr.aria-valuenow]="value()"
      [attr.aria-label]="ariaLabel()"
      [class]="className()"
      [class.vlm-progressbar-animation]="animate()"
      [class.vlm-progressbar-zero]="percent() === 0"
      [style.background-color]="backgroundColor()"
    >
      <div
        class="vlm-progressbar-body"
        [class.vlm-progressbar-animation]="animate()"
        [class.vlm-progressbar-zero]="percent() === 0"
        [style.width.%]="width()"
        [style.background-color]="color()"
      >
        <ng-content />
      </div>
    </div>
  `,
  styleUrl: './vlm-progressbar.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class VlmProgressbar {
  readonly value = input(0);
  readonly max = input(100);
  readonly animate = input<boolean>();
  readonly className = input<string>();
  readonly color = input<string>();
  readonly backgroundColor = input<string>();
  readonly ariaLabel = input('Progress', { alias: 'aria-label' });

  readonly percent = computed(() => (this.max() ? (100 * this.value()) / this.max() : 0));
  protected readonly width = computed(() => Math.min(this.percent(), 100));
}
