/*
 * Joins a select-all box to a RowSelection. The box only shows isAll and isPartial; its toggle
 * calls selectAll, and the changed selection flows back through the signals. The bar keeps no
 * state of its own.
 */
import { Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { RowSelection } from './row-selection';
import { VlmSelectAll } from './vlm-select-all';

/** The upper end of a table whose rows can be selected, with what can be done to those that are. */
@Component({
  selector: 'vlm-selection-bar',
  imports: [FormsModule, NumberPipe, VlmSelectAll],
  template: `
    @let selected = selection();
    <vlm-select-all
      [isPartial]="selected.isPartial()"
      [showDropdown]="false"
      [caption]="selected.rows().length ? undefined : 'Select all'"
      [ngModel]="selected.isAll()"
      (onToggle)="selected.selectAll($event)"
    />
    @if (selected.rows().length; as count) {
      <b role="status">{{ count | vlmNumber }}<span>&nbsp;selected</span></b>
      <ng-content />
      <button type="button" class="vlm-selection__clear" (click)="selected.selectAll(false)">Clear</button>
    }
  `,
  styleUrl: './vlm-selection-bar.scss',
  host: { '[class.vlm-selection--active]': 'selection().rows().length > 0' },
})
export class VlmSelectionBar {
  /**
   * With no rows selected the box has a caption, and the count, the projected actions and "Clear"
   * are absent. The row type is unknown because the bar only counts rows.
   */
  readonly selection = input.required<RowSelection<unknown>>();
}
