import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationSkipped, NavigationStart, Router } from '@angular/router';

/** By this the router numbers the entries of the browser's history. */
const POSITION = 'ɵrouterPageId';

/** Lets the page on show keep its user, who goes back or forward in the browser's history, until that is settled. */
@Service()
export class HistoryService {
  /** Whether the user may go. The page stays until the answer is yes. */
  mayGo: () => boolean | Promise<boolean> = () => true;

  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private isOwnMove = false;
  private hasStep = false;

  constructor() {
    this.router.events.subscribe((event) => {
      const navigation = this.router.currentNavigation();
      if (navigation?.trigger !== 'popstate') return;
      if (event instanceof NavigationStart) this.isHeld(() => navigation.abort());
      else if (event instanceof NavigationSkipped && this.position < 0) {
        if (!this.isHeld(() => this.location.forward())) this.location.back();
      }
    });
  }

  /** Goes back without asking. */
  back(): void {
    this.isOwnMove = true;
    this.location.back();
  }

  /** Puts a step before the first page, from which going back would leave the client unasked. */
  addStep(): void {
    const [path, state] = [this.location.path(true), this.location.getState()];
    // While a move is held up, the address may be that of another page.
    if (this.hasStep || this.position !== 0 || path !== this.router.url) return;
    this.hasStep = true;
    this.location.replaceState(path, '', { ...Object(state), [POSITION]: -1 });
    this.location.go(path, '', state);
  }

  private get position(): number {
    return Object(this.location.getState())[POSITION];
  }

  private isHeld(stay: () => void): boolean {
    const mayGo = this.isOwnMove || this.mayGo();
    this.isOwnMove = false;
    if (mayGo === true) return false;
    const target = this.position;
    stay();
    void this.goOn(mayGo, target);
    return true;
  }

  private async goOn(mayGo: boolean | Promise<boolean>, target: number): Promise<void> {
    const steps = (await mayGo) && target - this.position;
    if (steps) this.location.historyGo(steps);
  }
}
