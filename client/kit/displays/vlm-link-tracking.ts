import { Component, input } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../core/text/pipes/plural-pipe';

export interface TrackedLink {
  url: string;
  clicks: number;
  /** Of those who followed it, each once. */
  uniqueClicks: number;
  /** In percent. */
  clickRate: number;
}

/** How often the links of a message to many were followed. */
@Component({
  selector: 'vlm-link-tracking',
  imports: [NumberPipe, PluralPipe],
  template: `
    @for (link of links(); track $index) {
      <section>
        <h3>{{ $index + 1 }}. ORIGINAL LINK</h3>
        @if (isWebAddress(link.url)) {
          <a target="_blank" rel="noopener noreferrer" [href]="link.url">{{ link.url }}</a>
        } @else {
          {{ link.url }}
        }
        <dl>
          <div>
            <dt>{{ link.clicks | vlmPlural: 'Total Click' }}</dt>
            <dd>{{ link.clicks | vlmNumber }}</dd>
          </div>
          <div>
            <dt>{{ link.uniqueClicks | vlmPlural: 'Unique Click' }}</dt>
            <dd>{{ link.uniqueClicks | vlmNumber }}</dd>
          </div>
          <div>
            <dt>Click Rate*</dt>
            <dd>{{ link.clickRate | vlmNumber: '1.0-0' }}%</dd>
          </div>
        </dl>
        <p>*based on {{ delivered() | vlmNumber }} delivered {{ delivered() | vlmPlural: 'message' }}</p>
      </section>
    } @empty {
      There are no links in this message.
    }
  `,
  styles: `
    section + section {
      margin-top: var(--space-4);
      padding-top: var(--space-4);
      border-top: 1px solid var(--line);
    }

    h3,
    dt,
    p {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    a {
      color: var(--accent);
      overflow-wrap: anywhere;
    }

    dl {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3) var(--space-6);
      margin: var(--space-3) 0;
    }

    dl > div {
      display: flex;
      flex-direction: column-reverse;
    }

    dd {
      margin: 0;
      font-size: var(--text-lg);
      font-weight: 700;
      font-variant-numeric: tabular-nums;
    }

    p {
      margin: 0;
    }
  `,
})
export class VlmLinkTracking {
  readonly links = input.required<readonly TrackedLink[]>();
  /** Messages that have arrived. */
  readonly delivered = input.required<number>();

  protected isWebAddress(url: string): boolean {
    return /^https?:\/\//i.test(url);
  }
}
