import { Component, input } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import type { AppIncidentUpdate } from './app-status';

/** How an incident has developed. */
@Component({
  selector: 'vlm-incident-updates',
  imports: [LocalDatePipe],
  template: `
    <ul>
      @for (update of updates(); track update.id) {
        <li>
          <time>{{ update.timestamp | vlmLocalDate: 'MM/dd/yyyy, h:mm a' }}</time>
          {{ update.text }}
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--space-2);
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      overflow-wrap: anywhere;
    }

    time {
      display: block;
      color: var(--text-muted);
      font-size: var(--text-sm);
    }
  `,
})
export class VlmIncidentUpdates {
  readonly updates = input.required<readonly AppIncidentUpdate[]>();
}
