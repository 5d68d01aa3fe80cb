import { inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { attempt } from '../../kit/requests/attempt';
import type { DashboardRequests } from './dashboard-choice';
import { clearDashboards, hasDashboards, saveDashboards } from './dashboard-choice';
import type { DashboardSyncData } from './dashboard-sync-dialog';
import { DashboardSyncDialogComponent } from './dashboard-sync-dialog';
import type { Integration } from './integration';

/** A feature in which chosen dashboards take part. */
export interface DashboardFeature extends Omit<DashboardSyncData, 'unlink'> {
  /** What it is called when it is to be switched off, and what comes of that. */
  name: string;
  loss: string;
}

export interface FeatureSettings {
  /** Lets the user choose the dashboards of a feature, and saves the choice. */
  chooseDashboards(feature: DashboardFeature, requests: DashboardRequests): Promise<void>;
  /** Saves what a dialog has answered; the page then shows what the server has, also after a failure. */
  save(headline: string, request: () => Promise<unknown>): Promise<boolean>;
  /** For dialogs that save by themselves: the page follows, also when they have been closed meanwhile. */
  change(request: () => Promise<unknown>): Promise<void>;
  /** Asks before it switches a feature off. */
  unlink(feature: string, preText: string, request: () => Promise<unknown>): Promise<boolean>;
}

/** What the pages of integrations do with the features that are set in dialogs. */
export function injectFeatureSettings({ name, load, showWait }: Integration<object>): FeatureSettings {
  const dialogService = inject(DialogService);
  const standardDialogService = inject(StandardDialogService);
  const saving = attempt();

  async function save(headline: string, request: () => Promise<unknown>): Promise<boolean> {
    const isSaved = Boolean(await showWait(saving.run(headline, request)));
    await load();
    return isSaved;
  }

  async function unlink(feature: string, preText: string, request: () => Promise<unknown>): Promise<boolean> {
    const isConfirmed = await standardDialogService.showDestructiveDialog({
      header: `Unlink ${feature}?`,
      preText,
      postText: `The ${name} integration stays connected, and you may set this up again at any time.`,
      destructiveText: 'Unlink',
    });
    if (!isConfirmed) return false;
    const isUnlinked = Boolean(await saving.run(`There was error unlink ${feature}.`, request));
    // Before the dialog closes, so that nobody opens the next one with what was linked.
    await load();
    return isUnlinked;
  }

  return {
    save,
    unlink,
    async change(request) {
      try {
        await request();
      } finally {
        // Part of it may be stored although it has failed.
        await load();
      }
    },
    async chooseDashboards({ name: feature, loss, ...data }, requests) {
      const askAndClear = () => unlink(feature, loss, () => clearDashboards(data.choice, requests));
      const answer = await dialogService.ask(
        DashboardSyncDialogComponent,
        { ...data, ...(hasDashboards(data.choice) ? { unlink: askAndClear } : {}) },
        { size: 'm' },
      );
      if (answer && answer !== 'unlinked') {
        await save('There was error update contact sync settings', () => saveDashboards(data.choice, answer, requests));
      }
    },
  };
}
