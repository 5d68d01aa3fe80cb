/*
 * Edits the user's names, signatures and signature settings on top of the profile held by the
 * service. Each control has a local signal linked to the stored value, so that it shows a change
 * at once and follows the profile when that changes. Saving goes through the service, while flags
 * turn away calls that arrive during a running request. The names save themselves again afterwards
 * if more was typed in the meantime.
 */
import type { WritableSignal } from '@angular/core';
import { Component, inject, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmUserPicture } from '../../../kit/media/vlm-user-picture';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import type { Autosignature } from '../user-profile';
import { UserProfileService } from '../user-profile-service';

/** The longest signature. */
const maxLength = 256;

/** The section with a user's name, picture, signatures and password. */
@Component({
  selector: 'vlm-profile',
  imports: [
    FormsModule,
    LocalDatePipe,
    VlmButton2,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmMdInput,
    VlmRadioButton,
    VlmSwitcher3,
    VlmUserPicture,
  ],
  templateUrl: './profile-settings.html',
  styleUrl: '../profile-section.scss',
  styles: `
    .names {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(200px, 1fr));
      gap: var(--space-3);
      width: 100%;
    }

    .picture {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3);
    }

    vlm-user-picture {
      width: 72px;
      height: 72px;
    }

    .signature {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      overflow-wrap: anywhere;
    }

    .remove {
      flex: none;
      width: var(--control-sm);
      height: var(--control-sm);
      padding: 0;
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: var(--text-muted);

      &:hover {
        background: var(--surface-hover);
        color: var(--danger);
      }
    }

    .new {
      width: 100%;
    }
  `,
})
export class ProfileSettings {
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly profileService = inject(UserProfileService);
  protected readonly maxLength = maxLength;

  /**
   * Both names keep what the user typed even when the profile is loaded again underneath.
   */
  protected readonly firstName = this.typed(() => this.profileService.profile()?.firstName);
  protected readonly lastName = this.typed(() => this.profileService.profile()?.lastName);
  protected readonly signature = signal('');
  /** A refused choice stays chosen. */
  protected readonly chosenSignatureId = linkedSignal(() => this.profileService.selectedSignature()?.id);
  protected readonly signsAll = linkedSignal(
    () => this.profileService.profile()?.setAutoSignatureToAllMessages ?? false,
  );
  protected readonly isNameSaving = signal(false);
  /**
   * Shared by adding and removing, so only one change to the list of signatures runs at a time.
   */
  protected readonly isReloading = signal(false);

  /** Leaving a field saves both names, once they have changed and none is missing. */
  protected async saveNames(): Promise<void> {
    const profile = this.profileService.profile();
    const [firstName, lastName] = [this.firstName().trim(), this.lastName().trim()];
    // Without a profile the first comparison is already true, so the second, which reads the
    // profile directly, is not reached. Spaces around a name do not count as a change.
    const hasChanged = firstName !== profile?.firstName || lastName !== profile.lastName;
    // A call during a running save is dropped here, not queued; the repeat at the end of that save
    // makes up for it.
    if (!profile || !firstName || !lastName || !hasChanged || this.isNameSaving()) return;
    this.isNameSaving.set(true);
    const isSaved = await this.profileService.updateFirstAndLastName(firstName, lastName);
    this.isNameSaving.set(false);
    // What was typed meanwhile has its turn now.
    if (isSaved) await this.saveNames();
  }

  protected async addSignature(): Promise<void> {
    const text = this.signature().trim();
    // Measured after trimming: 256 characters pass and 257 are ignored. Enter and leaving the
    // field can both call this for the same text, and the flag turns the second call away.
    if (!text || text.length > maxLength || this.isReloading()) return;
    this.isReloading.set(true);
    // The box is emptied only on success, so a refused text is still there for another try.
    if (await this.profileService.createAutosignature(text)) this.signature.set('');
    this.isReloading.set(false);
  }

  protected async removeSignature(signature: Autosignature): Promise<void> {
    if (this.isReloading()) return;
    this.isReloading.set(true);
    await this.profileService.removeAutosignature(signature);
    this.isReloading.set(false);
  }

  protected chooseSignature(signature: Autosignature): void {
    // Set before the request, so the choice shows without waiting for the server.
    this.chosenSignatureId.set(signature.id);
    void this.profileService.setDefaultAutosignature(signature);
  }

  /**
   * Applies the switch at once, then either saves it or, when there is no signature to add, takes
   * it back.
   */
  protected toggleAutoAdd(isUsed: boolean): void {
    this.signsAll.set(isUsed);
    if (this.profileService.profile()?.autoSignatures.length) {
      void this.profileService.toggleAutosignatureExplicitUsage(isUsed);
      return;
    }
    this.vlmNotificationService.showError('Please create a signature to enable the auto add feature.');
    // The switch has to be seen as on before it goes off: a signal set to the value it already has
    // notifies nobody, so setting false straight away would leave the control showing on. The
    // delay gives the view time to take in the first value.
    setTimeout(() => this.signsAll.set(false), 100);
  }

  /** The text of a box: what is stored, until the user types something else. */
  private typed(stored: () => string | undefined): WritableSignal<string> {
    // Compares the box with the stored text it was last based on. Untouched, "Lindqvist" equals
    // its source and gives way to a new "Lindquist"; with "Adah" typed over "Ada" the two differ,
    // so "Adah" stays when the profile changes. Once the stored name is "Adah" too, they are equal
    // again and the box follows later changes.
    return linkedSignal<string, string>({
      source: () => stored() ?? '',
      computation: (text, before) => (before && before.value !== before.source ? before.value : text),
    });
  }
}
