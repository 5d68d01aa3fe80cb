import { Component, inject, input } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import type { QueueMessage } from '../queue-message';
import { QueueRowActions } from './queue-row-actions';

/** Shows whether a conversation is resolved, and lets the user change it. */
@Component({
  selector: 'vlm-resolve-toggle',
  imports: [LocalDatePipe, VlmPopperTooltip],
  template: `
    @let row = message();
    <button
      type="button"
      class="vlm-resolve-toggle"
      [class.vlm-resolve-toggle--resolved]="row.isResolved"
      [attr.aria-label]="hasLabel() ? null : row.isResolved ? 'Resolved' : 'Unresolved'"
      [vlmPopperTooltip]="resolver"
      [tooltipDisable]="!row.isResolved || !row.lastResolvedByUserId"
      [tooltipMobileDisable]="true"
      (click)="actions.updateMessageResolution(row)"
    >
      <i [class]="row.isResolved ? 'fas fa-circle-check' : 'far fa-circle'"></i>
      @if (hasLabel()) {
        {{ row.isResolved ? 'Resolved' : 'Unresolved' }}
      }
    </button>
    <ng-template #resolver>
      Resolved by {{ row.lastResolvedByUserName }}<br />{{ row.lastResolvedUtc | vlmLocalDate: 'MMM d, h:mm a' }}
    </ng-template>
  `,
  styleUrl: './resolve-toggle.scss',
})
export class ResolveToggleComponent {
  readonly message = input.required<QueueMessage>();
  readonly hasLabel = input(false);
  protected readonly actions = inject(QueueRowActions);
}
