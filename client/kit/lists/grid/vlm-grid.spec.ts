/*
 * Puts a grid with four columns and two records on a screen that feeds its state back, and checks
 * three things: columns by width, details by place, and navigation by cell. The width is mocked
 * and navigation replaced, so neither the real window nor the router matters.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import type { GridRowClick, GridState } from './grid-records';
import { VlmGridCellTemplate, VlmGridDetailsTemplate, VlmGridExpandCellTemplate } from './grid-templates';
import { VlmGrid } from './vlm-grid';
import { VlmGridColumn } from './vlm-grid-column';
import { VlmGridColumnNavigation } from './vlm-grid-column-navigation';

/**
 * The columns count from 0: expander, Card, Name, Texts. The inner quotes of the media values
 * belong to the text, which does no harm because matchesMedia only looks for the size within it.
 */
@Component({
  imports: [
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmGridColumnNavigation,
    VlmGridDetailsTemplate,
    VlmGridExpandCellTemplate,
  ],
  template: `
    <vlm-grid
      rowName="name"
      headerMedia="'lg xl'"
      [data]="accounts()"
      [state]="state()"
      (gridStateChanged)="state.set($event)"
      (rowClick)="clicks.push($event)"
    >
      <vlm-grid-column><ng-template vlmGridExpandCellTemplate /></vlm-grid-column>
      <vlm-grid-column title="Card" media="'sm md'">
        <ng-template vlmGridCellTemplate let-account>card of {{ account.name }}</ng-template>
      </vlm-grid-column>
      <vlm-grid-column field="name" title="Name" media="'lg xl'">
        <ng-template vlmGridCellTemplate let-account let-rowIndex="rowIndex" let-columnIndex="columnIndex">
          <a
            [vlmGridColumnNavigation]="'/admin/accounts/' + account.name"
            [rowIndex]="rowIndex"
            [columnIndex]="columnIndex"
            >{{ account.name }}</a
          >
        </ng-template>
      </vlm-grid-column>
      <vlm-grid-column title="Texts" media="'lg xl'" />
      <ng-template vlmGridDetailsTemplate let-account>details of {{ account.name }}</ng-template>
    </vlm-grid>
  `,
})
class Screen {
  readonly accounts = signal([{ name: 'Harbor' }, { name: 'Kids' }]);
  readonly state = signal<GridState>({ field: 'name', sort: 'asc', page: 3, pageSize: 2 });
  readonly clicks: GridRowClick[] = [];
}

async function show(width: number) {
  // Mocked before the grid exists, because its service reads the screen size on creation.
  const getWidth = vi.spyOn(ScreenUtilService.prototype, 'getWidth').mockReturnValue(width);
  const navigateByUrl = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: NavigationService, useValue: { navigateByUrl } }] });
  const fixture = TestBed.createComponent(Screen);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  const texts = (selector: string) => [...page.querySelectorAll(selector)].map((part) => part.textContent.trim());
  return {
    screen: fixture.componentInstance,
    settle: () => fixture.whenStable(),
    headers: () => texts('[role="columnheader"]'),
    cells: () => texts('[vlmGridCell]'),
    details: () => texts('.vlm-grid__details'),
    navigateByUrl,
    // The index counts the matches across the whole page, row after row.
    click: async (selector: string, index = 0) => {
      page.querySelectorAll<HTMLElement>(selector)[index].click();
      await fixture.whenStable();
    },
    resize: async (to: number) => {
      // The width changes before the event, since the service reads it while handling the resize.
      getWidth.mockReturnValue(to);
      window.dispatchEvent(new Event('resize'));
      await fixture.whenStable();
    },
  };
}

describe('VlmGrid', () => {
  it('changes its columns with the width of the window', async () => {
    const { headers, cells, resize } = await show(769);
    expect(headers()).toEqual(['Name', 'Texts']);
    await resize(768);
    // Card is now the first shown column that is no expander, so its cells also carry the button
    // named after the record.
    expect([headers(), cells()]).toEqual([[], ['card of Harbor Open Harbor', 'card of Kids Open Kids']]);
  });

  it('opens the details of one record, and never those of the next one in its place', async () => {
    const { screen, settle, details, click } = await show(1200);
    await click('.vlm-grid-expander', 1);
    // The expander toggles its row without reporting a row click.
    expect([details(), screen.clicks]).toEqual([['details of Kids'], []]);
    await click('[role="columnheader"]', 0);
    // Name was sorted "asc", so its header asks for "desc" and goes from page 3 back to 1.
    expect(screen.state()).toEqual({ field: 'name', sort: 'desc', page: 1, pageSize: 2 });
    // A new array clears the open rows. Otherwise place 1, now Harbor's, would still be open.
    screen.accounts.update((accounts) => accounts.toReversed());
    await settle();
    expect(details()).toEqual([]);
  });

  it('follows the address of the clicked cell alone', async () => {
    const { screen, click, navigateByUrl } = await show(1200);
    // With the expander cell not matched, index 1 is Texts in the first row. That is column 3,
    // while the links compare with column 2.
    await click('[vlmGridCell]', 1);
    expect(navigateByUrl).not.toHaveBeenCalled();
    await click('a', 1);
    expect(navigateByUrl.mock.calls).toEqual([['/admin/accounts/Kids']]);
    // Column indexes include the hidden Card, hence 3 and 2 rather than 2 and 1.
    expect(screen.clicks.map(({ rowIndex, columnIndex }) => [rowIndex, columnIndex])).toEqual([
      [0, 3],
      [1, 2],
    ]);
  });
});
