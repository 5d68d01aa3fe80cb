/*
 * Edits the two ids that connect the chat to a HubSpot form. Both inputs write into the shared
 * record as the user types, without telling other sections. The one delete button clears the pair
 * after a confirmation and tells the subscribers afterwards.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { SmsChatInfo } from '../page/sms-chat-info';
import { SmsChatSection } from '../sms-chat-section';

/** Hands what visitors enter to a form of HubSpot. */
@Component({
  selector: 'vlm-sms-chat-hubspot',
  imports: [FormsModule, SmsChatInfo, VlmMdInput],
  template: `
    @if (settings(); as settings) {
      <h3>
        Portal ID
        <vlm-sms-chat-info
          name="the Portal ID"
          text="The number of your HubSpot account. HubSpot shows it in the menu with your name."
        />
      </h3>
      <div class="vlm-sms-chat__row">
        <vlm-md-input
          label="Enter portal ID"
          name="hubspotProjectId"
          editIcon
          [permanentErrorSpace]="false"
          [(ngModel)]="settings.hubspotProjectId"
        />
        <button type="button" class="vlm-sms-chat__tool" title="Delete" aria-label="Delete IDs" (click)="remove()">
          <i class="far fa-trash-can" aria-hidden="true"></i>
        </button>
      </div>
      <h3>
        Form ID
        <vlm-sms-chat-info name="the Form ID" text="The last part of the address while you edit the form in HubSpot." />
      </h3>
      <div class="vlm-sms-chat__row">
        <vlm-md-input
          label="Enter form ID"
          name="hubspotFormId"
          editIcon
          [permanentErrorSpace]="false"
          [(ngModel)]="settings.hubspotFormId"
        />
      </div>
    }
  `,
  styleUrl: '../sms-chat-section.scss',
})
export class SmsChatHubspot extends SmsChatSection {
  private readonly standardDialogService = inject(StandardDialogService);

  /**
   * Works on the record that was present at the click, and does nothing without one. The dialog
   * names the portal ID, but confirming clears the form ID with it.
   */
  protected async remove(): Promise<void> {
    const settings = this.settings();
    if (!settings) return;
    // The portal ID comes from a free text field, so it is escaped before it goes into the dialog.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Hubspot project ID?',
      preText: 'This  will permanently delete the Delete Hubspot project ID:',
      boldText: escapeMarkup(settings.hubspotProjectId),
      destructiveText: 'Delete Hubspot project ID',
    });
    // Compares by identity after the wait: if a reload or a change of dashboard has brought
    // another record, the confirmation does not apply to it and its ids stay.
    if (!isConfirmed || settings !== this.settings()) return;
    settings.hubspotProjectId = null;
    settings.hubspotFormId = null;
    // One telling after both fields are cleared, so that no subscriber sees a record with only one
    // of the ids gone.
    this.updateSettings();
  }
}
