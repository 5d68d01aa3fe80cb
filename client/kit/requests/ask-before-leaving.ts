import { DestroyRef, inject } from '@angular/core';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { StandardDialogService } from '../dialogs/standard/standard-dialog-service';

export interface UnsavedChanges {
  hasChanges: () => boolean;
  /** Whether the changes are stored now; else the user stays with them. */
  save: () => Promise<boolean>;
}

/**
 * Asks what to do with a page's unsaved edits before its user leaves it or chooses another dashboard. The page's route
 * has the `UnsavedChangesGuard`.
 */
export function askBeforeLeaving({ hasChanges, save }: UnsavedChanges): void {
  const hasChangesService = inject(HasChangesService);
  const standardDialogService = inject(StandardDialogService);

  async function mayLeave(): Promise<boolean> {
    if (!hasChanges()) return true;
    const answer = await standardDialogService.showWarningChanges({
      text: 'Wait!',
      hint: 'Your edits haven’t been saved yet.',
      saveText: 'Save Changes',
      discardText: 'Discard Changes',
    });
    return answer?.save ? save() : Boolean(answer?.discard);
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
