import { Component, inject } from '@angular/core';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { VlmGlobalSpinner } from '@client/kit/dialogs/spinners/vlm-global-spinner';
import { VlmSpinnerService } from '@client/kit/dialogs/spinners/vlm-spinner-service';
import { VlmDialogHost } from '@client/kit/dialogs/vlm-dialog-host';
import { first } from 'rxjs';

@Component({
  selector: 'vlm-admin-root',
  imports: [RouterOutlet, VlmDialogHost, VlmGlobalSpinner],
  template: `
    <vlm-global-spinner />
    <router-outlet />
    <div vlmDialogHost></div>
  `,
})
export class AdminRoot {
  constructor() {
    const vlmSpinnerService = inject(VlmSpinnerService);
    // It stands there from the start, until there is a page.
    inject(Router)
      .events.pipe(first((event) => event instanceof NavigationEnd))
      .subscribe(() => vlmSpinnerService.showGlobalSpinner(false));
  }
}
