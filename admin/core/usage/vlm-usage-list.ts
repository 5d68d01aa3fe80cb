import { Component, computed, input } from '@angular/core';
import type { PagedList } from '@client/kit/lists/paged-list';
import { VlmAdminList } from '../list/vlm-admin-list';
import type { UsageLine, UsageNames } from './usage-line';
import { usageFigures, VlmUsageGrid } from './vlm-usage-grid';

/** Usage lines with their order and pages: see `usageList`. */
@Component({
  selector: 'vlm-usage-list',
  imports: [VlmAdminList, VlmUsageGrid],
  template: `
    <vlm-admin-list [emptyText]="emptyText()" [list]="list()" [sortItems]="sortItems()">
      <vlm-usage-grid
        [names]="names()"
        [lines]="list().rows()"
        [state]="list().query()"
        (gridStateChanged)="list().ask($event)"
      />
    </vlm-admin-list>
  `,
})
export class VlmUsageList<T extends UsageLine> {
  readonly names = input.required<UsageNames<T>>();
  readonly list = input.required<Omit<PagedList<T>, 'change'>>();
  readonly emptyText = input('No Rows');

  protected readonly sortItems = computed(() => {
    const { field = '', title } = this.names();
    return [{ id: field, description: title }, ...usageFigures];
  });
}
