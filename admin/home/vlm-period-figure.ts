/*
 * Draws one figure from a record it is handed: the value, the change in percent and the value
 * before, or else a retry when loading has failed. The spinner depends on the loading state alone,
 * so it can appear over a figure that is already there.
 */
import { Component, input } from '@angular/core';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import type { LoadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import type { AdminPeriodValue } from '../core/admin-records';

/** A figure with its change since the period before. */
@Component({
  selector: 'vlm-period-figure',
  imports: [NumberPipe, VlmContentSpinner, VlmLoadFailed],
  template: `
    <h2>{{ name() }}</h2>
    @if (record().value(); as figure) {
      @let change = figure.diffP;
      <b>{{ figure.value | vlmNumber: '1.0-0' }}</b>
      <p>
        <span [class.pos]="change > 0" [class.neg]="change < 0">
          {{ change > 0 ? '+' : '' }}{{ change | vlmNumber: '1.1-1' }}%
        </span>
        from {{ figure.previousValue | vlmNumber: '1.0-0' }} {{ before() }}
      </p>
    } @else if (record().hasFailed()) {
      <vlm-load-failed (onRetry)="record().reload()">This figure could not be loaded.</vlm-load-failed>
    }
    <vlm-content-spinner local [show]="record().isLoading()" />
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      gap: var(--space-1);
      align-content: start;
      min-height: 116px;
      font-variant-numeric: tabular-nums;
    }

    h2,
    p {
      color: var(--text-muted);
      font-size: var(--text-sm);
      font-weight: 400;
      letter-spacing: normal;
      text-transform: none;
    }
  `,
})
export class VlmPeriodFigure {
  /**
   * The heading, which is shown in every state, even before there is a value.
   */
  readonly name = input.required<string>();
  /** When the former value was counted. */
  readonly before = input.required<string>();
  /**
   * The whole record is passed, as the retry needs its reload(). The template tests the loaded
   * object and not the number in it, so a figure of 0 is still shown. The change is already in
   * percent: 23.4 is written as +23.4%, a negative one brings its own minus sign, and 0 gets
   * neither sign nor colour class.
   */
  readonly record = input.required<LoadedRecord<AdminPeriodValue, unknown>>();
}
