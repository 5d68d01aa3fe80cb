import { Component, inject, signal } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { keepFocus } from '@client/core/dom/keep-focus';
import { SkipLink } from '@client/core/navigation/skip-link';
import { sections } from '../sections';
import { SignOutService } from '../sign-in/sign-out-service';
import { AdminPortal } from './admin-portal';

/** Around every page of signed-in staff: the top bar and the menu, which small screens open when it is wanted. */
@Component({
  selector: 'vlm-admin-frame',
  imports: [AdminPortal, RouterLink, RouterLinkActive, SkipLink],
  templateUrl: './admin-frame.html',
  styleUrl: './admin-frame.scss',
  host: { '[class.mobile-opened]': 'isMobileOpened()', '(keydown.escape)': 'isMobileOpened.set(false)' },
})
export class AdminFrame {
  protected readonly signOutService = inject(SignOutService);
  protected readonly isMobileOpened = signal(false);
  protected readonly entries = sections.filter(({ icon }) => icon);

  constructor() {
    keepFocus();
  }

  protected toggleMenu(): void {
    this.isMobileOpened.update((isOpened) => !isOpened);
  }

  protected menuClick(): void {
    this.isMobileOpened.set(false);
  }
}
