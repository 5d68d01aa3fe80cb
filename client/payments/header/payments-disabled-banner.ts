/*
 * Decides who sees the introduction to payments, remembers whether it is folded, and follows an
 * administrator through the merchant set-up. Nearly everything derives from the permissions, so
 * reloading them is what moves the banner on: a live gateway ends the request for the set-up
 * address, and live mode hides the banner from administrators. The folded state is read from the
 * user's settings once the user is known and written back at each toggle.
 */
import { Component, computed, inject, linkedSignal, resource, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { UserSettingsService } from '../../core/storage/user-settings-service';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PaymentsApiService } from '../api/payments-api-service';
import { PaymentsService } from '../payments-service';

const expandedSetting = 'vlmPaymentsDisabledBannerState';

/** Introduces payments, and leads administrators through the merchant set-up into the live mode. */
@Component({
  selector: 'vlm-payments-disabled-banner',
  imports: [VlmFoldHeading, VlmPageLink],
  templateUrl: './payments-disabled-banner.html',
  styleUrl: './payments-disabled-banner.scss',
  host: { '(window:focus)': 'lookAtSetUp()' },
})
export class VlmPaymentsDisabledBanner {
  private readonly api = inject(PaymentsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly userSettingsService = inject(UserSettingsService);
  protected readonly paymentsService = inject(PaymentsService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/payments`;
  protected readonly isAdministrator = computed(() => this.permissionsService.isAdministrator);
  protected readonly hasGateway = computed(() => !!this.permissionsService.permissions?.authViaHasLivePaymentGateway);
  /**
   * Administrators go by the account's live mode, others by the current location's switch.
   * Comparing with false itself keeps the banner away while the permissions or the location are
   * still unknown.
   */
  protected readonly isShown = computed(() => {
    const { permissions, currentLocation } = this.permissionsService;
    return this.isAdministrator()
      ? permissions?.authViaIsLiveMode === false
      : currentLocation?.authViaEnabled === false;
  });
  protected readonly title = computed(() => (this.isAdministrator() ? 'Welcome to Velmora Payments' : 'Payments'));

  private readonly stored = resource({
    params: () => this.permissionsService.userId,
    // Any answer but the text 'false' counts as expanded, so a user who has stored nothing sees
    // the banner open. The loader waits while the user's id is undefined.
    loader: async ({ params: userId }) =>
      (await this.userSettingsService.getSetting(userId, expandedSetting)) !== 'false',
  });
  /**
   * Takes the stored state when it arrives and lets toggle overrule it; undefined until then.
   */
  protected readonly isExpanded = linkedSignal(() => this.stored.value());

  /** Only administrators whose account has no merchant account yet may ask for it. */
  protected readonly merchantSetUp = resource({
    // A resource stays idle while its params are undefined, so false has to be turned into that;
    // otherwise the address would be requested for everyone.
    params: () => (this.isAdministrator() && !this.hasGateway()) || undefined,
    loader: () => this.api.getMerchantSetUp(),
  });
  /** The set-up happens on a page of the provider's; whoever comes back from there sees how far it is. */
  protected readonly isSettingUp = signal(false);

  protected toggle(): void {
    const isExpanded = !this.isExpanded();
    // The banner changes at once, without waiting for the save; with no user known, the choice is
    // not stored.
    this.isExpanded.set(isExpanded);
    const { userId } = this.permissionsService;
    if (userId !== undefined) void this.userSettingsService.saveSetting(userId, expandedSetting, isExpanded);
  }

  protected lookAtSetUp(): void {
    // Focus returns to the window often, so the permissions are reloaded only between the start of
    // the set-up and the appearance of the gateway.
    if (this.isSettingUp() && !this.hasGateway()) void this.permissionsService.reloadPermissions();
  }
}
