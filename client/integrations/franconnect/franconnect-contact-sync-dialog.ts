/*
 * Edits which franchises feed each dashboard, starting from the data that the page passes in. Both
 * switches and the mapping are copied to signals, so the original data stays as it was and serves
 * as the baseline on saving. Each assignment replaces one entry of the mapping, which refreshes
 * the rows. Submitting either raises a warning or saves, and saving answers with both switches and
 * only the dashboards that differ.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { NoDashboardsWarning } from '../pattern/no-dashboards-warning';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { FranchiseMenu } from './franchise-menu';
import type { FranchiseMapping } from './franchise-mapping';
import { mappingChanges } from './franchise-mapping';
import type { FranconnectFranchise, FranconnectMappingChange } from './franconnect-dto';

export interface FranconnectContactSyncData {
  franchises: readonly FranconnectFranchise[];
  isForAll: boolean;
  mapping: FranchiseMapping;
  isGrouped: boolean;
  /**
   * The page passes this only while the sync is on for some dashboard.
   */
  unlink?: () => Promise<boolean>;
}

/**
 * A null id lets contacts without a franchise be chosen through the same menu as real franchises.
 */
const unassigned: FranconnectFranchise = { franchiseId: null, franchiseName: 'All unassigned contacts' };

/** Says which franchises' contacts come to which dashboard; answers with what has been changed, or "unlinked". */
@Component({
  selector: 'vlm-franconnect-contact-sync-dialog',
  imports: [
    FormsModule,
    FranchiseMenu,
    NoDashboardsWarning,
    TelPipe,
    UnlinkBadge,
    VlmCheckbox,
    VlmRadioButton,
    dialogParts,
  ],
  templateUrl: './franconnect-contact-sync-dialog.html',
  styleUrl: './franconnect-contact-sync-dialog.scss',
})
export class FranconnectContactSyncDialogComponent extends DialogBase<
  FranconnectContactSyncData,
  FranconnectMappingChange | 'unlinked'
> {
  private readonly permissionsService = inject(PermissionsService);
  protected readonly franchises = [unassigned, ...this.data.franchises];
  protected readonly isForAll = signal(this.data.isForAll);
  protected readonly isGrouped = signal(this.data.isGrouped);
  private readonly mapping = signal(this.data.mapping);
  /**
   * Rows come from the user's phone numbers, not from the mapping, so a dashboard without an entry
   * still appears, with an empty list.
   */
  protected readonly rows = computed(() =>
    (this.permissionsService.permissions?.phoneNumbers ?? []).map((dashboard) => ({
      ...dashboard,
      franchiseIds: this.mapping().get(dashboard.id) ?? [],
    })),
  );
  protected readonly isWarning = signal(false);

  protected assign(locationId: LocationId, franchiseIds: readonly (number | null)[]): void {
    // A new map is needed because a signal compares by reference: changing the old one in place
    // would neither refresh the rows nor leave the baseline intact.
    this.mapping.update((mapping) => new Map([...mapping, [locationId, franchiseIds]]));
  }

  protected submit(): void {
    // An empty mapping counts as empty too, since "every" is true for no values. Entries of
    // dashboards that have no row are also examined, so one of them with a franchise prevents the
    // warning.
    const isEmpty = !this.isForAll() && [...this.mapping().values()].every((ids) => ids.length === 0);
    if (isEmpty) this.isWarning.set(true);
    else this.save();
  }

  /**
   * Runs without the check for emptiness, which belongs to submit alone.
   */
  protected save(): void {
    this.answer({
      isEnabledForAllLocations: this.isForAll(),
      isCRMContactFranchiseSync: this.isGrouped(),
      locationsToChange: mappingChanges(this.data.mapping, this.mapping()),
    });
  }
}
