/*
 * Lets the user edit the dashboard's office hours, in place or in a dialog on small screens, and
 * offers the cooldown times. The settings themselves live in the list service that the page
 * provides; only the state of the editing is kept here. That state forms a chain: another
 * dashboard ends the edit mode, and a change of the edit mode drops the edited hours.
 */
import { Component, computed, inject, linkedSignal, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmFocusService } from '../../../kit/inputs/control/vlm-focus-service';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ScheduleEditComponent } from '../../schedule/schedule-edit';
import type { ScheduleChange } from '../../schedule/schedule-period';
import type { AutoresponderSettings } from '../autoresponder';
import { AutoresponderListService } from './autoresponder-list-service';

/** The office hours, the cooldown timer and the treatment of escalated messages. */
@Component({
  selector: 'vlm-autoresponder-settings',
  imports: [
    FormsModule,
    ScheduleEditComponent,
    VlmButton2,
    VlmCheckbox,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmPopperTooltip,
    VlmRadioButton,
  ],
  templateUrl: './autoresponder-settings.html',
  styleUrl: './autoresponder-settings.scss',
})
export class AutoresponderSettingsComponent {
  protected readonly list = inject(AutoresponderListService);
  private readonly dialogService = inject(DialogService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly vlmFocusService = inject(VlmFocusService);

  private readonly timezones = resource({ loader: () => this.lookupApiService.getTimeZones() });
  protected readonly timezoneName = computed(() => {
    const id = this.permissionsService.currentLocation?.timeZoneId;
    // Reading the value of a failed resource throws, so hasValue is asked first; while loading or
    // after a failure the name is Unknown timezone.
    const zones = this.timezones.hasValue() ? this.timezones.value() : [];
    return zones.find((zone) => zone.id === id)?.name || 'Unknown timezone';
  });
  /**
   * Reduced to the id, so that a changed timer or checkbox, which replaces the settings object,
   * does not close an open editor.
   */
  private readonly dashboard = computed(() => this.list.settings.value()?.locationId);
  protected readonly editOfficeHoursMode = linkedSignal({ source: this.dashboard, computation: () => false });
  protected readonly editedOfficeHours = linkedSignal<unknown, ScheduleChange | undefined>({
    source: this.editOfficeHoursMode,
    // Entering or leaving the edit mode starts without hours, so the remains of an abandoned edit
    // cannot be saved later.
    computation: () => undefined,
  });

  /**
   * The values are minutes: 24 hours is 24 times 60, or 1440.
   */
  protected readonly timers = [
    { value: 30, name: '30 minutes' },
    { value: 60, name: '1 hour' },
    { value: 120, name: '2 hours' },
    { value: 360, name: '6 hours' },
    { value: 720, name: '12 hours' },
    { value: 1440, name: '24 hours' },
  ];

  protected async editOfficeHours(settings: AutoresponderSettings): Promise<void> {
    if (!this.screenUtilService.isMobileOrSmallTablet()) {
      this.editOfficeHoursMode.set(true);
      this.vlmFocusService.focus('officeHours');
      return;
    }
    const load = async () => (await import('./office-hours-dialog')).OfficeHoursDialogComponent;
    // Bound to the settings the dialog was opened with, so the hours go to that dashboard even if
    // another is chosen meanwhile.
    const save = ({ items }: ScheduleChange) => this.list.setOfficeHours(settings, items);
    await this.dialogService.ask(load, { officeHours: settings.officeHours, save });
  }

  protected async saveOfficeHoursEdit(settings: AutoresponderSettings): Promise<void> {
    const edited = this.editedOfficeHours();
    if (!edited?.isValid) return;
    const isStored = await this.list.setOfficeHours(settings, edited.items);
    // A refused save leaves the editor open with its hours. After a switch the mode belongs to
    // another dashboard and is not touched.
    if (isStored && settings.locationId === this.dashboard()) this.editOfficeHoursMode.set(false);
  }
}
