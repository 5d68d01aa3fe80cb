/*
 * Shows and edits the forwarding settings of the current dashboard on two layers: locationSettings
 * holds the stored record, edited the form's copy of it. User input goes through change into
 * edited. Switching off is sent at once, while switching on and the other fields wait for
 * saveEnableEscalation, which reads the record afresh and lays the form's changes over it. What
 * the server took goes through keep, which updates the stored record first and then puts the
 * remaining changes back into the form.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import type { LocationSettings } from '../../../business/lookups/lookup-records';
import { nextPaint } from '../../../core/lifecycle/next-paint';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmMdNumberInput } from '../../../kit/inputs/text/vlm-md-number-input';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { VlmRange } from '../../../kit/inputs/validators/vlm-range';
import { VlmSamePhone } from '../../../kit/inputs/validators/vlm-same-phone';
import { attempt } from '../../../kit/requests/attempt';
import { changesOf, readLatest } from '../../../kit/requests/latest';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AutomationHeaderComponent } from '../../header/automation-header';
import { EscalationApiService } from '../api/escalation-api-service';
import type { EscalationReply } from '../api/escalation-dto';

const notSaved = 'Failed to save escalation settings.';
const saved = 'Settings were saved successfully';
const wrongMinutes = 'Please enter a whole number between 1 and 180.';
/**
 * Shaped like a server's reply, so that saveEnableEscalation handles it in the same branch as a
 * refusal.
 */
const switchedOff: EscalationReply = {
  WasSuccessful: false,
  ErrorMessage: 'Escalation has been switched off meanwhile.',
};

/** Where the current dashboard's unresolved messages are forwarded to, and when. */
@Component({
  selector: 'vlm-escalation-page',
  imports: [
    AutomationHeaderComponent,
    FormsModule,
    VlmButton2,
    VlmCheckbox,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmMdInput,
    VlmMdNumberInput,
    VlmPhone,
    VlmRange,
    VlmSamePhone,
    VlmSwitcher3,
  ],
  templateUrl: './escalation-page.html',
  styleUrl: './escalation-page.scss',
})
export class EscalationPageComponent {
  private readonly escalationApiService = inject(EscalationApiService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly currentLocation = computed(() => this.permissionsService.currentLocation);
  /** As the server has them. */
  protected readonly locationSettings = loadedRecord<LocationSettings, LocationId>({
    owner: () => this.currentLocation()?.id,
    load: (id) => this.lookupApiService.getSettings(id),
    failure: 'There was error loading setting.',
  });
  /** As the form has them; it begins anew with those of another dashboard. */
  protected readonly edited = linkedSignal(() => this.locationSettings.value());
  /**
   * Falls back to false whenever the stored record is replaced, so it has to be set after keep.
   */
  protected readonly isSaved = linkedSignal({ source: this.locationSettings.value, computation: () => false });
  protected readonly saving = attempt();
  protected readonly minutesRange = [1, 180] as const;
  protected readonly phoneErrors = {
    samephone: "You cannot escalate to the same line you're on, please input a different number.",
  };
  protected readonly minutesErrors = { range: wrongMinutes, pattern: wrongMinutes };

  /**
   * Makes a new object for each change, which lets saveEnableEscalation tell by identity whether
   * something was edited meanwhile. Before the settings are loaded, nothing is changed.
   */
  protected change(changed: Partial<LocationSettings>): void {
    this.edited.update((settings) => settings && { ...settings, ...changed });
    this.isSaved.set(false);
  }

  protected async changeEnabled(useEscalation: boolean): Promise<void> {
    this.change({ useEscalation });
    // Only a switch that is stored as on needs a request: with false stored, on and off again
    // stays in the form.
    if (!useEscalation && this.locationSettings.value()?.useEscalation) await this.saveDisableEscalation();
  }

  protected async saveEnableEscalation(): Promise<void> {
    const [opened, edited] = [this.locationSettings.value(), this.edited()];
    // The negated comparison also stops on undefined or NaN, not just on 0.
    if (!opened || !edited?.escalationPhoneNumber || !(edited.minutesUntilEscalation > 0)) return;
    const answer = await this.saving.run(notSaved, async () => {
      const latest = await readLatest(this.lookupApiService.getSettings(opened.locationId));
      // If the page opened with 15 minutes, the form has 30 and the number was changed elsewhere,
      // the new number is kept and 30 is sent.
      const settings = { ...latest, ...changesOf(opened, edited) };
      // The request would switch it on again.
      const reply = settings.useEscalation ? await this.enable(settings) : switchedOff;
      return { latest, settings, reply };
    });
    if (!answer) return;
    const { latest, settings, reply } = answer;
    if (!reply.WasSuccessful) {
      // Compared with what was opened, so the user's changes stay on top of the newer record.
      this.keep(latest, opened);
      this.vlmNotificationService.showError2(reply.ErrorMessage ?? undefined, notSaved);
      return;
    }
    // Has to be read before keep, which gives the form a new object. With 30 sent and 45 typed
    // meanwhile it is false.
    const isAllSaved = this.edited() === edited;
    // Measured against the snapshot that was sent, so just later input remains as a change.
    this.keep(settings, edited);
    this.isSaved.set(isAllSaved);
    this.vlmNotificationService.showSuccess(saved);
  }

  private async saveDisableEscalation(): Promise<void> {
    // The record is held on to for a later comparison: if it has been replaced by the time of a
    // failure, the switch is left alone.
    const settings = this.locationSettings.value();
    if (!settings) return;
    const headline = 'There was an error saving your settings.';
    const reply = await this.saving.run(headline, () =>
      this.escalationApiService.disableEscalation(settings.locationId),
    );
    if (reply && reply.WasSuccessful) {
      this.keep({ ...settings, useEscalation: false }, settings);
      this.vlmNotificationService.showSuccess(saved);
      return;
    }
    if (reply) this.vlmNotificationService.showError2(headline, reply.ErrorMessage);
    // A move that is undone before it was drawn would stay on the screen.
    await nextPaint();
    // The messages are still forwarded.
    if (this.locationSettings.value() === settings) this.change({ useEscalation: true });
  }

  private enable(settings: LocationSettings): Promise<EscalationReply> {
    const { locationId, escalationPhoneNumber, minutesUntilEscalation, isAutoResolveEscalatedMessages } = settings;
    return this.escalationApiService.enableEscalation(
      locationId,
      escalationPhoneNumber,
      minutesUntilEscalation,
      isAutoResolveEscalatedMessages,
    );
  }

  /** Takes what the server has; what the form has beyond `known` is still to be saved. */
  private keep(stored: LocationSettings, known: LocationSettings): void {
    // Read before the record changes, since edited is derived from it and would start anew without
    // the user's input.
    const edited = this.edited();
    this.locationSettings.keep(stored.locationId, stored);
    // If another dashboard is shown by now, its form is left alone.
    if (edited && stored === this.locationSettings.value()) this.edited.set({ ...stored, ...changesOf(known, edited) });
  }
}
