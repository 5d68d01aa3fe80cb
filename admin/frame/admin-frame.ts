import type { ElementRef } from '@angular/core';
import { Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterLink, RouterLinkActive } from '@angular/router';
import { keepFocus } from '@client/core/dom/keep-focus';
import { SignOutService } from '../sign-in/sign-out-service';
import { filter, skip } from 'rxjs';
import { AdminPortal } from './admin-portal';

/** Around every page of signed-in staff: the top bar and the menu, which small screens open when it is wanted. */
@Component({
  selector: 'vlm-admin-frame',
  imports: [AdminPortal, RouterLink, RouterLinkActive],
  templateUrl: './admin-frame.html',
  styleUrl: './admin-frame.scss',
  host: { '[class.mobile-opened]': 'isMobileOpened()', '(keydown.escape)': 'isMobileOpened.set(false)' },
})
export class AdminFrame {
  protected readonly signOutService = inject(SignOutService);
  protected readonly isMobileOpened = signal(false);
  private readonly main = viewChild.required<ElementRef<HTMLElement>>('main');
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
    // The first page is the one that the frame opens with.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.takeFocus());
  }

  protected toggleMenu(): void {
    this.isMobileOpened.update((isOpened) => !isOpened);
  }

  protected menuClick(): void {
    this.isMobileOpened.set(false);
  }

  /** The control that has led to a page, such as a row's, may have gone with its own. */
  private takeFocus(): void {
    if (document.activeElement === document.body) this.main().nativeElement.focus({ preventScroll: true });
  }
}
