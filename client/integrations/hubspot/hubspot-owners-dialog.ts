/*
 * Links owners in HubSpot with a default dashboard each. The rows from the caller stay unchanged
 * as the base, while a signal holds the edited ones. On saving, the owners are read again and the
 * edits merged into them, so the work of others survives. Unlike the Help Scout dialog this one
 * saves by itself, and its answer only tells the page to load again.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmDropdown } from '../../kit/inputs/dropdowns/vlm-dropdown';
import { attempt } from '../../kit/requests/attempt';
import { mergeRows, readLatest } from '../../kit/requests/latest';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { HubspotApiService } from './api/hubspot-api-service';
import type { HubspotOwner } from './api/hubspot-dto';

export interface HubspotOwnersData {
  /**
   * The owners as read just before opening. They must not be changed in place: submit compares the
   * edited rows with them.
   */
  owners: readonly HubspotOwner[];
  /**
   * Given only if some owner has a dashboard; without it the template shows no badge.
   */
  unlink?: () => Promise<boolean>;
}

/** Chooses the dashboards from which HubSpot's workflows text; answers true when something has changed. */
@Component({
  selector: 'vlm-hubspot-owners-dialog',
  imports: [FormsModule, UnlinkBadge, VlmDropdown, dialogParts],
  template: `
    <vlm-dialog3-header header="HubSpot: Workflow Actions" />
    <vlm-dialog3-body>
      @if (data.unlink; as unlink) {
        <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
      }
      <p>
        <i class="far fa-lightbulb" aria-hidden="true"></i>
        The Workflow Action feature is only available for HubSpot account plans that include workflow automations.
      </p>
      <table>
        <thead>
          <tr>
            <th>OWNER</th>
            <th>DEFAULT DASHBOARD</th>
          </tr>
        </thead>
        <tbody>
          @for (owner of owners(); track owner.ownerId) {
            <tr>
              <td>{{ owner.name }}</td>
              <td>
                <vlm-dropdown
                  titleField="descriptionOrPhone"
                  placeholder="(Select Dashboard)"
                  position="fixed"
                  [aria-label]="'Default dashboard of ' + owner.name"
                  [items]="permissionsService.permissions?.phoneNumbers"
                  [ngModel]="dashboardOf(owner)"
                  (ngModelChange)="selectLocation(owner, $event)"
                />
              </td>
            </tr>
          }
        </tbody>
      </table>
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" [primaryLoading]="saving.busy()" (onSumbit)="submit()" />
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
      color: var(--text-muted);
    }

    table {
      width: 100%;
      border-collapse: collapse;
    }

    th {
      color: var(--text-muted);
      font-size: var(--text-xs);
      text-align: start;
    }

    th,
    td {
      width: 50%;
      padding: var(--space-2) var(--space-2) var(--space-2) 0;
      border-bottom: 1px solid var(--line);
    }
  `,
})
export class HubspotOwnersDialogComponent extends DialogBase<HubspotOwnersData, true> {
  private readonly api = inject(HubspotApiService);
  /**
   * Starts as the very array in data.owners, which is why selectLocation builds new rows and
   * doesn't write into these.
   */
  protected readonly owners = signal(this.data.owners);
  protected readonly permissionsService = inject(PermissionsService);
  protected readonly saving = attempt();

  /** None for a dashboard that this user can't see; it stays linked until another one is chosen. */
  protected dashboardOf({ locationId }: HubspotOwner): Location | undefined {
    // The lookup takes undefined but not null for "no dashboard", hence the conversion.
    return this.permissionsService.getLocationById(locationId ?? undefined);
  }

  /**
   * Replaces the one row with this ownerId by a copy and keeps the other objects as they are. The
   * new array is also what makes the signal notify the template.
   */
  protected selectLocation({ ownerId }: HubspotOwner, { id: locationId }: Location): void {
    this.owners.update((owners) =>
      owners.map((owner) => (owner.ownerId === ownerId ? { ...owner, locationId } : owner)),
    );
  }

  /**
   * Reads, merges, then writes. If Ada was linked here with dashboard 1 while somebody else linked
   * Max with 2, the merge of base, edits and latest rows sends both links. Sending the edited rows
   * alone would remove Max's link, because the whole list is posted.
   */
  protected async submit(): Promise<void> {
    const isSaved = await this.saving.run('There was error update notifications settings', async () => {
      // Has to be read inside the attempt, right before the write: a failed read then ends the
      // saving before anything is sent, and the time in which another change could slip in stays
      // short.
      const latest = await readLatest(this.api.getHubspotOwners());
      await this.api.setHubspotOwners(mergeRows(this.data.owners, this.owners(), latest, ({ ownerId }) => ownerId));
    });
    // After a failure the dialog stays open with the user's choices, ready for another try.
    if (isSaved) this.answer(true);
  }
}
