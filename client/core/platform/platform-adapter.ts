import { InjectionToken } from '@angular/core';
import type { Subscription } from 'rxjs';
import type { PageMessages, PageRequests } from '../../../app/bridge';

export const Platform = { desktop: 'desktop', ce: 'ce', mobile: 'mobile' } as const;
export type Platform = (typeof Platform)[keyof typeof Platform];

/** The machine that the client runs on, as far as its host tells. */
export interface DeviceInfo {
  id?: string;
  operatingSystem?: string;
  osVersion?: string;
  memUsed?: number;
}

/** What differs between the client's hosts. */
export interface PlatformAdapter {
  getDeviceType(): string;
  getPlatform(): Platform;
  takePhoto(): Promise<{ file: File } | undefined>;
  browsePicture(): Promise<{ file: File } | undefined>;
  browseFiles(types: string[]): Promise<{ file: File } | undefined>;
  subscribeAppState(callback: (isActive: boolean) => void): Subscription | undefined;
  subscribeKeyboardState(callback: (isShown: boolean) => void): Subscription | undefined;
  subscribeToggleBottomBar(callback: (isShown: boolean) => void): Subscription | undefined;
  subscribeBackButton(callback: () => void, index: number): Subscription | undefined;
  unsubscribeBackButton(index: number): void;
  setBackButtonIndex(index: number): void;
  getBackButtonIndex(): number;
  toggleKeyboard(isShown: boolean): void;
  setBottomBarMode(mode: string): void;
  toggleBottomBar(isShown: boolean, delay: number): void;
  openUrlInBrowser(url: string, options?: unknown): Promise<void>;
  getVersion(): Promise<string>;
  getDeviceInfo(): DeviceInfo;
  /** Tells the desktop shell something; elsewhere nothing happens. */
  sendMessage<C extends keyof PageMessages>(channel: C, value: PageMessages[C][0]): Promise<void>;
  /** Asks the desktop shell; elsewhere there is no answer. */
  invoke<C extends keyof PageRequests>(
    channel: C,
    value: PageRequests[C]['question'],
  ): Promise<PageRequests[C]['answer'] | undefined>;
}

/** Filled by each program with the adapter of its host. */
export const PLATFORM_SPECIFIC = new InjectionToken<PlatformAdapter>('PLATFORM_SPECIFIC');
