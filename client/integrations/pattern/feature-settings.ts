import { DestroyRef, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import type { DestructiveData } from '../../kit/dialogs/standard/vlm-destructive-dialog';
import { attempt } from '../../kit/requests/attempt';
import { readLatest } from '../../kit/requests/latest';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { DashboardChoice, DashboardRequests } from './dashboard-choice';
import { clearDashboards, hasDashboards, saveDashboards } from './dashboard-choice';
import type { DashboardSyncData } from './dashboard-sync-dialog';
import { DashboardSyncDialogComponent } from './dashboard-sync-dialog';
import type { Integration } from './integration';

/** What is said when a feature is switched off, where that is not the usual. */
export interface UnlinkWords extends DestructiveData {
  /** The headline of the toast when it fails. */
  failure?: string;
}

interface Feature {
  /** What it is called when it is to be switched off, and what comes of that. */
  name: string;
  loss: string;
  unlinkWords?: UnlinkWords;
  /** Switches it off, where that has a request of its own. */
  clear?: () => Promise<unknown>;
}

/** A feature in which chosen dashboards take part, as a part of the integration's record `R`. */
export interface DashboardFeature<R> extends Feature, Omit<DashboardSyncData, 'choice' | 'platform' | 'unlink'> {
  choiceOf: (record: R) => DashboardChoice;
  /** The headline of the toast when the choice can't be saved. */
  failure?: string;
}

/** A feature that sends the text `T`, or several, as a part of the record `R`. */
export interface TextFeature<R, T> extends Feature {
  /** The field with the dashboard that sends; without one the feature is switched off. */
  sender: keyof T;
  read: () => Promise<R | null | undefined>;
  textOf: (record: R) => T | null | undefined;
  save: (text: T, record: R) => Promise<unknown>;
}

type SaveWithFiles<T> = (latest: T, save: (files: Partial<T>) => Promise<unknown>) => Promise<unknown>;

/** What a dialog gets to change such a text. */
export interface EditedText<T> {
  text: Partial<T>;
  /**
   * Puts the changes over what the server has by now; `withFiles` adds the files, which follow from those. A text that
   * somebody else has switched off stays off, unless another dashboard is to send it: then all that the dialog shows is
   * stored.
   */
  save: (shown: Partial<T>, changes: Partial<T>, withFiles?: SaveWithFiles<T>) => Promise<unknown>;
  /** Asks first; only for one that is switched on. */
  unlink?: () => Promise<boolean>;
}

export interface FeatureSettings<I> {
  /** Lets the user choose the dashboards of a feature, and saves the choice. */
  chooseDashboards(feature: DashboardFeature<I>, requests: DashboardRequests): Promise<void>;
  /** For dialogs that save by themselves: the page follows, also when they have been closed meanwhile. */
  editText<R, T extends object>(record: R | undefined, feature: TextFeature<R, T>): EditedText<T>;
  /** Reads what a dialog is to show. Nothing when that fails, or when its user has gone on before it has come. */
  readForDialog<R extends object>(headline: string, request: () => Promise<R>): Promise<R | undefined>;
  /**
   * Saves one change after the other. The page shows at once what it `changes` in the record, takes it back when that has
   * failed, and then shows what the server has.
   */
  save(headline: string, request: () => Promise<unknown>, changes?: object): Promise<void>;
  /** Asks before it switches a feature off. */
  unlink(feature: string, preText: string, request: () => Promise<unknown>, words?: UnlinkWords): Promise<boolean>;
}

/** What the pages of integrations do with the features that are set in dialogs. */
export function injectFeatureSettings<I extends object>(integration: Integration<I>): FeatureSettings<I> {
  const { record, keep, load, showWait } = integration;
  const dialogService = inject(DialogService);
  const standardDialogService = inject(StandardDialogService);
  const permissionsService = inject(PermissionsService);
  const destroyRef = inject(DestroyRef);
  const reading = attempt();
  const saving = attempt();
  let lastSave: Promise<unknown> = Promise.resolve();
  /** The record without what is still to be saved. */
  let saved: I | undefined;

  /** Without the dashboards that this user can't see, and so can't take out either. */
  const ownOf = ({ all, ids }: DashboardChoice): DashboardChoice => ({
    all,
    ids: ids.filter((id) => permissionsService.getLocationById(id)),
  });

  async function readForDialog<R extends object>(headline: string, request: () => Promise<R>): Promise<R | undefined> {
    let answer: R | undefined;
    await showWait(reading.run(headline, async () => (answer = await request())));
    return destroyRef.destroyed || dialogService.isAnyDialogOpened() ? undefined : answer;
  }

  async function save(headline: string, request: () => Promise<unknown>, changes?: object): Promise<void> {
    const shown = record();
    saved ??= shown;
    if (shown) keep({ ...shown, ...changes });
    const current = lastSave.then(() => saving.run(headline, request));
    lastSave = current;
    if ((await showWait(current)) && saved) saved = { ...saved, ...changes };
    if (current !== lastSave) return;
    keep(saved);
    saved = undefined;
    await load();
  }

  async function unlink(
    feature: string,
    preText: string,
    request: () => Promise<unknown>,
    { failure = `There was error unlink ${feature}.`, ...question }: UnlinkWords = {},
  ): Promise<boolean> {
    const isConfirmed = await standardDialogService.showDestructiveDialog({
      header: `Unlink ${feature}?`,
      preText,
      postText: `The ${integration.words.name} integration stays connected, and you may set this up again at any time.`,
      destructiveText: 'Unlink',
      ...question,
    });
    if (!isConfirmed) return false;
    const isUnlinked = Boolean(await saving.run(failure, request));
    // Before the dialog closes, so that nobody opens the next one with what was linked.
    await load();
    return isUnlinked;
  }

  return {
    readForDialog,
    save,
    unlink,
    editText<R, T extends object>(opened: R | undefined, feature: TextFeature<R, T>): EditedText<T> {
      const { name, loss, unlinkWords, sender, read, textOf, save: send, clear } = feature;
      const find = async (isWanted = (_latest: T) => true) => {
        const record = await read();
        const latest = record && textOf(record);
        return latest && isWanted(latest) ? { record, latest } : undefined;
      };
      const switchOff = async () => {
        const { record, latest } = await readLatest(find());
        await send({ ...latest, [sender]: null }, record);
      };
      const text: Partial<T> = (opened && textOf(opened)) ?? {};
      return {
        text,
        async save(shown, changes, withFiles = (_latest, save) => save({})) {
          try {
            const { record, latest } = await readLatest(find((stored) => Boolean(stored[sender]) || sender in changes));
            const changed = { ...latest, ...(latest[sender] ? changes : shown) };
            await withFiles(latest, (files) => send({ ...changed, ...files }, record));
          } finally {
            // Part of it may be stored although it has failed.
            await load();
          }
        },
        ...(text[sender] ? { unlink: () => unlink(name, loss, clear ?? switchOff, unlinkWords) } : {}),
      };
    },
    async chooseDashboards({ name, loss, unlinkWords, clear, choiceOf, failure, ...data }, requests) {
      const record = integration.record();
      if (!record) return;
      const choice = choiceOf(record);
      // All that take part by now, whatever this page has seen.
      const clearAll = async () => clearDashboards(ownOf(choiceOf(await readLatest(integration.read()))), requests);
      const askAndClear = () => unlink(name, loss, clear ?? clearAll, unlinkWords);
      const answer = await dialogService.ask(
        DashboardSyncDialogComponent,
        {
          ...data,
          choice,
          platform: integration.words.name,
          ...(hasDashboards(clear ? choice : ownOf(choice)) ? { unlink: askAndClear } : {}),
        },
        { size: 'm' },
      );
      if (answer && answer !== 'unlinked') {
        await save(failure ?? 'There was error update contact sync settings', () =>
          saveDashboards(choice, answer, requests),
        );
      }
    },
  };
}
