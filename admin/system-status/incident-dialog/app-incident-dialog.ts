import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmBlackAreaInput } from '@client/kit/inputs/black/vlm-black-area-input';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmBlackDatePicker } from '@client/kit/inputs/pickers/date/vlm-black-date-picker';
import { attempt } from '@client/kit/requests/attempt';
import { readLatest, withChanges } from '@client/kit/requests/latest';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { VlmAdminChoice } from '../../core/choice/vlm-admin-choice';
import { AdminAppStatusApiService } from '../api/admin-app-status-api-service';
import type { AppComponentStatus, AppIncident, AppIncidentUpdate } from '../app-status';
import { AppIncidentStatus, areas, componentsOf } from '../app-status';
import { VlmAffectedArea } from './vlm-affected-area';

export interface IncidentDialogData {
  title: string;
  /** None for a new incident. */
  incidentId?: number;
  /** How the components are now, with which a new incident begins. */
  componentStatuses: readonly AppComponentStatus[];
}

/** Records an incident, or how it goes on. Nothing is stored before it is saved; answers the stored incident. */
@Component({
  selector: 'vlm-app-incident-dialog',
  imports: [
    FormsModule,
    LocalDatePipe,
    VlmAdminChoice,
    VlmAffectedArea,
    VlmBlackAreaInput,
    VlmBlackDatePicker,
    VlmBlackInput,
    VlmContentSpinner,
    VlmLoadFailed,
    dialogParts,
  ],
  templateUrl: './app-incident-dialog.html',
  styleUrl: './app-incident-dialog.scss',
})
export class AppIncidentDialog extends DialogBase<IncidentDialogData, Promise<AppIncident | false>> {
  private readonly adminAppStatusApiService = inject(AdminAppStatusApiService);

  protected readonly statuses = AppIncidentStatus.statuses;
  protected readonly loaded = loadedRecord({
    owner: () => this.data.incidentId,
    load: (id) => this.adminAppStatusApiService.getAppIncident(id),
    failure: 'There was error load incident.',
  });
  private readonly newIncident: AppIncident = {
    id: 0,
    requestUid: crypto.randomUUID(),
    title: '',
    description: '',
    date: new Date(),
    status: AppIncidentStatus.critical,
    components: this.data.componentStatuses.map((status) => ({ ...status })),
    updates: [],
  };
  /** A record of the dialog's own, which the fields change. */
  protected readonly incident = computed(() =>
    this.data.incidentId ? structuredClone(this.loaded.value()) : this.newIncident,
  );
  protected readonly areas = computed(() =>
    areas.map(({ id, name }) => ({ name, components: componentsOf(id, this.incident()?.components ?? []) })),
  );
  protected readonly updateText = signal('');
  protected readonly saving = attempt();
  private readonly form = viewChild(NgForm);

  /** What was typed as an update has left its box by then. */
  protected override holdsWork(): boolean {
    return super.holdsWork() || !!this.incident()?.updates.some(({ id }) => !id);
  }

  /** Called with Enter and when the box loses the focus, so that what was typed is never left out. */
  protected addUpdate({ updates }: AppIncident): void {
    const text = this.updateText().trim();
    this.updateText.set('');
    if (text) updates.push({ id: 0, requestUid: crypto.randomUUID(), text, timestamp: new Date() });
  }

  protected removeUpdate(incident: AppIncident, update: AppIncidentUpdate): void {
    incident.updates = incident.updates.filter((other) => other !== update);
  }

  protected async submit(): Promise<void> {
    const incident = this.incident();
    if (!incident || this.form()?.invalid) return;
    const storing = this.saving.run('There was error upsert incident.', async () =>
      this.adminAppStatusApiService.upsertAppIncident(await this.withLatest(incident)),
    );
    // Answered already now, so that the page also hears of it when the dialog is closed meanwhile.
    this.setResult(storing);
    if (await storing) this.answer(storing);
  }

  /** What was changed of an incident, on top of what the server has of it by now. */
  private async withLatest(incident: AppIncident): Promise<AppIncident> {
    const opened = this.loaded.value();
    if (!opened) return incident;
    const latest = await readLatest(this.adminAppStatusApiService.getAppIncident(opened.id));
    return withChanges(opened, incident, latest, {
      rows: { components: ({ appComponent }) => appComponent.id, updates: ({ id }) => id },
    });
  }
}
