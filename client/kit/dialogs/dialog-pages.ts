import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { ModalManager } from './modal-manager';

/** Lets dialogs go with the page that has opened them, and the browser's Back act on them first. */
@Service()
export class DialogPages {
  private readonly location = inject(Location);
  private readonly modals = inject(ModalManager);
  private readonly router = inject(Router);
  private readonly screenUtilService = inject(ScreenUtilService);

  constructor() {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart && event.navigationTrigger === 'popstate') this.holdBack();
      if (event instanceof NavigationEnd) this.closeLeft();
    });
  }

  /** The page on show. The parameters of its address alone make no other page. */
  get current(): string {
    return this.router.url.split(/[?#]/)[0];
  }

  private closeLeft(): void {
    for (const modal of this.leaving().reverse()) if (modal.page !== this.current) modal.close();
  }

  private holdBack(): void {
    const leaving = this.leaving();
    if (!leaving.length) return;
    this.router.currentNavigation()?.abort();
    if (this.screenUtilService.isMobile()) void leaving.at(-1)?.leave();
    else void this.leaveAll(leaving);
  }

  private async leaveAll(modals: ReturnType<typeof this.leaving>): Promise<void> {
    for (const modal of modals.reverse()) if (!(await modal.leave())) return;
    this.location.back();
  }

  private leaving() {
    return this.modals.opened().filter((modal) => modal.isOpen() && !modal.outlivesPage);
  }
}
