import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import type { LocationSettings } from '../../../business/lookups/lookup-records';
import { nextPaint } from '../../../core/lifecycle/next-paint';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmMdNumberInput } from '../../../kit/inputs/text/vlm-md-number-input';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { VlmRange } from '../../../kit/inputs/validators/vlm-range';
import { VlmSamePhone } from '../../../kit/inputs/validators/vlm-same-phone';
import { attempt } from '../../../kit/requests/attempt';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AutomationHeaderComponent } from '../../header/automation-header';
import { EscalationApiService } from '../api/escalation-api-service';

const notSaved = 'Failed to save escalation settings.';

/** Where the current dashboard's unresolved messages are forwarded to, and when. */
@Component({
  selector: 'vlm-escalation-page',
  imports: [
    AutomationHeaderComponent,
    FormsModule,
    VlmButton2,
    VlmCheckbox,
    VlmContentSpinner,
    VlmErrorsSlot,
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
  protected readonly locationSettings = loadedRecord<LocationSettings, number>({
    owner: () => this.currentLocation()?.id,
    load: (id) => this.lookupApiService.getSettings(id),
    failure: 'There was error loading setting.',
  });
  protected readonly saving = attempt();

  protected readonly showEnableEscalation = this.edited((settings) => settings.useEscalation);
  protected readonly escalationPhoneNumber = this.edited((settings) => settings.escalationPhoneNumber);
  protected readonly minutesUntilEscalation = this.edited((settings) => settings.minutesUntilEscalation);
  protected readonly isAutoResolveEscalatedMessages = this.edited((settings) =>
    Boolean(settings.isAutoResolveEscalatedMessages),
  );
  protected readonly isSaved = this.edited(() => false);
  protected readonly minutesRange = [1, 180] as const;

  protected changed(): void {
    this.isSaved.set(false);
  }

  protected async enabledChanged(): Promise<void> {
    this.changed();
    if (!this.showEnableEscalation() && this.locationSettings.value()?.useEscalation)
      await this.saveDisableEscalation();
  }

  protected async saveEnableEscalation(): Promise<void> {
    const settings = this.locationSettings.value();
    const [phoneNumber, minutes] = [this.escalationPhoneNumber(), this.minutesUntilEscalation()];
    if (!settings || !phoneNumber || !minutes || minutes <= 0) return;
    const { locationId } = settings;
    const isAutoResolve = Boolean(this.isAutoResolveEscalatedMessages());
    const reply = await this.saving.run(notSaved, () =>
      this.escalationApiService.enableEscalation(locationId, phoneNumber, minutes, isAutoResolve),
    );
    if (!reply) return;
    if (!reply.WasSuccessful) {
      this.vlmNotificationService.showError(notSaved, reply.ErrorMessage ?? undefined);
      return;
    }
    this.stored({
      ...settings,
      useEscalation: true,
      escalationPhoneNumber: phoneNumber,
      minutesUntilEscalation: minutes,
      isAutoResolveEscalatedMessages: isAutoResolve,
    });
  }

  private async saveDisableEscalation(): Promise<void> {
    const settings = this.locationSettings.value();
    if (!settings) return;
    const headline = 'There was an error saving your settings.';
    const reply = await this.saving.run(headline, () =>
      this.escalationApiService.disableEscalation(settings.locationId),
    );
    if (reply && reply.WasSuccessful) {
      this.stored({ ...settings, useEscalation: false });
      return;
    }
    if (reply) this.vlmNotificationService.showError2(headline, reply.ErrorMessage);
    // A move that is undone before it was drawn would stay on the screen.
    await nextPaint();
    // The messages are still forwarded.
    if (this.locationSettings.value() === settings) this.showEnableEscalation.set(true);
  }

  private stored(settings: LocationSettings): void {
    this.vlmNotificationService.showSuccess('Settings were saved successfully');
    this.locationSettings.keep(settings.locationId, settings);
    if (this.locationSettings.value() === settings) this.isSaved.set(true);
  }

  /** What the form makes of the stored settings; it begins anew with each that come. */
  private edited<T>(valueOf: (settings: LocationSettings) => T) {
    return linkedSignal<LocationSettings | undefined, T | undefined>({
      source: () => this.locationSettings.value(),
      computation: (settings) => settings && valueOf(settings),
    });
  }
}
