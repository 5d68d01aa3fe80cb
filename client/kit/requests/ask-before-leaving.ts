import { DestroyRef, inject } from '@angular/core';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { StandardDialogService } from '../dialogs/standard/standard-dialog-service';

export interface UnsavedChanges {
  /** Told once it is certain, where a save is still under way. */
  hasChanges: () => boolean | Promise<boolean>;
  /** Whether the changes are stored now; else the user stays with them. */
  save: () => Promise<boolean>;
  /** For fields that are saved when they are left: they are so once more with their page. */
  discard?: () => void;
}

/**
 * Asks what to do with a page's unsaved edits before its user leaves it or chooses another dashboard. The page's route
 * has the `UnsavedChangesGuard`.
 */
export function askBeforeLeaving({ hasChanges, save, discard }: UnsavedChanges): void {
  const hasChangesService = inject(HasChangesService);
  const standardDialogService = inject(StandardDialogService);

  async function mayLeave(): Promise<boolean> {
    if (!(await hasChanges())) return true;
    hasChangesService.isAsking = true;
    const answer = await standardDialogService.showWarningChanges({
      text: 'Wait!',
      hint: 'Your edits haven’t been saved yet.',
      saveText: 'Save Changes',
      discardText: 'Discard Changes',
    });
    hasChangesService.isAsking = false;
    if (answer?.save) return save();
    if (answer?.discard) discard?.();
    return Boolean(answer?.discard);
  }

  hasChangesService.notifyChanges();
  const moves = hasChangesService.subscribeNeedMove(async () => {
    hasChangesService.notifyCanMoveChanges(await mayLeave());
  });
  inject(DestroyRef).onDestroy(() => {
    moves.unsubscribe();
    hasChangesService.clearChanges();
  });
}
