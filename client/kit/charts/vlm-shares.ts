import { Component, computed, input, model } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmDonut } from './vlm-donut';

export interface Share {
  name: string;
  value: number;
  color: string;
  /** In place of the dot before its name. */
  icon?: string;
}

/** The parts of a whole as a donut over their names. What the middle of the donut says stands between the tags. */
@Component({
  selector: 'vlm-shares',
  imports: [NumberPipe, VlmDonut],
  template: `
    @if (caption(); as text) {
      <h2>{{ text }}</h2>
    }
    <vlm-donut [series]="series()" [(hovered)]="hovered"><ng-content /></vlm-donut>
    <ul>
      @for (part of parts(); track part.name) {
        <li
          [class.hovered]="hovered() === part.name"
          (mouseenter)="hovered.set(part.name)"
          (mouseleave)="hovered.set(undefined)"
        >
          @if (part.icon) {
            <i class="{{ part.icon }}" aria-hidden="true" [style.color]="part.color"></i>
          } @else {
            <i class="dot" [style.background]="part.color"></i>
          }
          {{ part.name }}
          <b>{{ part.value | vlmNumber }}</b>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      align-content: start;
      justify-items: center;
      padding: var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    /* In a frame that is there already. */
    :host(.vlm-plain) {
      padding: 0;
      border: 0;
    }

    h2 {
      font-size: var(--text-md);
    }

    ul {
      display: grid;
      width: 100%;
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      padding: var(--space-1) var(--space-2);
      border-radius: var(--radius-sm);

      b {
        margin-inline-start: auto;
        font-variant-numeric: tabular-nums;
      }
    }

    .hovered {
      background: var(--surface-hover);
    }

    .dot {
      flex: none;
      width: 10px;
      height: 10px;
      border-radius: 50%;
    }
  `,
})
export class VlmShares {
  readonly caption = input<string>();
  readonly parts = input.required<readonly Share[]>();
  /** The sum of the parts, unless it is given. */
  readonly whole = input<number>();
  /** The name of the part under the pointer. */
  readonly hovered = model<string>();

  protected readonly series = computed(() => {
    const whole = this.whole() ?? this.parts().reduce((sum, { value }) => sum + value, 0);
    return this.parts().map(({ name, value, color }) => ({
      fill: whole ? (100 * value) / whole : 0,
      color,
      class: name,
    }));
  });
}
