import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { VlmDialogHost } from '@client/kit/dialogs/vlm-dialog-host';

@Component({
  selector: 'vlm-admin-root',
  imports: [RouterOutlet, VlmDialogHost],
  template: `
    <router-outlet />
    <div vlmDialogHost></div>
  `,
})
export class AdminRoot {}
