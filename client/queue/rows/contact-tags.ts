/*
 * Draws what the row has already worked out: firstTags as coloured chips and, unless it is zero,
 * remainedTagsNum as "+n". Both come from recalcTags, so it has to run after contactTags changes.
 * With six tags there are four chips and "+2", while the tooltip lists all six.
 */
import { Component, input } from '@angular/core';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import type { QueueMessage } from '../queue-message';

/** A contact's tags as chips: the first ones, and all of them under the pointer. */
@Component({
  selector: 'vlm-contact-tags',
  imports: [VlmPopperTooltip],
  template: `
    <span class="vlm-contact-tags" [vlmPopperTooltip]="all" [tooltipMobileDisable]="true">
      @for (tag of message().firstTags; track tag.id) {
        <span class="vlm-contact-tags__chip" [style.--tag]="tag.tagColor">{{ tag.tagName }}</span>
      }
      @if (message().remainedTagsNum) {
        <span class="vlm-contact-tags__rest">+{{ message().remainedTagsNum }}</span>
      }
    </span>
    <ng-template #all>
      @for (tag of message().contactTags; track tag.id) {
        <div>{{ tag.tagName }}</div>
      }
    </ng-template>
  `,
  styleUrl: './contact-tags.scss',
})
export class ContactTagsComponent {
  readonly message = input.required<QueueMessage>();
}
