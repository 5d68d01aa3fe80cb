import { inject } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { DialogService } from '../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { LoadFailureDialogComponent } from '../session/permissions/load-failure-dialog/load-failure-dialog';

/** Tells when a page cannot be opened. Where it would have been the first one, there is nothing else on the screen. */
export function tellOfPageFailures(): void {
  const router = inject(Router);
  const dialogService = inject(DialogService);
  const vlmNotificationService = inject(VlmNotificationService);
  router.events.subscribe(async (event) => {
    if (!(event instanceof NavigationError)) return;
    const headline = 'This page could not be opened.';
    if (router.navigated) {
      vlmNotificationService.showError2(headline, 'Please check your connection and try again.');
      return;
    }
    await dialogService.ask(LoadFailureDialogComponent, headline, { escapable: false, dismissable: false });
    await router.navigateByUrl(event.url);
  });
}
