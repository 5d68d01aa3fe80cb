import { Component, inject, input } from '@angular/core';
import { VlmGridCell } from './vlm-grid-cell';
import { VlmGridService } from './vlm-grid-service';

/** Opens and closes the details of its row. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- the grid puts it on the elements that it lays out
  selector: '[vlmGridExpandCell]',
  template: `
    <button
      type="button"
      class="vlm-grid-expander"
      [attr.aria-label]="'Details ' + rowName()"
      [class.expanded]="isExpanded"
      [attr.aria-expanded]="isExpanded"
    >
      <span class="expander-line expander-hor"></span>
      <span class="expander-line expander-ver"></span>
    </button>
  `,
  styleUrl: './vlm-grid-expand-cell.scss',
  host: { '(click)': 'vlmGridService.toggleRow(rowIndex())' },
})
export class VlmGridExpandCell extends VlmGridCell {
  readonly rowName = input('');
  protected readonly vlmGridService = inject(VlmGridService);

  get isExpanded(): boolean {
    return this.vlmGridService.isRowExpanded(this.rowIndex());
  }
}
