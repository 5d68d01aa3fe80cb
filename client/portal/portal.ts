import { Component, computed, DestroyRef, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { keepFocus } from '../core/dom/keep-focus';
import { DialogService } from '../kit/dialogs/dialog-service';
import { ServerEventsService } from '../session/events/server-events-service';
import { PermissionsService } from '../session/permissions/permissions-service';
import { LockCover } from './notices/lock-cover';

/** Around every page of a signed-in user. */
@Component({ selector: 'vlm-portal', imports: [RouterOutlet], template: '<router-outlet />' })
export class PortalComponent {
  /** Made here, so that no event is missed while the first page loads. */
  protected readonly serverEventsService = inject(ServerEventsService);

  constructor() {
    keepFocus();
    const dialogService = inject(DialogService);
    const permissionsService = inject(PermissionsService);
    const uncover = () => dialogService.closeDialogIfOpen(LockCover.modalIdentifier);
    permissionsService.isInPortal = true;
    inject(DestroyRef).onDestroy(() => {
      permissionsService.isInPortal = false;
      uncover();
    });
    // In an effect, each dialog that closes under the cover would ask for another one.
    toObservable(computed(() => permissionsService.permissions?.isLockedOut)).subscribe((isLocked) => {
      if (isLocked) void dialogService.ask(LockCover, undefined, { size: 'window' });
      else uncover();
    });
  }
}
