import { Component, inject, signal } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { keepFocus } from '@client/core/dom/keep-focus';
import { SkipLink } from '@client/core/navigation/skip-link';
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
  protected readonly entries = [
    { name: 'Home', path: 'home', icon: 'fa-house' },
    { name: 'Accounts', path: 'accounts', icon: 'fa-building' },
    { name: 'Partners', path: 'partners', icon: 'fa-handshake' },
    { name: 'Group Messages', path: 'group-messages', icon: 'fa-comments' },
    { name: 'List Cleaning', path: 'list-cleaning', icon: 'fa-broom' },
    { name: 'System Health', path: 'system-health', icon: 'fa-heart-pulse' },
    { name: 'Users', path: 'users', icon: 'fa-users' },
  ];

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
