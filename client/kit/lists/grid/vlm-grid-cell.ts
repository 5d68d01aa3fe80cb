import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import type { VlmGridColumn } from './vlm-grid-column';

/** A cell with its column's template, or else with the record's value of the column's field. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- the grid puts it on the elements that it lays out
  selector: '[vlmGridCell]',
  imports: [NgTemplateOutlet],
  template: `
    @if (column().hasViewIcon()) {
      <span class="vlm-view-icon">
        <img class="vlm-grid-icon" alt="" src="/vlm-assets/images/admin/view-button.svg" />
        <img class="vlm-grid-icon hover" alt="" src="/vlm-assets/images/admin/view-button-hover.svg" />
      </span>
    }
    @if (column().cellTemplateRef(); as template) {
      <ng-container [ngTemplateOutlet]="template" [ngTemplateOutletContext]="context()" />
    } @else {
      {{ text() }}
    }
    <ng-content />
  `,
  styleUrl: './vlm-grid-cell.scss',
})
export class VlmGridCell {
  readonly dataItem = input.required<object>();
  readonly rowIndex = input.required<number>();
  readonly column = input.required<VlmGridColumn>();
  readonly columnIndex = input.required<number>();

  protected readonly text = computed(() => (this.dataItem() as Record<string, unknown>)[this.column().field() ?? '']);
  protected readonly context = computed(() => ({
    $implicit: this.dataItem(),
    dataItem: this.dataItem(),
    column: this.column(),
    rowIndex: this.rowIndex(),
    columnIndex: this.columnIndex(),
  }));
}
