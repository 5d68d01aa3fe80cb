/*
 * Draws three nested wedges with one common tip, each with its text inside and its category beside
 * it. The inputs feed the stages, and the stages feed both the drawing and the label for screen
 * readers, so the two cannot differ. Sizes are fixed: the numbers change the words, not the
 * shapes. The stages must stay in order from largest to smallest, since each wedge reaches down to
 * the tip and is painted over the one before.
 */
import { Component, computed, input } from '@angular/core';

interface FunnelStage {
  category: string;
  text: string;
  color: string;
  textColor: string;
}

/** Cut from a circle around the funnel's lower end. */
const center = { x: 150, y: 300 };
/**
 * Half the opening of the funnel, 32 degrees to each side of the vertical, in radians as Math.sin
 * and Math.cos expect.
 */
const halfAngle = (32 * Math.PI) / 180;

/** How many requests are left from stage to stage. */
@Component({
  selector: 'vlm-conversion-funnel',
  template: `
    <svg viewBox="0 0 520 300" role="img" [attr.aria-label]="name()">
      @for (stage of drawn(); track stage.category) {
        <path class="funnel-path" [attr.d]="stage.path" [style.fill]="stage.color" />
        <text class="funnel-text" font-size="22" [attr.x]="stage.x" [attr.y]="stage.y" [style.fill]="stage.textColor">
          {{ stage.text }}
        </text>
        <path class="funnel-label-path" [attr.d]="stage.line" [style.stroke]="stage.color" />
        <text class="funnel-label" font-size="16" [attr.x]="stage.labelX" [attr.y]="stage.labelY">
          {{ stage.category }}
        </text>
      }
    </svg>
  `,
  styles: `
    :host {
      display: block;
      max-width: 520px;
    }

    svg {
      width: 100%;
      overflow: visible;
    }

    .funnel-text {
      font-weight: 700;
    }

    .funnel-label {
      fill: var(--text);
    }

    /* Drawn smaller, its words must stay readable. */
    @media (width <= 576px) {
      .funnel-label {
        font-size: 22px;
      }
    }
  `,
})
export class VlmConversionFunnel {
  readonly requestsSent = input.required<number>();
  /** As the service reckons it. */
  readonly clickRate = input.required<number | null>();
  readonly completedReviews = input.required<number>();

  private readonly stages = computed<FunnelStage[]>(() => [
    {
      category: 'Requests Sent',
      text: String(this.requestsSent()),
      color: 'var(--color-teal-07)',
      textColor: 'var(--color-white)',
    },
    {
      category: 'Click Rate',
      text: `${this.clickRate() ?? ''}%`,
      color: 'var(--color-teal-05)',
      textColor: 'var(--color-gray-09)',
    },
    {
      category: 'Completed Reviews',
      text: String(this.completedReviews()),
      color: 'var(--color-teal-04)',
      textColor: 'var(--color-gray-09)',
    },
  ]);
  protected readonly name = computed(() =>
    this.stages()
      .map(({ category, text }) => `${category}: ${text}`)
      .join(', '),
  );
  protected readonly drawn = computed(() =>
    this.stages().map((stage, i) => {
      // The radii are 300, 210 and 120, which leaves a band of 90 visible above the next wedge.
      const radius = 300 - 90 * i;
      // The corners of the wedge, measured from the vertical. SVG counts y downwards, hence the
      // minus. For the first stage they lie near x -9 and 309, so the left one needs the visible
      // overflow.
      const [left, right] = [-halfAngle, halfAngle].map(
        (angle) => `${center.x + radius * Math.sin(angle)} ${center.y - radius * Math.cos(angle)}`,
      );
      // Labels move 55 to the left and 90 down per stage, along the narrowing edge: 330/80,
      // 275/170, 220/260.
      const [labelX, labelY] = [330 - 55 * i, 90 * i + 80];
      // The arc runs from right to left with sweep 0, which makes it bulge upwards. Text is
      // centred by a guess of 12 units a character: "128" starts at 150 - 18 = 132.
      return {
        ...stage,
        path: `M ${right} A 300 300 0 0 0 ${left} L ${center.x} ${center.y} Z`,
        x: center.x - (12 * stage.text.length) / 2,
        y: 90 * i + 70,
        line: `M ${labelX - 40} ${labelY - 5} H ${labelX - 15}`,
        labelX,
        labelY,
      };
    }),
  );
}
