import { Component, output } from '@angular/core';

/** Finds single messages of the dashboard. */
@Component({ selector: 'vlm-queue-advanced-search', template: '' })
export class QueueAdvancedSearchComponent {
  readonly onClose = output();
}
