import type { ElementRef } from '@angular/core';
import { afterNextRender, Component, DestroyRef, inject, Injector, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { whenIdle } from '../../core/lifecycle/when-idle';
import { SkipLink } from '../../core/navigation/skip-link';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { BannerComponent } from '../banner/banner';
import { BannerService } from '../banner/banner-service';
import { PortalHeaderComponent } from '../header/portal-header';
import { NavigationMenuComponent } from '../menu/navigation-menu';
import { UnreadCountsService } from '../numbers/unread-counts-service';
import { LateSpinner } from './late-spinner';

/** The frame of the portal's pages: banner, menu, header and the page itself. */
@Component({
  selector: 'vlm-portal-layout',
  imports: [BannerComponent, LateSpinner, NavigationMenuComponent, PortalHeaderComponent, RouterOutlet, SkipLink],
  providers: [UnreadCountsService],
  templateUrl: './portal-layout.html',
  styleUrl: './portal-layout.scss',
})
export class PortalLayoutComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly subscriptions = unsubscribeAll();
  readonly scrollElement = viewChild<ElementRef<HTMLElement>>('scrollElement');
  readonly showBanner = signal(false);
  readonly isCollapsed = toSignal(inject(AppBusService).onToggleLeftMenu$, { initialValue: false });

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
    void this.countUnread();
    this.subscriptions['banner'] = inject(BannerService).subscribeBannerEvent(({ showDesktopBanner }) =>
      this.showBanner.set(showDesktopBanner),
    );
  }

  resetScroll(): void {
    const reset = () => {
      const area = this.scrollElement()?.nativeElement;
      if (area) area.scrollTop = 0;
    };
    // Before the next page is drawn, the browser would have to lay out the frame for it alone.
    afterNextRender(reset, { injector: this.injector });
  }

  /** The first page does not wait for the figures in its frame. */
  private async countUnread(): Promise<void> {
    await whenIdle();
    if (!this.destroyRef.destroyed) this.injector.get(UnreadCountsService);
  }
}
