/*
 * Shows one dashboard's phone number beside two editable texts and passes each change of them up
 * through two-way models. It holds no record of its own and has no moment of committing: the
 * parent's values follow the typing. The 28 in the template equals the length to which
 * includeDashboards() cuts a dashboard's name.
 */
import { Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';

/** What visitors read of one dashboard. Apart from its fellows, so that a key draws only this one anew. */
@Component({
  selector: 'vlm-sms-chat-dashboard-line',
  imports: [FormsModule, VlmMdInput],
  template: `
    <span class="vlm-numbers">{{ phoneNumber() }}</span>
    <vlm-md-input label="Name" smaxlength="28" editIcon [permanentErrorSpace]="false" [(ngModel)]="line1" />
    <vlm-md-input label="More information" smaxlength="28" editIcon [permanentErrorSpace]="false" [(ngModel)]="line2" />
  `,
  styles: `
    :host {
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

    @media (width <= 576px) {
      :host {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class SmsChatDashboardLine {
  /**
   * Undefined while an entry has no dashboard attached; the cell is then empty, but the span still
   * fills its grid column.
   */
  readonly phoneNumber = input<string>();
  readonly line1 = model.required<string>();
  readonly line2 = model.required<string>();
}
