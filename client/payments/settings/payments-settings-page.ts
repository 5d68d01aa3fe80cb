/*
 * Lets a user switch payments on or off for the chosen dashboard and edit the payment settings
 * that all dashboards share. The settings are loaded into `loading`, from which an edited copy is
 * made; change() alters that copy, and save() merges it into the newest stored settings. The
 * colour and the switch go their own ways: each is sent as soon as it is chosen and takes no part
 * in hasChanges. Leaving with changes is handled by askBeforeLeaving, which is given save() for
 * that.
 */
import { Component, computed, inject, linkedSignal, resource, signal, untracked, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMdCurrencyInput } from '../../kit/inputs/masked/vlm-md-currency-input';
import { VlmColorPickerPopup } from '../../kit/inputs/pickers/color/vlm-color-picker-popup';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmSimpleInput } from '../../kit/inputs/text/vlm-simple-input';
import { VlmMaxNumber, VlmMinNumber } from '../../kit/inputs/validators/bound-validators';
import { askBeforeLeaving } from '../../kit/requests/ask-before-leaving';
import { attempt } from '../../kit/requests/attempt';
import { editedRecord } from '../../kit/requests/edited-record';
import { withChanges } from '../../kit/requests/latest';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PaymentsApiService } from '../api/payments-api-service';
import { ConvenienceFeeBehavior } from '../convenience-fee-behavior';
import { VlmPaymentsDisabledBanner } from '../header/payments-disabled-banner';
import { VlmPaymentsHeader } from '../header/payments-header';
import { VlmPaymentsTrainingModeBanner } from '../header/payments-training-mode-banner';
import type { PaymentSettings } from '../payment-records';

/** A fee makes sense only together with who pays it. */
const fee = ['convenienceFeeBehavior', 'convenienceFee', 'convenienceFeePerc'] as const;

/** Whether a dashboard takes payments, and how the account does. */
@Component({
  selector: 'vlm-payments-settings-page',
  imports: [
    FormsModule,
    VlmButton2,
    VlmColorPickerPopup,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmMaxNumber,
    VlmMdCurrencyInput,
    VlmMdInput,
    VlmMinNumber,
    VlmPaymentsDisabledBanner,
    VlmPaymentsHeader,
    VlmPaymentsTrainingModeBanner,
    VlmRadioButton,
    VlmSimpleInput,
    VlmSwitcher3,
  ],
  templateUrl: './payments-settings-page.html',
  styleUrl: './payments-settings-page.scss',
})
export class PaymentsSettingsPage {
  private readonly api = inject(PaymentsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly form = viewChild(NgForm);

  protected readonly currentLocation = computed(() => this.permissionsService.currentLocation);
  protected readonly feeBehaviors = [
    { id: ConvenienceFeeBehavior.Merchant, name: 'No fee for contacts' },
    { id: ConvenienceFeeBehavior.Customer, name: 'Contacts pay the fee in addition' },
  ];

  /** Loaded anew with each dashboard. */
  protected readonly loading = resource({
    // Without a dashboard this is undefined, and the resource stays idle instead of loading.
    params: () => this.currentLocation()?.id,
    loader: async () => {
      try {
        return await this.api.getSettings();
      } catch (error) {
        this.vlmNotificationService.showFailure('There was error loading payments settings.', error);
        // Thrown on after the notice, so that the resource ends in its error state rather than
        // with undefined as a loaded value.
        throw error;
      }
    },
  });
  /**
   * hasValue() is asked first, since value() of a failed resource throws. The merge puts the
   * user's edits onto the latest record, with the three fee fields as one: if the user changes who
   * pays at fee 2 and the server now has 5, fee 2 is saved.
   */
  private readonly edited = editedRecord<PaymentSettings>(
    () => (this.loading.hasValue() ? this.loading.value() : undefined),
    (opened, edited, latest) => withChanges(opened, edited, latest, { together: fee }),
  );
  protected readonly settings = this.edited.value;
  protected readonly hasChanges = this.edited.hasChanges;
  protected readonly brandColor = linkedSignal(() =>
    this.loading.hasValue() ? this.loading.value().authviaMerchantColor : '',
  );
  /** As the switch stands: a refused one keeps its new position until another dashboard is chosen. */
  protected readonly isPaymentEnabled = linkedSignal({
    source: () => this.permissionsService.currentLocationId,
    // Untracked, because the dashboard also changes for other reasons, such as a message that
    // arrives, and each such change would otherwise set the switch back to the stored value.
    computation: () => untracked(() => !!this.currentLocation()?.authViaEnabled),
  });
  protected readonly isPaymentTerms = computed(() => this.settings()?.daysUntilDelinquent !== null);
  /** Contacts are to pay a fee, and there is none. */
  protected readonly isFeeMissing = computed(() => {
    // Before loading all three are undefined, which does not count as missing. A fee of 0 is no
    // fee, and a percentage of 2.9 alone is enough.
    const { convenienceFeeBehavior, convenienceFee, convenienceFeePerc } = this.settings() ?? {};
    return convenienceFeeBehavior === ConvenienceFeeBehavior.Customer && !convenienceFee && !convenienceFeePerc;
  });
  protected readonly isSubmitted = signal(false);
  protected readonly saving = attempt('Admin');
  protected readonly coloring = attempt('Admin');
  protected readonly switching = attempt('Admin');

  constructor() {
    askBeforeLeaving({ hasChanges: this.hasChanges, save: () => this.save() });
  }

  protected change(change: Partial<PaymentSettings>): void {
    // Makes a new object, as a signal given the same one again would not notify. Before the
    // settings are loaded, undefined stays undefined.
    this.settings.update((settings) => settings && { ...settings, ...change });
  }

  protected async save(): Promise<boolean> {
    this.isSubmitted.set(true);
    if (!this.settings() || this.form()?.invalid || this.isFeeMissing()) return false;
    // Remembered before the wait, to notice afterwards that the user has moved to another
    // dashboard.
    const dashboardId = this.currentLocation()?.id;
    const isSaved = await this.saving.run('There was error save payments settings.', () =>
      this.edited.save(
        () => this.api.getSettings(),
        (settings) => this.api.saveSettings(settings),
      ),
    );
    if (!isSaved) return false;
    // All dashboards share them, and another one has been opened with those of before.
    if (dashboardId !== this.currentLocation()?.id) this.loading.reload();
    this.vlmNotificationService.showSuccess('The changes were saved.');
    return true;
  }

  /** The colour is stored as it is chosen, apart from the other settings. */
  protected async saveColor(color: string): Promise<void> {
    // Set before the request, so that a choice made while it runs can be noticed: if A is being
    // stored and B is chosen, B is stored once A is done. After a failure nothing is repeated.
    this.brandColor.set(color);
    const isSaved = await this.coloring.run('There was error save brand color settings.', () =>
      this.api.setColor(color.replace('#', '')),
    );
    // Another one was chosen meanwhile.
    if (isSaved && this.brandColor() !== color) await this.saveColor(this.brandColor());
  }

  protected async togglePayment(isEnabled: boolean): Promise<void> {
    const id = this.currentLocation()?.id;
    this.isPaymentEnabled.set(isEnabled);
    if (id === undefined) return;
    const isStored = await this.switching.run('There was error enable payment.', () =>
      this.api.updateDashboard(id, isEnabled),
    );
    // The session learns of it only after the server has stored it, and by the id from the start,
    // so it is the right dashboard even if another was chosen meanwhile.
    if (isStored) this.permissionsService.changeLocation(id, { authViaEnabled: isEnabled });
  }
}
