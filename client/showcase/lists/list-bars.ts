import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmMobilePagination } from '../../kit/lists/paging/vlm-mobile-pagination';
import { VlmPaginationEdit } from '../../kit/lists/paging/vlm-pagination-edit';
import { VlmBlackSearch } from '../../kit/lists/search/vlm-black-search';
import { VlmSearch } from '../../kit/lists/search/vlm-search';
import { VlmSelectAll } from '../../kit/lists/vlm-select-all';
import type { SortOption } from '../../kit/lists/sort/sort-option';
import { VlmExpandSort } from '../../kit/lists/sort/vlm-expand-sort';
import { VlmExpandSort2 } from '../../kit/lists/sort/vlm-expand-sort2';
import { VlmExpandSortBlack } from '../../kit/lists/sort/vlm-expand-sort-black';
import { Sample } from '../sample';

const options = (): SortOption[] => [
  { id: 'displayName', description: 'Display Name', sort: 'asc' },
  { id: 'phoneNumber', description: 'Phone number', sort: 'asc' },
  { id: 'lastMsgSentUTC', description: 'Last Contact', sort: 'desc', reverseIcon: true },
];

@Component({
  selector: 'vlm-showcase-list-bars',
  imports: [
    FormsModule,
    Sample,
    VlmBlackSearch,
    VlmExpandSort,
    VlmExpandSort2,
    VlmExpandSortBlack,
    VlmMobilePagination,
    VlmPaginationEdit,
    VlmSearch,
    VlmSelectAll,
  ],
  template: `
    <vlm-sample name="vlm-search">
      <vlm-search
        placeholder="Search contacts"
        [(ngModel)]="text"
        (onApply)="report('applied ' + $event)"
        (onClear)="report('cleared')"
      />
    </vlm-sample>
    <vlm-sample name="vlm-black-search">
      <vlm-black-search
        placeholder="Search accounts"
        [(ngModel)]="blackText"
        (onApply)="report('applied ' + $event)"
        (onClear)="report('cleared')"
      />
      <vlm-black-search disabled placeholder="Disabled" />
    </vlm-sample>
    <vlm-sample name="vlm-expand-sort, -sort2 and -sort-black">
      <vlm-expand-sort [items]="items" (selectedChanged)="reportSort($event)" />
      <vlm-expand-sort2 [items]="items2" (selectedChanged)="reportSort($event)" />
      <vlm-expand-sort-black [items]="itemsBlack" [selected]="itemsBlack[0]" (selectedChanged)="reportSort($event)" />
    </vlm-sample>
    <vlm-sample name="vlm-mobile-pagination">
      <vlm-mobile-pagination [total]="240" [(pageSize)]="pageSize" [(ngModel)]="page" />
      <vlm-mobile-pagination [total]="7" [ngModel]="1" />
      <vlm-mobile-pagination [total]="0" [ngModel]="1" />
    </vlm-sample>
    <vlm-sample name="vlm-pagination-edit">
      <vlm-pagination-edit [total]="240" [pageSize]="pageSize()" [(ngModel)]="page" />
      <vlm-pagination-edit [total]="0" [pageSize]="25" [ngModel]="1" />
    </vlm-sample>
    <vlm-sample name="vlm-select-all: with its menu, partly selected, without a menu">
      <vlm-select-all [(ngModel)]="isSelected" (onToggle)="report('selected ' + $event)" />
      <vlm-select-all isPartial [ngModel]="false" (onToggle)="report('selected ' + $event)" />
      <vlm-select-all [showDropdown]="false" [ngModel]="true" (onToggle)="report('selected ' + $event)" />
    </vlm-sample>
    <vlm-sample name="Reported">{{ reported() }}</vlm-sample>
  `,
})
export class ListBars {
  protected readonly text = signal('');
  protected readonly blackText = signal('');
  protected readonly isSelected = signal(false);
  protected readonly page = signal(1);
  protected readonly pageSize = signal(25);
  protected readonly reported = signal('');
  protected readonly items = options();
  protected readonly items2 = options();
  protected readonly itemsBlack = options();

  protected report(event: string): void {
    this.reported.set(event);
  }

  protected reportSort({ id, sort }: SortOption): void {
    this.report(`sort by ${id}, ${sort ?? 'unsorted'}`);
  }
}
