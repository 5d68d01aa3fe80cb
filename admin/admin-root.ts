import { Component, inject } from '@angular/core';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { VlmGlobalSpinner } from '@client/kit/dialogs/spinners/vlm-global-spinner';
import { VlmSpinnerService } from '@client/kit/dialogs/spinners/vlm-spinner-service';
import { VlmDialogHost } from '@client/kit/dialogs/vlm-dialog-host';
import { filter, first } from 'rxjs';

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
    const opened = inject(Router).events.pipe(filter((event) => event instanceof NavigationEnd));
    // It stands there from the start, until there is a page.
    opened.pipe(first()).subscribe(() => vlmSpinnerService.showGlobalSpinner(false));
  }
}
