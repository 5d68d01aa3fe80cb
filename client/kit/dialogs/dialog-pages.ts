import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationEnd, NavigationSkipped, NavigationStart, Router } from '@angular/router';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import type { Modal } from './modal';
import { ModalManager } from './modal-manager';

/** By this the router numbers the entries of the browser's history. */
const POSITION = 'ɵrouterPageId';

/** Lets dialogs go with the page that has opened them, and the browser's Back act on them first. */
@Service()
export class DialogPages {
  private readonly location = inject(Location);
  private readonly modals = inject(ModalManager);
  private readonly navigationService = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly screenUtilService = inject(ScreenUtilService);
  private hasStep = false;

  constructor() {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.closeLeft();
      const navigation = this.router.currentNavigation();
      if (navigation?.trigger !== 'popstate') return;
      if (event instanceof NavigationStart) {
        if (!this.navigationService.isReturning) this.holdBack(() => navigation.abort());
      } else if (event instanceof NavigationSkipped && this.position < 0) {
        if (!this.holdBack(() => this.location.forward())) this.location.back();
      }
    });
  }

  /** The page on show, if there is one yet. The parameters of its address alone make no other page. */
  get current(): string {
    return this.router.navigated ? this.router.url.split(/[?#]/)[0] : '';
  }

  /** Puts a step before the first page, from which Back would leave the client, and a dialog with it. */
  addStep(): void {
    const [path, state] = [this.location.path(true), this.location.getState()];
    // While the user is asked about going back, the address is that of the page before.
    if (this.hasStep || this.position !== 0 || path !== this.router.url) return;
    this.hasStep = true;
    this.location.replaceState(path, '', { ...Object(state), [POSITION]: -1 });
    this.location.go(path, '', state);
  }

  private get position(): number {
    return Object(this.location.getState())[POSITION];
  }

  private closeLeft(): void {
    for (const modal of this.open()) if (modal.page && modal.page !== this.current && !modal.outlivesPage) modal.close();
  }

  /** Whether a dialog keeps its user on the page for now. On a phone, Back is meant for the top one alone. */
  private holdBack(stay: () => void): boolean {
    const open = this.open();
    if (open.length && this.screenUtilService.isMobile()) {
      stay();
      open[0].escape();
      return true;
    }
    const target = this.position;
    for (const modal of open) {
      const hasLeft = modal.outlivesPage || modal.leave();
      if (hasLeft === true) continue;
      stay();
      void this.goOn(hasLeft, target);
      return true;
    }
    return false;
  }

  /** Takes up again what a question has held back. */
  private async goOn(hasLeft: boolean | Promise<boolean>, target: number): Promise<void> {
    const steps = (await hasLeft) && target - this.position;
    if (steps) this.location.historyGo(steps);
  }

  private open(): Modal[] {
    return this.modals
      .opened()
      .filter((modal) => modal.isOpen())
      .reverse();
  }
}
