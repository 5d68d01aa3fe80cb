/*
 * Lays out named sums in a row, with an optional heading and an optional explanation beside each
 * name. It only formats what its parent hands in and keeps no state of its own.
 */
import { Component, input } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';

/**
 * The template tracks figures by `name`, so names have to be unique within one list.
 */
export interface ReportFigure {
  name: string;
  /** Unknown until the report is there. */
  value: number | undefined;
  /**
   * Follows the number directly, without a space; a unit that needs one has to bring it along.
   */
  unit?: string;
  /** Explains the figure. */
  help?: string;
}

/** The sums of a report, side by side. */
@Component({
  selector: 'vlm-report-figures',
  imports: [NumberPipe, VlmPopperTooltip],
  template: `
    @if (caption(); as text) {
      <h2>{{ text }}</h2>
    }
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
          <dd>{{ figure.value | vlmNumber }}{{ figure.unit }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3) var(--space-6);
      margin-bottom: var(--space-3);
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    h2 {
      font-size: var(--text-md);
    }

    dl {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      gap: var(--space-3) var(--space-6);
      margin: 0;
    }

    dl > div {
      flex: 1 0 auto;
    }

    dt {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    dd {
      min-height: 1.5em;
      margin: 0;
      font-size: var(--text-lg);
      font-weight: 700;
      font-variant-numeric: tabular-nums;
    }

    @media (width <= 576px) {
      h2 {
        width: 100%;
      }

      dl > div {
        flex-basis: 40%;
      }
    }
  `,
})
export class VlmReportFigures {
  /**
   * Without a text, or with an empty one, the heading is left out.
   */
  readonly caption = input<string>();
  /**
   * The list can be handed in before the report has loaded, with undefined values: the names are
   * already in place, and the minimum height of `dd` reserves the line for the numbers.
   */
  readonly figures = input.required<readonly ReportFigure[]>();
}
