/*
 * Fills the two slots of the general empty-list display with one of two texts: a hint to adjust
 * the filters, or a welcome for those who have no messages yet. Content that the parent puts
 * between the tags appears only below the filter hint, so it suits things that help to widen the
 * filter.
 */
import { Component, input } from '@angular/core';
import { VlmNoItems } from '../../kit/lists/vlm-no-items';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';

/** Stands in the place of an empty list. */
@Component({
  selector: 'vlm-queue-no-messages',
  imports: [VlmItemsSlot, VlmItemsSlot2, VlmNoItems],
  template: `
    <vlm-no-items>
      <ng-template vlmItemsSlot>
        <h2>
          @if (filtered()) {
            Isn’t it the worst when that conversation isn’t where you left it? We think so.
          } @else {
            It looks like you’re new around here – welcome!
          }
        </h2>
      </ng-template>
      <ng-template vlmItemsSlot2>
        @if (filtered()) {
          No conversation matches your current filters.<br />Try adjusting, and hopefully some appear.
          <ng-content />
        } @else {
          Once you start sending and receiving messages, they will appear here. Meanwhile, enjoy the quiet!
        }
      </ng-template>
    </vlm-no-items>
  `,
  styles: `
    h2 {
      font-size: var(--text-lg);
      text-wrap: balance;
    }
  `,
})
export class QueueNoMessagesComponent {
  /**
   * False by default, so a parent that does not bind it gets the welcome text.
   */
  readonly filtered = input(false);
}
