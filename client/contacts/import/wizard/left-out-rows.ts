/*
 * Shows one line in the danger colour for each reason that rows were left out, with their number,
 * and nothing at all for an empty list.
 */
import { Component, input } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../../core/text/pipes/plural-pipe';
import type { LeftOutRowsDto } from '../api/contacts-import-dto';

/** Says which rows of an upload are not imported, and why. */
@Component({
  selector: 'vlm-left-out-rows',
  imports: [NumberPipe, PluralPipe],
  template: `
    @for (rows of leftOut(); track rows.reason) {
      <p>{{ rows.count | vlmNumber }} {{ rows.count | vlmPlural: 'row' }} left out: {{ rows.reason }}</p>
    }
  `,
  styles: `
    p {
      color: var(--danger);
    }
  `,
})
export class LeftOutRows {
  /**
   * The reason is the track key, so each should occur once in the list.
   */
  readonly leftOut = input.required<readonly LeftOutRowsDto[]>();
}
