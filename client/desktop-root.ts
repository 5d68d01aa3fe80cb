import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppConfig } from './core/config/app-config';
import { PageTitleService } from './core/navigation/page-title-service';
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
    const title = inject(PageTitleService);
    const shellBridgeService = inject(ShellBridgeService);
    inject(DesktopPushService);
    document.documentElement.classList.add('el');
    title.setProgram(name);
    if (!shellBridgeService.isInShell()) return;
    shellBridgeService.on('updater:message', ({ text, removeAfterDelay }) => {
      title.setNotice(`${name}. ${text}`);
      if (removeAfterDelay) setTimeout(() => title.setNotice(), 3000);
    });
  }
}
