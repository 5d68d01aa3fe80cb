/*
 * Shows the receptionist of the current location and lets the user change its mode or the settings
 * of a mode. The loaded record decides which mode is on; two flags follow it for the switches, and
 * may run ahead of it while a dialog or a request is open. The toggle methods expect the flag to
 * have been moved already, and then ask, edit or store. A stored record replaces the loaded one,
 * and the flags are then set from it again.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { nextPaint } from '../../../core/lifecycle/next-paint';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import type { DialogClass } from '../../../kit/dialogs/dialog-records';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { attempt } from '../../../kit/requests/attempt';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PhoneNumberType } from '../../../session/permissions/permissions';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AutomationHeaderComponent } from '../../header/automation-header';
import { ReceptionistApiService } from '../api/receptionist-api-service';
import type { Receptionist, ReceptionistEditData } from '../receptionist';
import { ReceptionistMode } from '../receptionist';

/** Decides what callers of the current dashboard's number hear. */
@Component({
  selector: 'vlm-receptionist-page',
  imports: [AutomationHeaderComponent, FormsModule, VlmButton2, VlmContentSpinner, VlmLoadFailed, VlmSwitcher3],
  templateUrl: './receptionist-page.html',
  styleUrl: './receptionist-page.scss',
})
export class ReceptionistPageComponent {
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly receptionistApiService = inject(ReceptionistApiService);
  private readonly subscriptions = unsubscribeAll<'location'>();

  protected readonly modes = ReceptionistMode;
  protected readonly helpLink = `${AppConfig.zentoriaLink}/receptionist`;
  protected readonly currentLocation = computed(() => this.permissionsService.currentLocation);
  /**
   * Also true while there is no current location, since undefined is not SmsHosted either.
   */
  protected readonly isVoiceGreetingEnabled = computed(
    () => this.currentLocation()?.phoneNumberType !== PhoneNumberType.SmsHosted,
  );
  protected readonly receptionist = loadedRecord<Receptionist, LocationId>({
    owner: () => this.currentLocation()?.id,
    load: (id) => this.receptionistApiService.getReceptionist(id),
    failure: 'There was error loading setting.',
  });
  /**
   * Undefined until a record is there, which leaves both switches off.
   */
  protected readonly selectedMode = computed(() => this.receptionist.value()?.mode);
  /**
   * Writable, so that the switch can move before anything is stored; a change of the selected mode
   * sets it anew.
   */
  protected readonly isAutomatedGreeting = linkedSignal(
    () => this.selectedMode() === ReceptionistMode.automatedGreeting,
  );
  protected readonly isCallForwarding = linkedSignal(() => this.selectedMode() === ReceptionistMode.callForwarding);
  protected readonly saving = attempt();

  constructor() {
    this.subscriptions.location = this.permissionsService.subscribeLocationChanged(() => {
      if (!this.receptionist.isLoading()) this.receptionist.reload();
    });
  }

  /**
   * The flag tells what the user wants now: true means just switched on. The modes exclude each
   * other, so the other switch goes off at once. Switching off needs no question, as no forwarding
   * is lost by it.
   */
  protected async toggleAutomatedGreeting(): Promise<void> {
    if (this.isAutomatedGreeting()) {
      this.isCallForwarding.set(false);
      await this.selectAutomatedGreeting(true);
    } else await this.returnToStandardMessage();
  }

  protected async toggleCallForwarding(): Promise<void> {
    // Taken before the question is asked, so that a yes counts for the location it was asked
    // about, even if another one has become current by then.
    const locationId = this.currentLocation()?.id;
    // Switching on gives nothing up and goes straight to the setup dialog. Switching off asks
    // first, and a no only moves the switch back.
    if (this.isCallForwarding()) {
      this.isAutomatedGreeting.set(false);
      await this.selectCallForwarding(true);
    } else if (await this.checkDisableCallForwarding()) await this.returnToStandardMessage(locationId);
    else await this.setFlags();
  }

  /**
   * With enableMode the dialog also changes the mode, so a running call forwarding has to be given
   * up first. Without it only the settings are edited, and nothing is asked.
   */
  protected async selectAutomatedGreeting(enableMode: boolean): Promise<void> {
    if (enableMode && !(await this.checkDisableCallForwarding())) {
      // After a no, the greeting's switch goes off again and that of call forwarding on.
      await this.setFlags();
      return;
    }
    // The dialog is passed as a function that imports it, which keeps its code out of the page's
    // own until it is called for.
    await this.edit(
      async () => (await import('../dialogs/automated-greeting-dialog')).AutomatedGreetingDialogComponent,
      enableMode,
    );
  }

  protected selectCallForwarding(enableMode: boolean): Promise<void> {
    return this.edit(
      async () => (await import('../dialogs/call-forwarding-setup-dialog')).CallForwardingSetupDialogComponent,
      enableMode,
    );
  }

  private async edit(
    dialog: () => Promise<DialogClass<ReceptionistEditData, Receptionist>>,
    enableMode: boolean,
  ): Promise<void> {
    // Both are read before the dialog opens, so the answer is kept under the location that was
    // edited and not under one chosen later.
    const [receptionist, locationId] = [this.receptionist.value(), this.currentLocation()?.id];
    if (!receptionist || locationId === undefined) return;
    const stored = await this.dialogService.ask(dialog, { receptionist, locationId, enableMode });
    // A dialog that was left without saving brings no record. The loaded one then stays, and the
    // flags below fall back to its mode.
    if (stored) this.receptionist.keep(locationId, stored);
    await this.setFlags();
  }

  /** Whether call forwarding is off, or may be given up. */
  private async checkDisableCallForwarding(): Promise<boolean> {
    // The stored mode is asked, not the flag, which the user may already have moved.
    if (this.selectedMode() !== ReceptionistMode.callForwarding) return true;
    const load = async () =>
      (await import('../dialogs/disable-call-forwarding-dialog')).VlmDisableCallForwardingDialogComponent;
    // Only a plain true is a yes; a dialog that is closed without an answer leaves call forwarding
    // on.
    return (await this.dialogService.ask(load)) === true;
  }

  /**
   * The location defaults to the current one; a caller that has waited for an answer passes the
   * one it started with.
   */
  private async returnToStandardMessage(locationId = this.currentLocation()?.id): Promise<void> {
    if (locationId === undefined) return;
    const stored = await this.saving.run('There was error save setting.', () =>
      this.receptionistApiService.setReceptionistMode(locationId, ReceptionistMode.standardMessage),
    );
    // If storing fails there is no record to keep, the selected mode stays as it was, and the
    // switch moves back.
    if (stored) this.receptionist.keep(locationId, stored);
    await this.setFlags();
  }

  /** Puts the switches where the current mode has them, wherever the user has moved them. */
  private async setFlags(): Promise<void> {
    // A move that is undone before it was drawn would stay on the screen.
    await nextPaint();
    // Set by hand, because the linked signals start anew only when the selected mode changes.
    // After a refused switch from callForwarding it has not changed, and the flags would stay at
    // true and false instead of false and true.
    this.isAutomatedGreeting.set(this.selectedMode() === ReceptionistMode.automatedGreeting);
    this.isCallForwarding.set(this.selectedMode() === ReceptionistMode.callForwarding);
  }
}
