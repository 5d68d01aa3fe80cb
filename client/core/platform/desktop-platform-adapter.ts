import { inject, Service } from '@angular/core';
import type { PageMessages, PageRequests } from '../../../app/bridge';
import { ShellBridgeService } from './shell-bridge-service';
import { WebPlatformAdapter } from './web-platform-adapter';

/** The desktop shell's window. */
@Service({ autoProvided: false })
export class DesktopPlatformAdapter extends WebPlatformAdapter {
  private readonly shellBridgeService = inject(ShellBridgeService);

  override getDeviceType(): string {
    return 'electron';
  }

  override async sendMessage<C extends keyof PageMessages>(channel: C, value: PageMessages[C][0]): Promise<void> {
    this.shellBridgeService.send(channel, ...([value] as unknown as PageMessages[C]));
  }

  override invoke<C extends keyof PageRequests>(
    channel: C,
    value: PageRequests[C]['question'],
  ): Promise<PageRequests[C]['answer'] | undefined> {
    return this.shellBridgeService.invoke(channel, value);
  }
}
