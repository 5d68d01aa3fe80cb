/*
 * Supplies the turn() that ExpandSortBase.select() calls for an option already chosen, and an
 * image that follows the chosen direction.
 */
import { Component } from '@angular/core';
import { VlmPopper } from '../../popups/vlm-popper';
import { ExpandSortBase } from './expand-sort-base';
import type { SortChoice, SortDirection, SortOption } from './sort-option';

const IMAGES = '/vlm-assets/images/admin/mobile-sort-arrows';

/** For the grids of the staff portal: choosing an option again goes from ascending to descending to unsorted. */
@Component({
  selector: 'vlm-expand-sort-black',
  imports: [VlmPopper],
  templateUrl: './expand-sort.html',
  styleUrl: './expand-sort.scss',
})
export class VlmExpandSortBlack extends ExpandSortBase {
  override readonly popoverId = this.vlmPopperService.createRandomId('vlmExpandSortBlack');
  protected readonly block = 'vlm-expand-sort-black';

  protected override get image(): string {
    const { sort } = this.chosen() ?? {};
    // "asc" ends in "-up.svg"; without a direction the plain ".svg" remains.
    return `${IMAGES}${sort ? { asc: '-up', desc: '-down' }[sort] : ''}.svg`;
  }

  /**
   * Goes by the chosen copy, not the option, so a "desc" that came in through `selected` leads to
   * undefined whatever the option says.
   */
  protected override turn(_option: SortOption, { sort }: SortChoice): SortDirection | undefined {
    if (sort === 'asc') return 'desc';
    return sort === 'desc' ? undefined : 'asc';
  }
}
