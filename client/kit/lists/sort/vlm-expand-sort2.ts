import { Component } from '@angular/core';
import { VlmPopper } from '../../popups/vlm-popper';
import { ExpandSortBase } from './expand-sort-base';
import type { SortChoice, SortDirection, SortOption } from './sort-option';

/** Shows the direction on its button, and turns it when an option is chosen again. */
@Component({
  selector: 'vlm-expand-sort2',
  imports: [VlmPopper],
  templateUrl: './expand-sort.html',
  styleUrl: './expand-sort.scss',
})
export class VlmExpandSort2 extends ExpandSortBase {
  override readonly popoverId = this.vlmPopperService.createRandomId('vlmExpandSort2');
  protected readonly block = 'vlm-expand-sort2';
  protected override readonly hasArrows = true;

  protected override turn(_option: SortOption, { sort }: SortChoice): SortDirection {
    return sort === 'asc' ? 'desc' : 'asc';
  }
}
