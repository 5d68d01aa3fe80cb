/*
 * Holds the settings that a receptionist dialog edits, and stores them. Saving reads the record
 * again, lays the user's changes over it and sends the result, so that what others have stored in
 * the meantime is kept.
 */
import { Directive, inject } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { attempt } from '../../../kit/requests/attempt';
import { changesOf, readLatest } from '../../../kit/requests/latest';
import { ReceptionistApiService } from '../api/receptionist-api-service';
import type { Receptionist, ReceptionistEditData, ReceptionistMode } from '../receptionist';

/** Edits the settings of one mode. Nothing typed is left behind unless it has been stored. */
@Directive()
export abstract class ReceptionistEditDialogBase extends DialogBase<ReceptionistEditData, Receptionist> {
  private readonly receptionistApiService = inject(ReceptionistApiService);

  /**
   * A shallow copy is enough, as the settings are plain strings. The original has to stay
   * untouched, because save() compares the two to find what was changed.
   */
  protected readonly settings = { ...this.data.receptionist.settings };
  protected readonly saving = attempt();
  /**
   * A subclass sets this after the fields here have been initialized, so methods may read it, but
   * no initializer of this class.
   */
  protected abstract readonly mode: ReceptionistMode;

  protected async save(): Promise<void> {
    const { enableMode, locationId, receptionist } = this.data;
    const stored = await this.saving.run('There was error save setting.', async () => {
      const latest = await readLatest(this.receptionistApiService.getReceptionist(locationId));
      // The changes are spread last and so win over the latest settings. If only the phone number
      // was edited and the name has since become Harbor Dental, the body has the new number and
      // Harbor Dental.
      return this.receptionistApiService.updateReceptionistSettings(locationId, {
        mode: enableMode ? this.mode : latest.mode,
        settings: { ...latest.settings, ...changesOf(receptionist.settings, this.settings) },
      });
    });
    // Without a stored record there is no answer, and what was typed stays in the settings for
    // another try.
    if (stored) this.answer(stored);
  }
}
