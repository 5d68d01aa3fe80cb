import { Component, input, output, ViewEncapsulation } from '@angular/core';
import { VlmCollapseToggler } from '../../kit/lists/collapse/vlm-collapse-toggler';

/** A row that opens by a click anywhere on it, or on the button that stands before its cells. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- only a row may hold cells
  selector: 'tr[vlmReportRow]',
  imports: [VlmCollapseToggler],
  template: `
    <td class="report-row__toggler"><vlm-collapse-toggler [name]="name()" [isCollapsed]="!isExpanded()" /></td>
    <ng-content />
  `,
  styles: `
    .report-row {
      cursor: pointer;
    }

    /* Of a long text the beginning, until its row is opened. */
    .report-row:not(.row-expanded) .report-row__text {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    @media (width <= 768px) {
      .vlm-list-table.vlm-captioned .report-row {
        position: relative;

        > .report-row__toggler {
          position: absolute;
          inset: 0 0 auto auto;
          display: block;
        }
      }
    }
  `,
  // The cells belong to the page.
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'report-row',
    '[class.row-expanded]': 'isExpanded()',
    '(click)': 'toggle($event)',
  },
})
export class VlmReportRow {
  readonly isExpanded = input(false, { alias: 'vlmReportRow' });
  readonly name = input.required<string>();
  readonly onToggle = output();

  protected toggle({ detail: pressed }: MouseEvent): void {
    // Who marks a text to copy it doesn't want to open the row. Keys leave what was marked before.
    if (!pressed || !getSelection()?.toString()) this.onToggle.emit();
  }
}
