/*
 * Edits the two IDs of the Microsoft sign-in and has them stored by the page that opened the
 * dialog. The page passes in the current provider and a store function, and the dialog passes back
 * only a change of its own fields. It answers true after a successful store, so the caller can
 * tell that from a cancelled dialog.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { attempt } from '../../../kit/requests/attempt';
import { changesOf } from '../../../kit/requests/latest';
import type { SsoProvider } from '../api/account-dto';

export interface MicrosoftSsoData {
  provider: SsoProvider;
  /**
   * Rejects when storing fails, which leaves the dialog open with its error.
   */
  store: (change: Partial<SsoProvider>) => Promise<void>;
}

/** Stores by which Microsoft registration the account's users sign in. Answers whether it has. */
@Component({
  selector: 'vlm-microsoft-sso-settings-dialog',
  imports: [FormsModule, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Microsoft Single Sign-On" />
    <form #form="ngForm" (ngSubmit)="form.valid && save()">
      <vlm-dialog3-body class="vlm-spaced">
        <p>You find both in the registration of the app in your Microsoft directory.</p>
        <vlm-md-input label="Directory (tenant) ID" name="tenantId" required smaxlength="100" [(ngModel)]="tenantId" />
        <vlm-md-input
          label="Application (client) ID"
          name="clientId"
          required
          smaxlength="100"
          [(ngModel)]="clientId"
        />
      </vlm-dialog3-body>
      <vlm-dialog3-footer dismissiveText="Cancel" primaryText="Save" [primaryLoading]="saving.busy()" />
    </form>
  `,
})
export class MicrosoftSsoSettingsDialogComponent extends DialogBase<MicrosoftSsoData, true> {
  /**
   * Copied once when the dialog opens, so typing does not alter the caller's provider. An ID that
   * is not set yet becomes an empty field.
   */
  protected readonly tenantId = signal(this.data.provider.tenantId ?? '');
  protected readonly clientId = signal(this.data.provider.clientId ?? '');
  protected readonly saving = attempt();

  protected async save(): Promise<void> {
    const { provider, store } = this.data;
    // Spaces around a pasted ID are dropped before the comparison.
    const edited = { ...provider, tenantId: this.tenantId().trim(), clientId: this.clientId().trim() };
    // Only the two fields of the form are compared. isActive, which may have changed on the server
    // since the dialog opened, is not part of the change.
    const change = changesOf(provider, edited, ['tenantId', 'clientId']);
    if (await this.saving.run('There was error update Sso provider.', () => store(change))) this.answer(true);
  }
}
