/*
 * Lets the user tick the dashboards that get Square's groups, and sends nothing itself. Each tick
 * replaces the choice held in a signal, and saving answers with that choice for the page to store.
 * If the page passed an unlink function, a badge offers it, and the dialog then closes with a word
 * instead of a choice.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { DashboardChoice } from '../pattern/dashboard-choice';
import { withDashboard } from '../pattern/dashboard-choice';
import { UnlinkBadge } from '../pattern/unlink-badge';

export interface SquareContactSyncData {
  choice: DashboardChoice;
  /**
   * Left out while no dashboard is synced; the template then shows no badge.
   */
  unlink?: () => Promise<boolean>;
}

/** Chooses the dashboards to which Square's groups come; answers with them, or "unlinked". */
@Component({
  selector: 'vlm-square-contact-sync-dialog',
  imports: [FormsModule, UnlinkBadge, VlmCheckbox, dialogParts],
  template: `
    <vlm-dialog3-header header="Square: Contact Sync" />
    <vlm-dialog3-body>
      @if (data.unlink; as unlink) {
        <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer('unlinked')" />
      }
      <p>
        Contact groups within Square will be automatically synced as Velmora groups in real time.<br />
        A new group in Velmora will also be created for Square Loyalty Customers.
      </p>
      <p>Groups are not location-specific and may appear in any dashboards selected.</p>
      @for (dashboard of permissionsService.permissions?.phoneNumbers; track dashboard.id) {
        <vlm-checkbox
          [caption]="dashboard.descriptionOrPhone"
          [ngModel]="choice().ids.includes(dashboard.id)"
          (ngModelChange)="toggle(dashboard.id, $event)"
        />
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" (onSumbit)="answer(choice())" />
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
    }

    vlm-checkbox {
      display: block;
      margin-bottom: var(--space-3);
    }
  `,
})
export class SquareContactSyncDialogComponent extends DialogBase<SquareContactSyncData, DashboardChoice | 'unlinked'> {
  /**
   * The template reads the dashboards through an optional chain, so without permissions there are
   * no checkboxes.
   */
  protected readonly permissionsService = inject(PermissionsService);
  /**
   * Starts from the page's choice. DialogBase has to provide data before this initializer runs.
   */
  protected readonly choice = signal(this.data.choice);

  protected toggle(locationId: LocationId, isActive: boolean): void {
    // The update has to yield a new object, because a signal given the same reference notifies
    // nobody and the checkboxes would keep their old state.
    this.choice.update((choice) => withDashboard(choice, { locationId, isActive }));
  }
}
