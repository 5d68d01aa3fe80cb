/*
 * Hands the pasted address to getHubSpotCompanyId on Enter or Save, and answers the dialog with
 * the digits that come back.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { getHubSpotCompanyId } from './hubspot-company-id';

/** Takes the address of a company in HubSpot, and answers its id. */
@Component({
  selector: 'vlm-admin-hubspot-link-dialog',
  imports: [FormsModule, VlmBlackInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Hubspot Company" />
    <vlm-dialog3-body>
      <p>Open {{ data.companyName }} in Hubspot, and paste the address of that page.</p>
      <vlm-black-input label="Hubspot address" [(ngModel)]="hubspotUrl" (keydown.enter)="submit()" />
      @if (failure(); as text) {
        <p role="alert">{{ text }}</p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" (onSumbit)="submit()" />
  `,
  styles: `
    vlm-black-input {
      margin-top: var(--space-4);
    }

    [role='alert'] {
      color: var(--danger);
      font-size: var(--text-sm);
    }
  `,
})
export class AdminHubSpotLinkDialogComponent extends DialogBase<{ companyName: string }, string> {
  protected readonly hubspotUrl = signal('');
  protected readonly failure = signal('');

  protected submit(): void {
    try {
      // An address whose path ends in /company/42 answers '42', kept as a string. An empty field,
      // another host or a last path part that is not all digits throws before answer is reached,
      // so the dialog gives no answer.
      this.answer(getHubSpotCompanyId(this.hubspotUrl()));
    } catch (error) {
      // Text that new URL cannot parse ends here too, with the platform's own message instead of
      // one from getHubSpotCompanyId.
      this.failure.set((error as Error).message);
    }
  }
}
