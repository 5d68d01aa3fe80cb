import { Component, computed, input, signal } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmDonut } from '../../kit/charts/vlm-donut';
import { share } from './share';

export interface CampaignShare {
  name: string;
  value: number;
  color: string;
}

/** One question about a campaign, answered by shares of its recipients. */
@Component({
  selector: 'vlm-p2p-campaign-donut',
  imports: [NumberPipe, VlmDonut],
  template: `
    <h3>{{ caption() }}</h3>
    <vlm-donut [series]="series()" [(hovered)]="hovered">
      <b>{{ middle() | vlmNumber: '1.0-0' }}%</b>
    </vlm-donut>
    <ul>
      @for (part of parts(); track part.name) {
        <li
          [class.hovered]="hovered() === part.name"
          (mouseenter)="hovered.set(part.name)"
          (mouseleave)="hovered.set(undefined)"
        >
          <i [style.background]="part.color"></i> {{ part.name }}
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

    h3 {
      font-size: var(--text-md);
    }

    vlm-donut b {
      font-size: var(--text-xl);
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

    i {
      flex: none;
      width: 10px;
      height: 10px;
      border-radius: 50%;
    }
  `,
})
export class CampaignDonut {
  readonly caption = input.required<string>();
  readonly parts = input.required<readonly CampaignShare[]>();
  readonly whole = input.required<number>();
  /** What stands in the middle; the first part, if it is none. */
  readonly counted = input<number>();

  protected readonly hovered = signal<string | undefined>(undefined);
  protected readonly middle = computed(() => share(this.counted() ?? this.parts()[0].value, this.whole()));
  protected readonly series = computed(() =>
    this.parts().map(({ name, value, color }) => ({ fill: share(value, this.whole()), color, class: name })),
  );
}
