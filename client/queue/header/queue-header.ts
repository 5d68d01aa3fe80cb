import { Component, input, output } from '@angular/core';
import type { QueueFilter } from '../queue-filter';

/** The strip above the queue: its tabs, reloading, and what it lists. */
@Component({
  selector: 'vlm-queue-header',
  template: '<button type="button" (click)="onReload.emit()">Reload</button>',
})
export class QueueHeaderComponent {
  readonly selected = input.required<'queue' | 'queue-search' | 'thread' | 'scheduled-messages'>();
  readonly filter = input<QueueFilter>();
  readonly onReload = output();
  readonly onFilter = output<QueueFilter>();
  readonly onResetAdvancedSearch = output();
  readonly onBottomExpanded = output<boolean>();
}
