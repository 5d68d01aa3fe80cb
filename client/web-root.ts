import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { VlmGlobalSpinner } from './kit/dialogs/spinners/vlm-global-spinner';
import { VlmDialogHost } from './kit/dialogs/vlm-dialog-host';

const phones = /Android|webOS|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini/i;

@Component({
  selector: 'vlm-root',
  imports: [RouterOutlet, VlmDialogHost, VlmGlobalSpinner],
  template: `
    <vlm-global-spinner />
    <router-outlet />
    <div vlmDialogHost></div>
  `,
})
export class WebRoot {
  constructor() {
    const { classList } = document.documentElement;
    classList.add('web');
    if (phones.test(navigator.userAgent)) classList.add('on-mobile');
  }
}
