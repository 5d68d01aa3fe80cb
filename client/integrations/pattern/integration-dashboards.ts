/*
 * Shows a choice that its parent owns and reports what the user wants changed, without keeping any
 * of it. The radio buttons emit `onAll`, the boxes `onToggle`, and the parent has to pass in a new
 * `choice` for the rows to follow. The table is there only while not all dashboards take part. A
 * click anywhere in a row toggles its box, and a click on the box itself is stopped there, since
 * it would otherwise reach the row and toggle a second time.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { DashboardChange, DashboardChoice } from './dashboard-choice';

/** Lets a user say which dashboards take part. */
@Component({
  selector: 'vlm-integration-dashboards',
  imports: [FormsModule, TelPipe, VlmCheckbox, VlmRadioButton],
  template: `
    <div role="radiogroup" aria-label="Dashboards">
      <vlm-radio-button
        group="syncMode"
        name="selected"
        caption="Sync selected dashboards"
        [value]="false"
        [ngModel]="choice().all"
        (ngModelChange)="onAll.emit(false)"
      />
      <vlm-radio-button
        group="syncMode"
        name="all"
        caption="Sync all dashboards"
        [value]="true"
        [ngModel]="choice().all"
        (ngModelChange)="onAll.emit(true)"
      />
    </div>
    @if (!choice().all) {
      <table>
        <thead>
          <tr>
            <th>Sync with {{ platform() }}</th>
            <th>Dashboard #</th>
            <th>Name</th>
          </tr>
        </thead>
        <tbody>
          @for (row of rows(); track row.id) {
            <tr (click)="box.toggle()">
              <td>
                <vlm-checkbox
                  #box
                  [name]="'dashboard' + row.id"
                  [aria-label]="(row.phoneNumber | vlmTel) + ' ' + row.description"
                  [ngModel]="row.isActive"
                  (ngModelChange)="onToggle.emit({ locationId: row.id, isActive: $event })"
                  (click)="$event.stopPropagation()"
                />
              </td>
              <td class="vlm-numbers">{{ row.phoneNumber | vlmTel }}</td>
              <td>{{ row.description }}</td>
            </tr>
          }
        </tbody>
      </table>
    }
  `,
  styles: `
    :host,
    [role='radiogroup'] {
      display: grid;
    }

    :host {
      width: 100%;
      gap: var(--space-4);
    }

    table {
      border-collapse: collapse;
    }

    th {
      color: var(--text-muted);
      font-size: var(--text-xs);
      text-align: start;
    }

    th,
    td {
      padding: var(--space-2) var(--space-2) var(--space-2) 0;
      border-bottom: 1px solid var(--line);
      overflow-wrap: anywhere;
    }
  `,
})
export class IntegrationDashboards {
  /** As the head over the boxes calls it. */
  readonly platform = input.required<string>();
  /**
   * May hold ids without a row here, which the parent has to keep when it applies a change.
   */
  readonly choice = input.required<DashboardChoice>();
  /**
   * True for all dashboards, false for selected ones; the ids are not touched by either.
   */
  readonly onAll = output<boolean>();
  /**
   * One dashboard with its new state, not the whole list: clearing 2 emits `{ locationId: 2,
   * isActive: false }`.
   */
  readonly onToggle = output<DashboardChange>();

  private readonly permissionsService = inject(PermissionsService);
  /**
   * One row for each phone number of the user, ticked or not, and none without permissions. With
   * phone numbers 1 and 2 and the ids 2 and 3, row 1 is clear, row 2 is ticked, and 3 doesn't
   * appear.
   */
  protected readonly rows = computed(() =>
    (this.permissionsService.permissions?.phoneNumbers ?? []).map(({ id, phoneNumber, description }) => ({
      id,
      phoneNumber,
      description,
      isActive: this.choice().ids.includes(id),
    })),
  );
}
