import { Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import type { PageMessages, PageRequests } from '../../../app/bridge';
import { AppConfig } from '../config/app-config';
import type { DeviceInfo, PlatformAdapter } from './platform-adapter';
import { Platform } from './platform-adapter';

/** A browser: what only phones have answers with nothing. */
@Service({ autoProvided: false })
export class WebPlatformAdapter implements PlatformAdapter {
  getDeviceType(): string {
    return 'web';
  }

  getPlatform(): Platform {
    return Platform.desktop;
  }

  async takePhoto(): Promise<undefined> {}

  async browsePicture(): Promise<undefined> {}

  async browseFiles(): Promise<undefined> {}

  subscribeAppState(): Subscription | undefined {
    return undefined;
  }

  subscribeKeyboardState(): Subscription | undefined {
    return undefined;
  }

  subscribeToggleBottomBar(): Subscription | undefined {
    return undefined;
  }

  subscribeBackButton(): Subscription | undefined {
    return undefined;
  }

  unsubscribeBackButton(): void {}

  setBackButtonIndex(): void {}

  getBackButtonIndex(): number {
    return 0;
  }

  toggleKeyboard(): void {}

  setBottomBarMode(): void {}

  toggleBottomBar(): void {}

  async openUrlInBrowser(url: string): Promise<void> {
    // The opened page gets no hold of this one.
    window.open(url, '_blank', 'noopener');
  }

  async getVersion(): Promise<string> {
    return AppConfig.appVersion;
  }

  getDeviceInfo(): DeviceInfo {
    return {};
  }

  async sendMessage<C extends keyof PageMessages>(_channel: C, _value: PageMessages[C][0]): Promise<void> {}

  async invoke<C extends keyof PageRequests>(
    _channel: C,
    _value: PageRequests[C]['question'],
  ): Promise<PageRequests[C]['answer'] | undefined> {
    return undefined;
  }
}
