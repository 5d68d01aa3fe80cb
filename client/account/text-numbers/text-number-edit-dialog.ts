/*
 * Asks for a dashboard's new name, saves it and closes with the saved name as its answer. The
 * caller gets an answer only after the server has taken the name, so it can put it into its list
 * without asking again.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { LookupDashboard } from '../../business/lookups/lookup-records';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { attempt } from '../../kit/requests/attempt';
import { DashboardsApiService } from './dashboards-api-service';

/** Gives a dashboard another name, and answers with it. */
@Component({
  selector: 'vlm-text-number-edit-dialog',
  imports: [FormsModule, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Edit Dashboard" />
    <form #form="ngForm" (ngSubmit)="form.valid && doUpdate()">
      <vlm-dialog3-body>
        <vlm-md-input name="name" label="Name" smaxlength="100" required [(ngModel)]="name" />
      </vlm-dialog3-body>
      <vlm-dialog3-footer dismissiveText="Cancel" primaryText="Save" [primaryLoading]="saving.busy()" />
    </form>
  `,
})
export class TextNumberEditDialogComponent extends DialogBase<LookupDashboard, string> {
  private readonly api = inject(DashboardsApiService);
  protected readonly name = signal(this.getData().description);
  protected readonly saving = attempt();

  protected async doUpdate(): Promise<void> {
    // The form's required check accepts a name made of spaces, so the trimmed name is checked once
    // more. What is sent and what is answered are the same trimmed text.
    const name = this.name().trim();
    if (!name) return;
    const isSaved = await this.saving.run('There was error save Text Number.', () =>
      this.api.updateLocation(this.getData().id, name),
    );
    // After a failure the dialog stays open with what was typed, and the user can try again.
    if (isSaved) this.answer(name);
  }
}
