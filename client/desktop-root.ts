import { Component, inject } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { RouterOutlet } from '@angular/router';
import { AppConfig } from './core/config/app-config';
import { ShellBridgeService } from './core/platform/shell-bridge-service';
import { VlmGlobalSpinner } from './kit/dialogs/spinners/vlm-global-spinner';
import { VlmDialogHost } from './kit/dialogs/vlm-dialog-host';
import { DesktopPushService } from './session/push/desktop-push-service';

const name = `Velmora ${AppConfig.appVersion}`;

@Component({
  selector: 'vlm-el-root',
  imports: [RouterOutlet, VlmDialogHost, VlmGlobalSpinner],
  template: `
    <vlm-global-spinner />
    <router-outlet />
    <div vlmDialogHost></div>
  `,
})
export class DesktopRoot {
  constructor() {
    const title = inject(Title);
    const shellBridgeService = inject(ShellBridgeService);
    inject(DesktopPushService);
    document.documentElement.classList.add('el');
    title.setTitle(name);
    if (!shellBridgeService.isInShell()) return;
    shellBridgeService.on('updater:message', ({ text, removeAfterDelay }) => {
      title.setTitle(`${name}. ${text}`);
      if (removeAfterDelay) setTimeout(() => title.setTitle(name), 3000);
    });
  }
}
