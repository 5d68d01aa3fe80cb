import { booleanAttribute, Component, input } from '@angular/core';
import { NumberPipe } from '../../../../core/text/pipes/number-pipe';

/** A figure that rose or fell. */
@Component({
  selector: 'vlm-arrow-value',
  imports: [NumberPipe],
  template: `
    <div class="vlm-arrow-value" [class.positive]="isPositive()" [class.negative]="!isPositive()">
      @if (isPositive()) {
        <i class="arrow__icon positive fas fa-arrow-up" role="img" aria-label="Up"></i>
      } @else {
        <i class="arrow__icon negative fas fa-arrow-down" role="img" aria-label="Down"></i>
      }
      <span class="arrow__value">{{ value() | vlmNumber: precision() }}{{ unit() }}</span>
    </div>
  `,
  styles: `
    .vlm-arrow-value {
      display: inline-flex;
      align-items: center;
      gap: var(--space-1);
      font-variant-numeric: tabular-nums;
      font-weight: 700;

      &.positive {
        color: var(--success);
      }

      &.negative {
        color: var(--danger);
      }
    }

    .arrow__icon {
      font-size: var(--text-xs);
    }
  `,
})
export class VlmArrowValue {
  readonly value = input<number>();
  readonly precision = input('1.0-0');
  readonly unit = input('');
  readonly isPositive = input(false, { transform: booleanAttribute });
}
