/*
 * Asks the referral widget to open its pop-up and keeps trying while its script loads. After a
 * short delay it tries once, requests the script if the page has none, and then polls at a fixed
 * pause. A single timer drives this and is cleared when the component goes. When the tries are
 * used up, the template shows a message instead.
 */
import { DOCUMENT } from '@angular/common';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type { OutsideWindow } from '../../core/platform/outside-scripts';
import { PermissionsService } from '../../session/permissions/permissions-service';

const startDelay = 100;
const pause = 500;
/**
 * With the delay and the pauses, the message comes after about 100 + 10 × 500 = 5100 ms.
 */
const mostTries = 10;

/** Opens the pop-up of the referral programme, once its widget has loaded. */
@Component({
  selector: 'vlm-vantor-club',
  template: `
    <h1 class="vlm-visually-hidden">Vantor Club</h1>
    @if (hasFailed()) {
      <p class="vlm-page" role="alert">The Vantor Club can’t be reached at the moment. Please try again later.</p>
    }
  `,
})
export class VantorClubComponent {
  private readonly document = inject(DOCUMENT);
  private readonly page = globalThis as OutsideWindow;
  protected readonly hasFailed = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(PermissionsService).populateRFDataForReferrals();
    // Each step overwrites the timer with the next one, so clearing this field stops whatever is
    // still pending.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
    this.timer = setTimeout(() => this.loadAndTrigger(), startDelay);
  }

  private loadAndTrigger(): void {
    try {
      if (this.showPopup()) return;
      // The script element is looked up first, so coming back to this page does not load the
      // script twice.
      if (!this.document.querySelector('.rf-popup-script')) this.page.loadRFPopupScript?.();
      this.poll(1);
    } catch (error) {
      console.error('The referral programme cannot be opened.', error);
    }
  }

  private poll(attempt: number): void {
    // The next wait starts only after a try has finished, so two tries never overlap.
    this.timer = setTimeout(() => {
      try {
        if (this.showPopup() || this.clickPopup()) return;
        if (attempt < mostTries) this.poll(attempt + 1);
        else this.hasFailed.set(true);
      } catch (error) {
        console.error('The referral programme cannot be opened.', error);
      }
    }, pause);
  }

  /**
   * True means that the widget offered the function and it was called, not that a pop-up is
   * visible.
   */
  private showPopup(): boolean {
    const { RF } = this.page;
    RF?.showPopup?.();
    return Boolean(RF?.showPopup);
  }

  /**
   * The second way, for when the widget has put its element on the page but offers no function.
   */
  private clickPopup(): boolean {
    const popup = this.document.querySelector<HTMLElement>(`.${AppConfig.referrals.popupClass}`);
    popup?.click();
    return Boolean(popup);
  }
}
