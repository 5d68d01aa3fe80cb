import { Component, computed, signal } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { DashboardChoice } from './dashboard-choice';
import { withDashboard } from './dashboard-choice';
import { IntegrationDashboards } from './integration-dashboards';
import { NoDashboardsWarning } from './no-dashboards-warning';
import { UnlinkBadge } from './unlink-badge';

export interface DashboardSyncData {
  title: string;
  platform: string;
  choice: DashboardChoice;
  /** What its user has to know. */
  hint?: string;
  /** Switches the feature off after a question; only for one that is set up. True when it is off. */
  unlink?: () => Promise<boolean>;
  /** Says nothing about a choice without any dashboard. */
  isUnwarned?: boolean;
}

/** Chooses the dashboards that take part in a feature of an integration; answers with the choice, or "unlinked". */
@Component({
  selector: 'vlm-dashboard-sync-dialog',
  imports: [IntegrationDashboards, NoDashboardsWarning, UnlinkBadge, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.title" />
    <vlm-dialog3-body>
      @if (isWarning()) {
        <vlm-no-dashboards-warning (onContinue)="answer(choice())" (onBack)="isWarning.set(false)" />
      } @else {
        @if (data.unlink; as unlink) {
          <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer('unlinked')" />
        }
        @if (data.hint; as hint) {
          <p class="sync__hint"><i class="far fa-lightbulb" aria-hidden="true"></i> {{ hint }}</p>
        }
        <vlm-integration-dashboards
          [platform]="data.platform"
          [choice]="choice()"
          (onAll)="choice.set({ all: $event, ids: choice().ids })"
          (onToggle)="choice.set(withDashboard(choice(), $event))"
        />
      }
    </vlm-dialog3-body>
    @if (!isWarning()) {
      <vlm-dialog3-footer primaryText="Save" (onSumbit)="submit()" />
    }
  `,
  styles: `
    .sync__hint {
      margin-bottom: var(--space-4);
      color: var(--text-muted);
    }
  `,
})
export class DashboardSyncDialogComponent extends DialogBase<DashboardSyncData, DashboardChoice | 'unlinked'> {
  protected readonly choice = signal(this.data.choice);
  protected readonly isWarning = signal(false);
  protected readonly withDashboard = withDashboard;
  private readonly isEmpty = computed(() => !this.choice().all && this.choice().ids.length === 0);

  protected submit(): void {
    if (this.isEmpty() && !this.data.isUnwarned) this.isWarning.set(true);
    else this.answer(this.choice());
  }
}
