import { inject, Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import type { PageMessages, PageRequests } from '../../../app/bridge';
import type { DeviceInfo } from './platform-adapter';
import { Platform, PLATFORM_SPECIFIC } from './platform-adapter';

/** What screens ask instead of which host they run in. */
@Service()
export class PlatformService {
  private readonly adapter = inject(PLATFORM_SPECIFIC);
  private readonly hiddenUrls: string[] = [];

  readonly platform = this.adapter.getPlatform();
  /** "web" in a browser, "electron" in the desktop program. */
  readonly device = this.adapter.getDeviceType();

  /** The session-expired dialog can be left for the login page. */
  readonly isNavigateToLoginPage = this.platform === Platform.desktop;
  readonly hasUserlane = this.platform === Platform.desktop;
  readonly hasPendo = this.platform === Platform.desktop || this.platform === Platform.mobile;
  readonly hasGtag = this.platform === Platform.desktop;

  isNativeDevice(): boolean {
    return this.platform === Platform.mobile;
  }

  /** Whether the address holds one of the hidden ones. */
  isHiddenUrl(url?: string): boolean {
    const address = url?.toLowerCase();
    return Boolean(address) && this.hiddenUrls.some((hidden) => address?.includes(hidden.toLowerCase()));
  }

  addHiddenUrls(urls: string[]): void {
    this.hiddenUrls.push(...urls);
  }

  openGoogleMaps(url: string, _ignored?: unknown): Promise<void> {
    return this.openUrlInBrowser(url);
  }

  openUrlInBrowser(url: string, options?: unknown): Promise<void> {
    return this.adapter.openUrlInBrowser(url, options);
  }

  takePhoto(): Promise<{ file: File } | undefined> {
    return this.adapter.takePhoto();
  }

  browsePicture(): Promise<{ file: File } | undefined> {
    return this.adapter.browsePicture();
  }

  browseFiles(types: string[]): Promise<{ file: File } | undefined> {
    return this.adapter.browseFiles(types);
  }

  subscribeAppState(callback: (isActive: boolean) => void): Subscription | undefined {
    return this.adapter.subscribeAppState(callback);
  }

  subscribeKeyboardState(callback: (isShown: boolean) => void): Subscription | undefined {
    return this.adapter.subscribeKeyboardState(callback);
  }

  subscribeToggleBottomBar(callback: (isShown: boolean) => void): Subscription | undefined {
    return this.adapter.subscribeToggleBottomBar(callback);
  }

  subscribeBackButton(callback: () => void, index: number): Subscription | undefined {
    return this.adapter.subscribeBackButton(callback, index);
  }

  unsubscribeBackButton(index: number): void {
    this.adapter.unsubscribeBackButton(index);
  }

  setBackButtonIndex(index: number): void {
    this.adapter.setBackButtonIndex(index);
  }

  getBackButtonIndex(): number {
    return this.adapter.getBackButtonIndex();
  }

  toggleKeyboard(isShown: boolean): void {
    this.adapter.toggleKeyboard(isShown);
  }

  setBottomBarMode(mode: string): void {
    this.adapter.setBottomBarMode(mode);
  }

  toggleBottomBar(isShown: boolean, delay = 0): void {
    this.adapter.toggleBottomBar(isShown, delay);
  }

  getVersion(): Promise<string> {
    return this.adapter.getVersion();
  }

  getDeviceInfo(): DeviceInfo {
    return this.adapter.getDeviceInfo();
  }

  sendMessage<C extends keyof PageMessages>(channel: C, value: PageMessages[C][0]): Promise<void> {
    return this.adapter.sendMessage(channel, value);
  }

  invoke<C extends keyof PageRequests>(
    channel: C,
    value: PageRequests[C]['question'],
  ): Promise<PageRequests[C]['answer'] | undefined> {
    return this.adapter.invoke(channel, value);
  }
}
