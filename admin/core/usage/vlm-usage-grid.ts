import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import type { GridState } from '@client/kit/lists/grid/grid-records';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import type { UsageLine, UsageNames } from './usage-line';
import { VlmUsageCard } from './vlm-usage-card';

export const usageFigures = [
  { id: 'total', description: 'Total' },
  { id: 'sent', description: 'Sent' },
  { id: 'received', description: 'Received' },
  { id: 'deliveryRate', description: 'Delivery Rate' },
] as const;

/** Usage lines below each other; each a card on small screens. */
@Component({
  selector: 'vlm-usage-grid',
  imports: [NgTemplateOutlet, NumberPipe, RouterLink, VlmGrid, VlmGridCellTemplate, VlmGridColumn, VlmUsageCard],
  templateUrl: './vlm-usage-grid.html',
})
export class VlmUsageGrid<T extends UsageLine> {
  readonly names = input.required<UsageNames<T>>();
  readonly lines = input.required<readonly T[]>();
  readonly state = input<GridState>({ field: '', page: 1, pageSize: Infinity });
  readonly gridStateChanged = output<GridState>();

  protected readonly figures = usageFigures;

  protected cardName(line: T): string {
    const names = this.names();
    return names.ofCard?.(line) ?? names.of(line);
  }
}
