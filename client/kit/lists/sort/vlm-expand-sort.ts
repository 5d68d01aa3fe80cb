import { Component } from '@angular/core';
import { VlmPopper } from '../../popups/vlm-popper';
import { ExpandSortBase } from './expand-sort-base';
import type { SortOption } from './sort-option';

/** Sorts by an option in the direction that the option brings with it. */
@Component({
  selector: 'vlm-expand-sort',
  imports: [VlmPopper],
  templateUrl: './expand-sort.html',
  styleUrl: './expand-sort.scss',
})
export class VlmExpandSort extends ExpandSortBase {
  override readonly popoverId = this.vlmPopperService.createRandomId('vlmExpandSort');
  protected readonly block = 'vlm-expand-sort';

  protected override turn(option: SortOption): SortOption['sort'] {
    return option.sort;
  }

  /** Two options may sort by one field, in either direction. */
  protected override isChosen(option: SortOption): boolean {
    return super.isChosen(option) && this.chosen()?.sort === option.sort;
  }
}
