import { Component, computed, input, model } from '@angular/core';

export interface DonutSeries {
  /** In percent of the ring. */
  fill: number;
  color: string;
  /** By this the arc and its entry in a legend know each other. */
  class: string;
}

/** Shares of a whole as a ring, one arc after the other. What else is to be said stands in its middle. */
@Component({
  selector: 'vlm-donut',
  template: `
    <svg viewBox="10 10 80 80" aria-hidden="true">
      <circle class="background" cx="50" cy="50" r="30" />
      @for (arc of arcs(); track arc.class) {
        <circle
          cx="50"
          cy="50"
          r="30"
          pathLength="100"
          [class.hovered]="hovered() === arc.class"
          [style.stroke]="arc.color"
          [style.--fill]="arc.fill"
          [style.rotate]="arc.start * 3.6 + 'deg'"
          (mouseenter)="hovered.set(arc.class)"
          (mouseleave)="hovered.set(undefined)"
        />
      }
    </svg>
    <div><ng-content /></div>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      flex: none;
      place-items: center;
      width: 160px;
      height: 160px;
    }

    svg {
      position: absolute;
      inset: 0;
      rotate: -90deg;
    }

    circle {
      transform-origin: 50px 50px;
      fill: none;
      stroke-width: 7;
      stroke-dasharray: var(--fill) 100;
      transition: stroke-width var(--fast);
      animation: grow 1s var(--ease);
    }

    .background {
      stroke: var(--color-gray-02);
      stroke-dasharray: none;
      animation: none;
    }

    .hovered {
      stroke-width: 9;
    }

    @keyframes grow {
      from {
        stroke-dasharray: 0 100;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      circle {
        animation: none;
      }
    }

    div {
      position: relative;
      text-align: center;
    }
  `,
})
export class VlmDonut {
  readonly series = input.required<readonly DonutSeries[]>();
  /** The class of the arc that the pointer is on, or its entry. */
  readonly hovered = model<string>();

  protected readonly arcs = computed(() => {
    let start = 0;
    return this.series()
      .filter(({ fill }) => fill > 0)
      .map((series) => {
        const arc = { ...series, start };
        start += series.fill;
        return arc;
      });
  });
}
