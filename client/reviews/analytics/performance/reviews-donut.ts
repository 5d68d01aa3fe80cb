/*
 * Draws parts as a ring and keeps one of them selected by its name, whose percentage is worked out
 * here. The selection starts at the first part, follows the pointer, and returns to the first
 * whenever new parts come in. Names must therefore differ within one donut.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import type { Share } from '../../../kit/charts/vlm-shares';
import { VlmShares } from '../../../kit/charts/vlm-shares';

/** Shares of some reviews, with the figures of one part in the middle: that which the pointer was on last. */
@Component({
  selector: 'vlm-reviews-donut',
  imports: [NumberPipe, VlmShares],
  template: `
    <vlm-shares
      [class.vlm-plain]="!caption()"
      [caption]="caption()"
      [parts]="parts()"
      [whole]="whole()"
      [hovered]="selected()"
      (hoveredChange)="select($event)"
    >
      <b>{{ percent() | vlmNumber: '1.0-0' }}%</b>
      <span>{{ selected() }}</span>
    </vlm-shares>
  `,
  styles: `
    :host,
    b,
    span {
      display: grid;
    }

    b {
      font-size: var(--text-xl);
    }

    span {
      max-width: 90px;
      color: var(--text-muted);
      font-size: var(--text-xs);
    }
  `,
})
export class VlmReviewsDonut {
  readonly caption = input<string>();
  readonly parts = input.required<readonly Share[]>();
  /** The sum of the parts, unless it is given. */
  readonly whole = input<number>();

  /**
   * Writable like a signal, yet set back when the parts change, so it cannot keep the name of a
   * part that is gone. Without parts it is undefined.
   */
  protected readonly selected = linkedSignal(() => this.parts()[0]?.name);
  protected readonly percent = computed(() => {
    const whole = this.whole() ?? this.parts().reduce((sum, { value }) => sum + value, 0);
    const value = this.parts().find(({ name }) => name === this.selected())?.value ?? 0;
    // With 30 of a whole of 40 this gives 75. A whole of 0 gives 0 instead of a division by zero.
    return whole ? (100 * value) / whole : 0;
  });

  /**
   * An undefined name is ignored, so the last part stays in the middle once none is pointed at.
   */
  protected select(name: string | undefined): void {
    if (name) this.selected.set(name);
  }
}
