import { DatePipe, DecimalPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import type { TableColumn } from '../../kit/lists/table/table-column';
import { VlmTable } from '../../kit/lists/table/vlm-table';
import { Sample } from '../sample';
import type { Person } from './people';
import { people } from './people';

const right = { 'text-align': 'right' };

@Component({
  selector: 'vlm-showcase-tables',
  imports: [Sample, VlmTable],
  providers: [
    { provide: 'vlmDate', useClass: DatePipe },
    { provide: 'vlmNumber', useClass: DecimalPipe },
    { provide: 'vlmTel', useClass: TelPipe },
  ],
  template: `
    <vlm-sample name="10,000 records, with search, pages and callbacks">
      <vlm-table
        defaultSort="lastMessage"
        defaultSortDir="desc"
        paginationEnabled
        responsive
        searchEnabled
        searchPlaceholder="Search by name or number"
        showHeader
        [columns]="columns"
        [data]="contacts"
      />
    </vlm-sample>
    <vlm-sample name="Clicked">{{ clicked() }}</vlm-sample>
    <vlm-sample name="All rows, unsorted; one has a class">
      <vlm-table [columns]="plainColumns" [data]="few" [rowClass]="rowClass" />
    </vlm-sample>
    <vlm-sample name="No records">
      <vlm-table paginationEnabled showHeader [columns]="plainColumns" [data]="[]" />
    </vlm-sample>
  `,
  styles: `
    vlm-table {
      flex: 1;
    }
  `,
})
export class Tables {
  protected readonly contacts = people(10_000);
  protected readonly few = this.contacts.slice(0, 4);
  protected readonly clicked = signal('');
  protected readonly columns: TableColumn<Person>[] = [
    { header: 'Name', field: 'name', sortable: true, filter: true, renderFunction: ({ name }) => `<b>${name}</b>` },
    {
      header: 'Number',
      field: 'number',
      sortable: true,
      filter: 'phoneNumber',
      format: 'vlmTel',
      cellStyle: { 'white-space': 'nowrap' },
    },
    {
      header: 'Last Message',
      field: 'lastMessage',
      sortable: true,
      isOppositeSort: true,
      format: 'vlmDate',
      formatOptions: 'MMM d, y',
    },
    { header: 'Texts', field: 'texts', sortable: true, format: 'vlmNumber', headerStyle: right, cellStyle: right },
    {
      header: 'Open',
      icon: 'far fa-comment',
      cellStyle: right,
      headerStyle: right,
      cellClick: (_column, { dataItem }) => this.clicked.set(dataItem.name),
    },
  ];
  protected readonly plainColumns: TableColumn<Person>[] = [
    { header: 'Name', field: 'name', sortable: true },
    { header: 'Number', field: 'number', headerStyle: { width: '40%' } },
    { header: 'Texts', field: 'texts', sortable: true, headerStyle: right, cellStyle: right },
  ];
  protected readonly rowClass = ({ index }: { index: number }) => (index === 1 ? 'deleted-phone-number' : '');
}
