/*
 * Lets staff edit a copy of the form handed in, then stores it as a new dashboard or as a change,
 * depending on whether an id came along. Adding sends the whole form with a request id that stays
 * the same for the life of the dialog. Changing reads the dashboard again and lays just the edited
 * fields over it. Both ways end in `finish`; a failed try doesn't get there, so the dialog stays
 * open for another.
 */
import { Component, inject, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmPhone } from '@client/kit/inputs/validators/edit-validators';
import { attempt } from '@client/kit/requests/attempt';
import { changesOf, readLatest } from '@client/kit/requests/latest';
import { VlmAdminChoice } from '../../core/choice/vlm-admin-choice';
import { carriers, phoneNumberStatuses, phoneNumberTypes, showModes, stopMessages } from '../admin-account-records';
import type { AdminDashboardForm } from './admin-account-dashboard';
import { formOf } from './admin-account-dashboard';
import { AdminAccountDashboardsApiService } from './api/admin-account-dashboards-api-service';

/**
 * What the opener hands over. `form` serves twice, as the starting values and later as the state
 * to compare with, so it must not be altered while the dialog is open.
 */
interface DashboardData {
  accountId: number;
  /** None adds a dashboard. */
  dashboardId?: LocationId;
  form: AdminDashboardForm;
  /** Called once it is stored, also when the dialog has been closed by then. */
  onSaved: () => void;
}

/** Adds a dashboard to an account, or changes one; answers its id once it is stored. */
@Component({
  selector: 'vlm-admin-dashboard-dialog',
  imports: [FormsModule, VlmAdminChoice, VlmBlackInput, VlmPhone, dialogParts],
  templateUrl: './admin-dashboard-dialog.html',
})
export class AdminDashboardDialogComponent extends DialogBase<DashboardData, number> {
  private readonly adminAccountDashboardsApiService = inject(AdminAccountDashboardsApiService);
  private readonly ngForm = viewChild.required(NgForm);

  protected readonly carriers = carriers;
  protected readonly phoneNumberStatuses = phoneNumberStatuses;
  protected readonly phoneNumberTypes = phoneNumberTypes;
  protected readonly showModes = showModes;
  protected readonly stopMessages = stopMessages;
  /**
   * The ids are real booleans, as in the form's field; texts like 'false' would count as true.
   */
  protected readonly p2pModes = [
    { id: true, name: 'Yes' },
    { id: false, name: 'No' },
  ];
  protected readonly resolveModes = [
    { id: true, name: 'Resolve' },
    { id: false, name: 'Do Not Resolve' },
  ];

  protected readonly isNew = this.data.dashboardId === undefined;
  /**
   * A shallow copy is enough, because the fields staff enter are plain values. Binding to
   * `data.form` itself would make both sides of the later comparison the same object, and no
   * change would ever be found.
   */
  protected readonly form = { ...this.data.form };
  protected readonly saving = attempt();
  /** A second try, after its answer was lost, makes nothing twice. */
  private readonly requestUid = crypto.randomUUID();

  protected async submit(): Promise<void> {
    if (this.ngForm().invalid) return;
    const { accountId, dashboardId } = this.data;
    if (dashboardId === undefined) {
      const add = () => this.adminAccountDashboardsApiService.createDashboard(accountId, this.form, this.requestUid);
      const added = await this.saving.run('There was error adding dashboard.', add);
      if (added) this.finish(added.id);
    } else {
      // Reading and writing are one attempt, so a failed reading is reported like a failed update
      // and nothing is written.
      const save = async () => {
        const details = this.adminAccountDashboardsApiService.getDashboardDetails(accountId, dashboardId);
        // A deleted one can still be read.
        const latest = await readLatest(details.then((found) => (found.dateDeleted ? undefined : found)));
        // Say the dialog opened with status 6, the status is 42 by now and the name was changed to
        // 'Far North'. `formOf(latest)` brings 42, and `changesOf` adds only the name. Sending
        // `this.form` as it is would set the status back to 6.
        const changed = { ...formOf(latest), ...changesOf(this.data.form, this.form) };
        await this.adminAccountDashboardsApiService.updateDashboard(accountId, dashboardId, changed);
      };
      // The update answers with nothing, so the id passed on is the one the dialog was opened
      // with.
      if (await this.saving.run('There was error updating dashboard.', save)) this.finish(dashboardId);
    }
  }

  /**
   * The opener is told first and answered second, so its reloads are under way before it acts on
   * the id.
   */
  private finish(dashboardId: LocationId): void {
    this.data.onSaved();
    this.answer(dashboardId);
  }
}
