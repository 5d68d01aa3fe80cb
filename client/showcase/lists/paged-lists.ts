import { DatePipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import type { ListQuery } from '../../kit/lists/paged-list';
import { pagedList } from '../../kit/lists/paged-list';
import { removeRow } from '../../kit/lists/row-changes';
import { rowSelection } from '../../kit/lists/row-selection';
import type { SortOption } from '../../kit/lists/sort/sort-option';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSelectionBar } from '../../kit/lists/vlm-selection-bar';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { wholeList } from '../../kit/lists/whole-list';
import { Sample } from '../sample';
import type { Person } from './people';
import { people } from './people';

type Contact = Person & { id: number };

@Component({
  selector: 'vlm-showcase-paged-lists',
  imports: [
    DatePipe,
    FormsModule,
    Sample,
    TelPipe,
    VlmButton2,
    VlmCheckbox,
    VlmListFrame,
    VlmListTable,
    VlmSelectionBar,
    VlmSortBy,
  ],
  templateUrl: './paged-lists.html',
  styles: `
    vlm-list-frame {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class PagedLists {
  protected readonly owner = signal(1);
  protected readonly isFailing = signal(false);
  protected readonly contacts = pagedList({
    owner: this.owner,
    load: (owner, query) => this.answer(owner, query),
    start: { field: 'name', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading contacts.',
  });
  protected readonly selection = rowSelection(this.contacts.rows);
  protected readonly sortItems: SortOption[] = [
    { id: 'name', description: 'Name, A–Z', sort: 'asc' },
    { id: 'name', description: 'Name, Z–A', sort: 'desc' },
    { id: 'lastMessage', description: 'Last Contact, most recent', sort: 'desc' },
  ];
  protected readonly few = wholeList({
    owner: this.owner,
    load: async (owner) => this.contactsOf(owner).slice(0, 8),
    searched: ({ name, number }) => [name, number],
    failure: 'There was error loading contacts.',
  });

  protected remove(): void {
    for (const { id } of this.selection.rows()) removeRow(this.contacts, id);
  }

  private contactsOf(owner: number): Contact[] {
    return people(owner === 3 ? 0 : 2418).map((person, index) => ({ ...person, id: owner * 10_000 + index }));
  }

  /** What a server would do. */
  private async answer(owner: number, { field, sort, search, page, pageSize }: ListQuery) {
    const isFailing = this.isFailing();
    await new Promise((resolve) => setTimeout(resolve, 800));
    if (isFailing) throw new Error('The server is busy.');
    const key = field as 'name' | 'lastMessage';
    const found = this.contactsOf(owner).filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()));
    found.sort((a, b) => ((a[key] ?? 0) < (b[key] ?? 0) ? -1 : 1));
    if (sort === 'desc') found.reverse();
    return { data: found.slice(page * pageSize, (page + 1) * pageSize), totalCount: found.length };
  }
}
