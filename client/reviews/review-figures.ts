/*
 * Shows labelled figures that the caller has already put into words. The component calculates
 * nothing: it goes through the given list and adds an info icon, sentiment faces or a line on the
 * change since the last period where a figure carries them. These parts are chosen by truthiness,
 * so a change of 0, null or undefined gets no line.
 */
import { Component, input } from '@angular/core';
import { NumberPipe } from '../core/text/pipes/number-pipe';
import { VlmPopperTooltip } from '../kit/popups/vlm-popper-tooltip';
import type { SentimentClass } from './review-sentiments';
import type { ValueWithLastPeriod } from './analytics/analytics-records';
import { VlmSentimentFaces } from './sentiment-faces';

/**
 * The arrow and the words more or less follow changeIsPositive, not the sign of the number. A
 * change of 12 with changeIsPositive false gets a down arrow and reads as 12% less.
 */
export interface ReviewFigure {
  /**
   * Also the key by which the list is tracked, so it must be unique among figures shown together.
   */
  name: string;
  /** As it is to be read. */
  text: string;
  /** Of a period, with how it differs from the period before. */
  value?: ValueWithLastPeriod;
  /**
   * The class 'empty' is itself a truthy string and still brings up the faces element; leave the
   * field out to have none.
   */
  sentiment?: SentimentClass;
  /** Explains the figure. */
  help?: string;
}

/** Figures side by side. */
@Component({
  selector: 'vlm-review-figures',
  imports: [NumberPipe, VlmPopperTooltip, VlmSentimentFaces],
  template: `
    <dl>
      @for (figure of figures(); track figure.name) {
        <div>
          <dt>
            {{ figure.name }}
            @if (figure.help; as help) {
              <i
                class="fal fa-circle-info"
                role="img"
                tabindex="0"
                [attachToParent]="false"
                [attr.aria-label]="help"
                [vlmPopperTooltip]="help"
              ></i>
            }
          </dt>
          <dd>
            {{ figure.text }}
            @if (figure.sentiment; as sentiment) {
              <vlm-sentiment-faces [sentiment]="sentiment" />
            }
          </dd>
          @if (figure.value?.changeFromLastPeriod; as change) {
            <dd class="change">
              <i
                class="fas"
                aria-hidden="true"
                [class]="figure.value?.changeIsPositive ? 'fa-arrow-up' : 'fa-arrow-down'"
              ></i>
              {{ change | vlmNumber }}% {{ figure.value?.changeIsPositive ? 'more' : 'less' }} than in the period before
            </dd>
          }
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(160px, 1fr));
      gap: var(--space-4);
      margin: 0;
    }

    div {
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    dt,
    .change {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    dd {
      margin: 0;

      &:not(.change) {
        font-size: var(--text-xl);
        font-weight: 700;
        font-variant-numeric: tabular-nums;
      }
    }

    @media (width <= 576px) {
      dl {
        grid-template-columns: 1fr 1fr;
        gap: var(--space-2);
      }
    }
  `,
})
export class VlmReviewFigures {
  readonly figures = input.required<readonly ReviewFigure[]>();
}
