import { DestroyRef, inject, Service, signal } from '@angular/core';
import { interval, filter, take } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { PlatformService } from '../../core/platform/platform-service';

/** The window in which a provider asks its user to let Velmora in. A page provides its own. */
@Service({ autoProvided: false })
export class ProviderWindow {
  private readonly platformService = inject(PlatformService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly subscriptions = unsubscribeAll();

  /** An address that the browser has not let the page open: its user has to click once more. */
  readonly blockedAddress = signal<string | undefined>(undefined);

  /**
   * Opens the address that the request answers, and tells when the window has been closed. To be called within the
   * click: browsers open no window for an answer that comes late.
   */
  async open(name: string, request: () => Promise<string | undefined>, onClosed: () => void): Promise<void> {
    this.blockedAddress.set(undefined);
    const isDesktopProgram = this.platformService.device === 'electron';
    const page = isDesktopProgram ? null : this.openWindow(name);
    const address = await request();
    if (!address || !/^https?:\/\//i.test(address)) {
      page?.close();
      return;
    }
    if (isDesktopProgram) {
      await this.platformService.sendMessage('openBrowser', address);
    } else if (!page || page.closed) {
      this.blockedAddress.set(address);
    } else {
      page.location.href = address;
      page.focus();
      if (this.destroyRef.destroyed) return;
      const whenClosed = interval(1000).pipe(
        filter(() => page.closed),
        take(1),
      );
      this.subscriptions['window']?.unsubscribe();
      this.subscriptions['window'] = whenClosed.subscribe(onClosed);
    }
  }

  /** In the middle of the client's own window. */
  private openWindow(name: string): Window | null {
    const [width, height] = this.screenUtilService.isMobile() ? [300, 400] : [700, 600];
    const left = window.screenLeft + (window.innerWidth - width) / 2;
    const top = window.screenTop + (window.innerHeight - height) / 2;
    const page = window.open('', name, `popup,width=${width},height=${height},left=${left},top=${top}`);
    if (page) page.opener = null;
    return page;
  }
}
