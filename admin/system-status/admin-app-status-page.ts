/*
 * Loads the state of the components and a paged log of incidents independently of each other, and
 * derives the panels and the overall level from the first. Adding and editing both go through one
 * method that opens the dialog, hands it the present component states and waits for its result.
 * Unless the dialog ends without one, both records are loaded anew, so the page never patches its
 * own data after a save.
 */
import { Component, computed, inject } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import {
  VlmGridCellTemplate,
  VlmGridDetailsTemplate,
  VlmGridExpandCellTemplate,
} from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { pagedList } from '@client/kit/lists/paged-list';
import type { SortOption } from '@client/kit/lists/sort/sort-option';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { VlmAdminList } from '../core/list/vlm-admin-list';
import { AdminAppStatusApiService } from './api/admin-app-status-api-service';
import type { AppIncident } from './app-status';
import { AppComponentArea, AppIncidentStatus, areas, AppStatusLevel, componentsOf, levelOf } from './app-status';
import type { IncidentDialogData } from './incident-dialog/app-incident-dialog';
import { VlmIncidentUpdates } from './vlm-incident-updates';
import { VlmStatusLevel } from './vlm-status-level';

const sortItems: SortOption[] = [
  { id: 'date', description: 'Date', sort: 'desc' },
  { id: 'title', description: 'Title', sort: 'asc' },
  { id: 'status', description: 'Status', sort: 'desc' },
];

/** Shows which parts of the service work, and keeps the log of incidents from which that follows. */
@Component({
  selector: 'vlm-admin-app-status-page',
  imports: [
    LocalDatePipe,
    VlmAdminList,
    VlmButton2,
    VlmContentSpinner,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmGridDetailsTemplate,
    VlmGridExpandCellTemplate,
    VlmIncidentUpdates,
    VlmLoadFailed,
    VlmStatusLevel,
  ],
  templateUrl: './admin-app-status-page.html',
  styleUrl: './admin-app-status-page.scss',
  host: { class: 'vlm-admin-page' },
})
export class AdminAppStatusPage {
  private readonly adminAppStatusApiService = inject(AdminAppStatusApiService);
  private readonly dialogService = inject(DialogService);

  /**
   * A template reaches only members of its class, hence the function is repeated here.
   */
  protected readonly levelOf = levelOf;
  protected readonly sortItems = sortItems;
  protected readonly details = loadedRecord({
    owner: () => true,
    load: () => this.adminAppStatusApiService.getAppStatusDetails(),
    failure: 'There was error loading system status.',
  });
  /** The worst that holds now, if anything does. */
  protected readonly trouble = computed(() => {
    // Critical outranks warning when both flags are set. With neither, or before the details are
    // loaded, the result is falsy and not the resolved level.
    const details = this.details.value();
    if (details?.hasCriticals) return AppStatusLevel.Critical;
    return details?.hasWarnings && AppStatusLevel.Warning;
  });
  /**
   * Groups the components by area in the fixed order of the areas. An area without components gets
   * no panel, so before the details are loaded there is none. With Texts on warning and Pictures
   * working in area 1, the result is one panel at the warning level.
   */
  protected readonly panels = computed(() => {
    const all = this.details.value()?.componentStatuses ?? [];
    return areas
      .map(({ id, name }) => {
        const components = componentsOf(id, all);
        return { id, name, components, level: levelOf(components), hasList: id !== AppComponentArea.CoreConnectivity };
      })
      .filter(({ components }) => components.length);
  });
  protected readonly incidents = pagedList({
    owner: () => true,
    load: async (_, query) => {
      // Asks for every status, the resolved one included, as the log also keeps incidents that are
      // over.
      const { statuses } = AppIncidentStatus;
      const { incidents, totalCount } = await this.adminAppStatusApiService.getIncidents({ statuses }, query);
      return { data: incidents, totalCount };
    },
    start: { field: 'date', sort: 'desc', pageSize: 10 },
    failure: 'There was error loading incidents.',
  });

  /**
   * Without an incident id the dialog starts a record of its own.
   */
  protected addIncident(): Promise<void> {
    return this.openDialog({ title: 'New Incident' });
  }

  /**
   * Only the id is passed on: the dialog loads the incident itself and does not work on the row of
   * the list.
   */
  protected editIncident({ id }: AppIncident): Promise<void> {
    return this.openDialog({ title: 'Edit Incident', incidentId: id });
  }

  private async openDialog(data: Omit<IncidentDialogData, 'componentStatuses'>): Promise<void> {
    // Taken when the dialog opens; a later reload does not reach it. The dialog must copy these
    // records before it changes them, as they belong to the details shown here.
    const componentStatuses = this.details.value()?.componentStatuses ?? [];
    // The dialog is imported on first use. It may answer with a promise of the stored incident,
    // which this await also waits for, so the code below runs after the save even if the dialog
    // was closed before.
    const stored = await this.dialogService.ask(
      async () => (await import('./incident-dialog/app-incident-dialog')).AppIncidentDialog,
      { ...data, componentStatuses },
      { size: 'l', customClass: 'vlm-black-dialog-theme', backButtonIndex: 15 },
    );
    // It may be stored although its answer was lost.
    if (stored === undefined) return;
    // An incident also changes the levels of components, so the details are loaded again along
    // with the log.
    this.details.reload();
    this.incidents.reload();
  }
}
