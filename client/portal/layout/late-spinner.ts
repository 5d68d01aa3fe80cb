import { Component, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { map, of, switchMap, timer } from 'rxjs';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';

/** What comes so soon needs no word of it. */
const patience = 300;

/** Covers the open page while the code of the next one, or of a dialog, is still on its way. */
@Component({
  selector: 'vlm-late-spinner',
  imports: [VlmContentSpinner],
  template: '<vlm-content-spinner local [show]="isShown()" />',
  // Whoever has chosen wrongly need not wait for that to choose something else.
  styles: ':host { pointer-events: none; }',
})
export class LateSpinner {
  private readonly dialogService = inject(DialogService);
  private readonly router = inject(Router);
  private readonly isWaiting = computed(
    () => this.router.currentNavigation() !== null || this.dialogService.isLoading(),
  );
  protected readonly isShown = toSignal(
    toObservable(this.isWaiting).pipe(
      switchMap((isWaiting) => (isWaiting ? timer(patience).pipe(map(() => true)) : of(false))),
    ),
    { initialValue: false },
  );
}
