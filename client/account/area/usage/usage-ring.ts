/*
 * Draws the used share of the plan as a circle on a grey or coloured track, with a wider circle
 * for the excess. The circles are worked out anew whenever one of the two inputs changes. Their
 * path length is set to 100, so a fill is simply a percentage.
 */
import { Component, computed, input } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';

/**
 * A percentage from 0 to 100. Nothing used gives 0, even in a plan without texts; any use of such
 * a plan gives 100, which avoids dividing by zero.
 */
const share = (part: number, whole: number) => (part <= 0 ? 0 : whole > 0 ? Math.min((part / whole) * 100, 100) : 100);

/** How much of the texts in the plan is used, as a ring; what goes beyond them draws a second one around it. */
@Component({
  selector: 'vlm-usage-ring',
  imports: [NumberPipe],
  template: `
    <svg viewBox="12 12 76 76" aria-hidden="true">
      @for (ring of rings(); track ring.className) {
        <circle
          cx="50"
          cy="50"
          pathLength="100"
          [class]="ring.className"
          [attr.r]="ring.radius"
          [style.--fill]="ring.fill"
        />
      }
    </svg>
    <p>
      <b [class.outage]="used() > included()">{{ used() | vlmNumber }}</b>
      out of {{ included() | vlmNumber }}
    </p>
  `,
  styleUrl: './usage-ring.scss',
})
export class UsageRing {
  readonly used = input.required<number>();
  readonly included = input.required<number>();

  protected readonly rings = computed(() => {
    const [used, included] = [this.used(), this.included()];
    // The track comes first, as SVG paints later shapes over earlier ones.
    const rings = [
      { className: 'track', radius: 30, fill: 100 },
      { className: 'used', radius: 30, fill: share(used, included) },
    ];
    // With 120 of 100 used, the inner ring is full and the outer one is filled to 20. From twice
    // the plan on, the outer ring stays full, too.
    return used > included
      ? [...rings, { className: 'overage', radius: 36, fill: share(used - included, included) }]
      : rings;
  });
}
