/*
 * Chooses between the welcome card and the hosting notice for the current location, and gives way
 * once its number is hosted. The status comes from a request per location and from pushed hosting
 * events, both kept in the same record. What the user entered earlier is read separately, to fill
 * in the signer's e-mail and to join the right hub groups. As soon as a status says hosted, the
 * permissions are reloaded.
 */
import { Component, computed, effect, inject, linkedSignal, resource, untracked } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { SmsHostingStatus } from '../../../session/permissions/sms-hosting-status';
import { UserService } from '../../../session/preferences/user-service';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import type { HostingStatus, OnboardingStatus, SmsHostingState } from '../sms-hosting-records';
import { HostingProvider, isHosted } from '../sms-hosting-records';
import { followHosting, injectHostingGroups } from '../workflow/hosting-group';
import { InHosting } from './in-hosting';
import { OnboardingWelcome } from './onboarding-welcome';

/**
 * Statuses that still keep the welcome card up. Undefined is part of the type so that a status not
 * yet loaded can be looked up; it is not in the list and so counts as not pending.
 */
const pending: readonly (string | undefined)[] = ['loaSubmitted', 'loaSigned', 'carrierProcessing', 'failed'];

/** What stands in the place of the conversations until the dashboard can text: how far it is, and what is left to do. */
@Component({
  selector: 'vlm-onboarding-queue',
  imports: [InHosting, OnboardingWelcome, VlmContentSpinner],
  template: `
    @if (isWelcome()) {
      <vlm-onboarding-welcome
        [notifyPhone]="hosting.value()?.readyNotificationPhoneNumber"
        [onboardingStatus]="hosting.value()?.status"
        [signerEmail]="signerEmail()"
        (onConnected)="hosting.reload()"
      />
    } @else if (hosting.value()) {
      <vlm-in-hosting />
    }
    <vlm-content-spinner local [show]="hosting.isLoading() && !hosting.value()" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      min-height: 240px;
    }
  `,
})
export class OnboardingQueueComponent {
  private readonly api = inject(SmsHostingApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly userService = inject(UserService);
  private readonly subscriptions = unsubscribeAll();
  private readonly joinGroups = injectHostingGroups();
  /**
   * Shared by the loader and take(), which may both find the number hosted while a reload is still
   * running.
   */
  private isReloading = false;

  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  protected readonly hosting = loadedRecord<HostingStatus, LocationId>({
    owner: this.locationId,
    load: async (locationId) => {
      const { phoneNumberStatusId } = this.permissionsService.getLocationById(locationId) ?? {};
      // Known from the permissions already, so no request is made, and returning before the check
      // below means no further reload is started.
      if (phoneNumberStatusId === SmsHostingStatus.Completed) return { status: 'hosted' };
      const hosting = await this.api.getOnbHostingStatus(locationId);
      // It was done while another dashboard was on show.
      if (isHosted(hosting.status)) void this.openConversations();
      return hosting;
    },
    failure: 'There was a problem check phone number status.',
  });
  /** What was entered on this machine, perhaps for another dashboard. */
  private readonly entered = resource({
    // The loader uses the location alone; the status is here so that the entered state is read
    // again when the hosting record changes, for instance after a letter was sent.
    params: () => ({ locationId: this.locationId(), status: this.hosting.value()?.status }),
    loader: async ({ params }) => {
      const state = await this.userService.getSmsHostingState<SmsHostingState>();
      // State entered for another location becomes an empty object, so neither its signer nor its
      // order number is used here.
      return state.locationId === params.locationId ? state : {};
    },
  });
  protected readonly signerEmail = computed(() => {
    // hasValue() comes first because value() throws on a resource that has failed.
    const entered = this.entered.hasValue() ? this.entered.value() : undefined;
    return this.hosting.value()?.email || entered?.onboardingLoaRequest?.email;
  });

  /** Once there was something to do, the card stays until the conversations take its place. */
  protected readonly isWelcome = linkedSignal<{ locationId?: LocationId; isDue: boolean }, boolean>({
    source: () => ({ locationId: this.locationId(), isDue: this.isSomethingDue() }),
    // Location 5 with something due gives true, and stays true when nothing is due any more. A
    // switch to location 6 with nothing due gives false, as the previous source was 5.
    computation: ({ locationId, isDue }, previous) =>
      isDue || (previous?.source.locationId === locationId && previous?.value === true),
  });

  constructor() {
    followHosting(this.locationId, (status) => this.take(status));
    // The last step may have been done while the hub was away, also that of the registration.
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() => {
      this.hosting.reload();
      void this.permissionsService.reloadPermissions(true);
    });
    effect(() => {
      const locationId = this.locationId();
      const entered = this.entered.hasValue() ? this.entered.value() : undefined;
      // Runs again once the entered state arrives, since the order number is undefined until then.
      // Untracked, so that signals read while joining do not become triggers of this effect.
      untracked(() => this.joinGroups(locationId, entered?.hostedNumberOrderId));
    });
  }

  private isSomethingDue(): boolean {
    const { currentLocation: location, permissions } = this.permissionsService;
    if (!location || !permissions) return false;
    // With the nag bar on and the registration submitted, a Twilio number still counts as open,
    // while one of another carrier does not.
    const isRegistrationOpen =
      location.carrierId === HostingProvider.Twilio ? permissions.showTenDLCNagBar : !permissions.isTenDlcSubmitted;
    return (
      location.phoneNumberStatusId === SmsHostingStatus.HostingNotStarted ||
      isRegistrationOpen ||
      pending.includes(this.hosting.value()?.status)
    );
  }

  private take(status: OnboardingStatus): void {
    const locationId = this.locationId();
    if (locationId === undefined) return;
    // Spreads the old record so that the notification number and the signer's e-mail outlast a
    // pushed status, which brings neither.
    this.hosting.keep(locationId, { ...this.hosting.value(), status });
    if (isHosted(status)) void this.openConversations();
  }

  private async openConversations(): Promise<void> {
    if (this.isReloading) return;
    this.isReloading = true;
    await this.permissionsService.reloadPermissions(true);
    this.isReloading = false;
  }
}
