/*
 * Shows how far the current export is and offers the way to the export history. It holds no
 * progress of its own: the state is the export service's signal, and the text, the button's
 * caption and the job display all follow from it. Both the button and the link in the text run the
 * same step, in each of the states.
 */
import { Component, inject } from '@angular/core';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { VlmDialog3Header } from '../../../kit/dialogs/frame/vlm-dialog3-header';
import { JobProgress } from '../../job-progress';
import { ContactsExportService } from '../contacts-export-service';

/**
 * Keyed by the values that the state takes, so the template looks the caption up directly; a new
 * state needs an entry here and a case in the template.
 */
const buttonTexts = { progress: 'EXPORT IN PROGRESS...', success: 'EXPORT COMPLETE', failed: 'EXPORT FAILED' };

/** Waits with the user for an export. */
@Component({
  selector: 'vlm-contacts-export-wizard',
  imports: [JobProgress, VlmDialog3Header],
  template: `
    <vlm-dialog3-header header="Export Contacts" />
    <vlm-job-progress [state]="state()" [buttonText]="buttonTexts[state()]" (onClick)="exportHistory()">
      @switch (state()) {
        @case ('progress') {
          <p>
            This may take several minutes. Feel free to navigate to any page.<br />We will let you know when your export
            is complete, or check your
            <button type="button" class="vlm-link" (click)="exportHistory()">Export History</button>.
          </p>
        }
        @case ('success') {
          <h3>Your contact export is complete.</h3>
        }
        @case ('failed') {
          <p>
            Oh shoot. We weren’t able to complete the export. Please try again and contact us if you continue to
            experience problems.
          </p>
        }
      }
    </vlm-job-progress>
  `,
})
export class ContactsMessageWizardComponent extends DialogBase<undefined> {
  private readonly navigationService = inject(NavigationService);
  /**
   * The service's signal itself, not its value at opening, so a later change reaches the open
   * dialog.
   */
  protected readonly state = inject(ContactsExportService).state;
  protected readonly buttonTexts = buttonTexts;

  protected exportHistory(): void {
    // The dialog is answered before the page changes. Nothing here stops the export, which goes on
    // at the server.
    this.answer();
    this.navigationService.navigateToContactsExportHistory();
  }
}
