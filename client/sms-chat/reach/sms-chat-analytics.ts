/*
 * Lets the user enter or delete the tracking ID. Typing writes straight into the shared record
 * through the two-way binding and tells no other section, whereas deleting asks first, clears the
 * field and then tells all subscribers.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { SmsChatInfo } from '../page/sms-chat-info';
import { SmsChatSection } from '../sms-chat-section';

/** Ties the widget to the website's Google Analytics. */
@Component({
  selector: 'vlm-sms-chat-analytics',
  imports: [FormsModule, SmsChatInfo, VlmMdInput],
  template: `
    @if (settings(); as settings) {
      <h3>
        Google Tracking ID
        <vlm-sms-chat-info
          name="the Google Tracking ID"
          text="You find it in Google Analytics, in the settings of your website's data stream. With it, Analytics counts who opens the chat."
        />
      </h3>
      <div class="vlm-sms-chat__row">
        <vlm-md-input
          label="Enter ID"
          name="googleAnalyticsKey"
          editIcon
          [permanentErrorSpace]="false"
          [(ngModel)]="settings.googleAnalyticsKey"
        />
        <button
          type="button"
          class="vlm-sms-chat__tool"
          title="Delete"
          aria-label="Delete Google Tracking ID"
          (click)="remove()"
        >
          <i class="far fa-trash-can" aria-hidden="true"></i>
        </button>
      </div>
    }
  `,
  styleUrl: '../sms-chat-section.scss',
})
export class SmsChatAnalytics extends SmsChatSection {
  private readonly standardDialogService = inject(StandardDialogService);

  protected async remove(): Promise<void> {
    const settings = this.settings();
    if (!settings) return;
    // The ID is free text typed by the user, hence the escaping before it becomes part of the
    // dialog's text.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Google Tracking ID?',
      preText: 'This  will permanently delete the Google Tracking ID:',
      boldText: escapeMarkup(settings.googleAnalyticsKey),
      destructiveText: 'Delete Google Tracking ID',
    });
    // The record may have been replaced while the dialog was open, for instance by a reload or
    // another dashboard. The user confirmed the deletion for the old one, so the new one is left
    // alone. Edits to fields do not get in the way, since they keep the object the same.
    if (!isConfirmed || settings !== this.settings()) return;
    settings.googleAnalyticsKey = null;
    // No signal notices a field that is set in place. The telling sets the record anew in the
    // subscribed sections, this one included.
    this.updateSettings();
  }
}
