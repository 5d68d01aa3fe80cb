import { DatePipe, DecimalPipe } from '@angular/common';
import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import type { GridRowClick, GridState } from '../../kit/lists/grid/grid-records';
import {
  VlmGridCellTemplate,
  VlmGridDetailsTemplate,
  VlmGridEmptyTemplate,
  VlmGridExpandCellTemplate,
} from '../../kit/lists/grid/grid-templates';
import { VlmGrid } from '../../kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '../../kit/lists/grid/vlm-grid-column';
import { VlmMobilePagination } from '../../kit/lists/paging/vlm-mobile-pagination';
import { VlmPaginationEdit } from '../../kit/lists/paging/vlm-pagination-edit';
import type { SortOption } from '../../kit/lists/sort/sort-option';
import { VlmExpandSortBlack } from '../../kit/lists/sort/vlm-expand-sort-black';
import { Sample } from '../sample';
import type { Person } from './people';
import { people } from './people';

@Component({
  selector: 'vlm-showcase-grids',
  imports: [
    DatePipe,
    DecimalPipe,
    FormsModule,
    Sample,
    TelPipe,
    VlmExpandSortBlack,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmGridDetailsTemplate,
    VlmGridEmptyTemplate,
    VlmGridExpandCellTemplate,
    VlmMobilePagination,
    VlmPaginationEdit,
  ],
  templateUrl: './grids.html',
  styles: `
    .vlm-list {
      flex: 1;
      min-width: 0;
    }

    .vlm-number {
      white-space: nowrap;
    }

    .vlm-bar {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--space-3);
    }

    vlm-grid {
      flex: 1;
      margin-bottom: var(--space-3);
    }
  `,
})
export class Grids {
  protected readonly state = signal<GridState>({ field: 'name', sort: 'asc', page: 1, pageSize: 10 });
  protected readonly clicked = signal('');
  protected readonly contacts = people(64);
  protected readonly few = this.contacts.slice(0, 3);
  protected readonly page = computed(() => {
    const { field, sort, page, pageSize } = this.state();
    const key = field as 'name' | 'texts';
    const sorted = sort ? this.contacts.toSorted((a, b) => (a[key] < b[key] ? -1 : 1)) : this.contacts;
    if (sort === 'desc') sorted.reverse();
    return sorted.slice((page - 1) * pageSize, page * pageSize);
  });
  protected readonly sortItems: SortOption[] = [
    { id: 'name', description: 'Name', sort: 'asc' },
    { id: 'texts', description: 'Texts', sort: 'desc' },
  ];

  protected change(state: Partial<GridState>): void {
    this.state.update((old) => ({ ...old, ...state }));
  }

  protected click({ dataItem, rowIndex, columnIndex }: GridRowClick): void {
    this.clicked.set(`${(dataItem as Person).name}, row ${rowIndex}, column ${columnIndex}`);
  }
}
