import type { ElementRef } from '@angular/core';
import { Component, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { PortalHeaderComponent } from '../header/portal-header';
import { NavigationMenuComponent } from '../menu/navigation-menu';

/** The frame of the portal's pages: banner, menu, header and the page itself. */
@Component({
  selector: 'vlm-portal-layout',
  imports: [NavigationMenuComponent, PortalHeaderComponent, RouterOutlet],
  templateUrl: './portal-layout.html',
  styleUrl: './portal-layout.scss',
})
export class PortalLayoutComponent {
  readonly isCollapsed = toSignal(inject(AppBusService).onToggleLeftMenu$, { initialValue: false });
  readonly scrollElement = viewChild<ElementRef<HTMLElement>>('scrollElement');

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
  }

  resetScroll(): void {
    const area = this.scrollElement()?.nativeElement;
    if (area) area.scrollTop = 0;
  }
}
