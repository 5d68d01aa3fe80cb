/*
 * Draws one line for each included dashboard and a single Save button below them, which only emits
 * save and leaves the rest to the parent.
 */
import { Component, input, output } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { SmsChatIncludedDashboard } from '../sms-chat-settings';
import { SmsChatDashboardLine } from './sms-chat-dashboard-line';

/** What visitors read of each dashboard. There can be hundreds, which are drawn anew only when they change. */
@Component({
  selector: 'vlm-sms-chat-dashboard-lines',
  imports: [SmsChatDashboardLine, VlmButton2],
  template: `
    @for (each of included(); track each.id) {
      <vlm-sms-chat-dashboard-line
        [phoneNumber]="each.dashboard?.formattedPhoneNumber"
        [(line1)]="each.line1"
        [(line2)]="each.line2"
      />
    }
    <vlm-button2 class="vlm-outline" (onClick)="save.emit()">Save</vlm-button2>
  `,
  styles: `
    vlm-button2 {
      margin-top: var(--space-3);
    }
  `,
})
export class SmsChatDashboardLines {
  /**
   * Only the array is readonly. The two-way bindings write line1 and line2 into the parent's own
   * entries, so the edits are there before Save is clicked.
   */
  readonly included = input.required<readonly SmsChatIncludedDashboard[]>();
  readonly save = output();
}
