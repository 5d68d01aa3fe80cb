import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { HistoryService } from '../../core/navigation/history-service';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { ModalManager } from './modal-manager';

/** Lets dialogs go with the page that has opened them, and the browser's Back act on them first. */
@Service()
export class DialogPages {
  private readonly historyService = inject(HistoryService);
  private readonly modals = inject(ModalManager);
  private readonly router = inject(Router);
  private readonly screenUtilService = inject(ScreenUtilService);

  constructor() {
    this.historyService.mayGo = () => this.mayGoBack();
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.closeLeft();
    });
  }

  /** The page on show, if there is one yet. The parameters of its address alone make no other page. */
  get current(): string {
    return this.router.navigated ? this.router.url.split(/[?#]/)[0] : '';
  }

  /** Where something would be lost, by a link in the dialog itself, it still asks. */
  private closeLeft(): void {
    for (const modal of this.modals.open()) if (modal.page && modal.page !== this.current) void modal.leave();
    const top = this.modals.findTop();
    if (!top) return;
    this.historyService.addStep();
    top.keepFocus(document.activeElement ?? document.body);
  }

  private mayGoBack(): boolean | Promise<boolean> {
    const open = this.modals.open();
    // On a phone it is meant for the top dialog alone, also where Escape is not.
    if (open.length && this.screenUtilService.isMobile()) {
      void open[0].leave();
      return false;
    }
    for (const modal of open) {
      const hasLeft = !modal.page || modal.leave();
      if (hasLeft !== true) return hasLeft;
    }
    return true;
  }
}
