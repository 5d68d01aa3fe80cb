/*
 * Shows the responses and settings of the current dashboard, switches between the two, and takes a
 * response through the edit dialog. Creating, copying and editing differ in the item and captions
 * they prepare; after that they share one path, which fetches settings, opens the dialog and saves
 * through the list service. A new response left unfinished is handed to the autoresponder service
 * as a draft and offered at the next creation. The list service is provided here, so the settings
 * component inside the page shares its state, which ends with the page.
 */
import type { CdkDragDrop } from '@angular/cdk/drag-drop';
import { CdkDrag, CdkDragHandle, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../../kit/dialogs/escape-markup';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import type { Choice } from '../../../kit/inputs/switches/vlm-choice-bar';
import { VlmChoiceBar } from '../../../kit/inputs/switches/vlm-choice-bar';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { SortByKeys } from '../../../kit/lists/sort/sort-by-keys';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { VlmButtonMenuPanel } from '../../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { DashboardClock } from '../../../session/time/dashboard-clock';
import { AutomationHeaderComponent } from '../../header/automation-header';
import type { AutoresponderItem } from '../autoresponder';
import { typeOf } from '../autoresponder';
import { AutoresponderService } from '../autoresponder-service';
import type { AutoresponderStatus } from '../autoresponder-status';
import { calcAutoresponderStatus } from '../autoresponder-status';
import type { AutoresponderRow } from './autoresponder-list-service';
import { AutoresponderListService } from './autoresponder-list-service';
import { AutoresponderSettingsComponent } from './autoresponder-settings';

const minute = 60_000;

/** What the current dashboard answers by itself, the first that may answer on top. */
@Component({
  selector: 'vlm-autoresponder-page',
  imports: [
    AutomationHeaderComponent,
    AutoresponderSettingsComponent,
    CdkDrag,
    CdkDragHandle,
    CdkDropList,
    FormsModule,
    SortByKeys,
    VlmButton2,
    VlmButtonMenuPanel,
    VlmChoiceBar,
    VlmContentSpinner,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmListTable,
    VlmSwitcher3,
  ],
  templateUrl: './autoresponder-page.html',
  styleUrl: './autoresponder-page.scss',
  providers: [AutoresponderListService],
})
export class AutoresponderPageComponent {
  protected readonly list = inject(AutoresponderListService);
  private readonly autoresponderService = inject(AutoresponderService);
  private readonly dashboardClock = inject(DashboardClock);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/autoresponder`;
  protected readonly settingsMode = signal(false);
  protected readonly modes: Choice<boolean>[] = [
    { value: false, name: 'Response List' },
    { value: true, name: 'Settings' },
  ];
  /**
   * A signal, so that the statuses shown are worked out again each minute without any other
   * change.
   */
  private readonly now = signal(new Date());

  constructor() {
    const timer = setInterval(() => this.now.set(new Date()), minute);
    // Angular does not stop an interval by itself, so without this it would go on after the page
    // is destroyed.
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
  }

  protected statusOf({ autoresponder }: AutoresponderRow): AutoresponderStatus {
    // The loaded office hours count for all rows; until they are there, the response's own
    // schedule stands in.
    const officeHours = this.list.settings.value()?.officeHours ?? autoresponder.schedule;
    return calcAutoresponderStatus(autoresponder, officeHours, this.dashboardClock.here(this.now()));
  }

  /**
   * Templates reach only members of the class, not imported functions.
   */
  protected readonly typeOf = typeOf;

  protected async createInDialog(): Promise<void> {
    const locationId = this.permissionsService.currentLocationId;
    if (locationId === undefined) return;
    const empty = { name: '', message: '', isEnabled: true, schedule: [] };
    // Without a draft the empty response applies. Files of a draft replace the empty attachment
    // lists below, as they are spread last.
    const { autoresponder = empty, ...files } = this.autoresponderService.getDraft() ?? {};
    const item = { attachments: [], addedAttachments: [], removedAttachments: [], ...files };
    // A draft may come from another dashboard, so the current id is set over its own.
    await this.processInDialog(
      { ...item, autoresponder: { ...autoresponder, locationId } },
      'New Autoresponse',
      'Add Response',
    );
  }

  protected async dupicateAutoresponder({ autoresponder, attachments }: AutoresponderRow): Promise<void> {
    // Without an id the copy is stored as a new response, and becomes the draft if left
    // unfinished; Lunch opens as Lunch (copy).
    const copy = { ...autoresponder, id: undefined, name: `${autoresponder.name} (copy)` };
    const item = { autoresponder: copy, attachments, addedAttachments: [], removedAttachments: [] };
    await this.processInDialog(item, 'Edit Auto Response', 'Save Response');
  }

  protected async editInDialog({ autoresponder, attachments }: AutoresponderRow): Promise<void> {
    const item = { autoresponder, attachments, addedAttachments: [], removedAttachments: [] };
    await this.processInDialog(item, 'Edit Auto Response', 'Save Response');
  }

  protected async remove(row: AutoresponderRow): Promise<void> {
    // The name is text written by users, hence escapeMarkup before it goes into the dialog's bold
    // part.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Autoresponse?',
      preText: 'This will permanently delete the autoresponse:',
      boldText: escapeMarkup(row.autoresponder.name),
      destructiveText: 'Delete Autoresponse',
    });
    if (isConfirmed) await this.list.remove(row);
  }

  protected drop({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    this.list.order.move(previousIndex, currentIndex);
  }

  private async processInDialog(opened: AutoresponderItem, header: string, submitButtonCaption: string): Promise<void> {
    const settings = await this.list.requireSettings();
    // No dialog without the right settings: they are undefined after a failed load, or if the user
    // switched dashboards while they were loading.
    if (settings?.locationId !== opened.autoresponder.locationId) return;
    const { officeHours } = settings;
    // The dialog edits this signal, while opened stays as it was; upsert compares the two to find
    // what the user changed.
    const item = signal(opened);
    let isStored = false;
    // Can be called again after a refusal, sending the item as it then is. The flag isStored lives
    // outside, as the code after the dialog decides by it.
    const save = async () => {
      isStored = await this.list.upsert(opened.autoresponder, item());
      // The dialog may have been left meanwhile, and what it held become the draft.
      if (isStored) this.autoresponderService.clearDraft();
      return isStored;
    };
    // Imported on demand, so the editor's code is fetched when a dialog is first opened.
    const load = async () => (await import('../editor/autoresponder-edit-dialog')).AutoresponderEditDialogComponent;
    const data = { item, header, submitButtonCaption, officeHours, autoresponders: this.list.responses.all(), save };
    const result = await this.dialogService.ask(load, data, { size: 'xl', dismissable: false });
    // Also who has gone to the settings comes back to it.
    const isUnfinished = opened.autoresponder.id === undefined && !isStored && result !== 'cancel';
    // A new response closed with settings or with no result becomes the draft; cancel or a stored
    // response clears it. An existing response closed unsaved and without a result leaves an
    // earlier draft alone.
    if (isUnfinished) this.autoresponderService.setDraft(item());
    else if (result) this.autoresponderService.clearDraft();
    // Going to the settings comes first, even if the response was stored.
    if (result === 'settings') this.settingsMode.set(true);
    // Whoever set their office hours first sees what became of the response.
    else if (isStored) this.settingsMode.set(false);
  }
}
