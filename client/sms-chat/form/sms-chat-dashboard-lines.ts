import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import type { SmsChatIncludedDashboard } from '../sms-chat-settings';

/** What visitors read of each dashboard. There can be hundreds, which are drawn anew only when they change. */
@Component({
  selector: 'vlm-sms-chat-dashboard-lines',
  imports: [FormsModule, VlmButton2, VlmMdInput],
  template: `
    @for (each of included(); track each.id) {
      <div class="vlm-sms-chat__lines">
        <span class="vlm-numbers">{{ each.dashboard?.formattedPhoneNumber }}</span>
        <vlm-md-input label="Name" smaxlength="28" editIcon [permanentErrorSpace]="false" [(ngModel)]="each.line1" />
        <vlm-md-input
          label="More information"
          smaxlength="28"
          editIcon
          [permanentErrorSpace]="false"
          [(ngModel)]="each.line2"
        />
      </div>
    }
    <vlm-button2 class="vlm-outline" (onClick)="save.emit()">Save</vlm-button2>
  `,
  styles: `
    .vlm-sms-chat__lines {
      display: grid;
      grid-template-columns: 120px repeat(2, minmax(0, 1fr));
      align-items: center;
      gap: var(--space-2) var(--space-3);
      /* What is out of sight costs nothing. The room around it is for the focus ring. */
      content-visibility: auto;
      contain-intrinsic-size: auto var(--field);
      margin-inline: calc(-1 * var(--space-1));
      padding: var(--space-1);
    }

    vlm-button2 {
      margin-top: var(--space-3);
    }

    @media (width <= 576px) {
      .vlm-sms-chat__lines {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class SmsChatDashboardLines {
  readonly included = input.required<readonly SmsChatIncludedDashboard[]>();
  readonly save = output();
}
