/*
 * Creates toast components by hand and appends them to a container of the page or to one shared
 * overlay. A toast lives in the list from show until it reports its removal, when drop destroys
 * it. The overlay is in the document only while it holds toasts: raise puts it there and starts a
 * loop that adjusts its position on each frame, and drop takes it out, which ends the loop.
 */
import { LiveAnnouncer } from '@angular/cdk/a11y';
import type { ComponentRef } from '@angular/core';
import { ApplicationRef, createComponent, DestroyRef, inject, Service } from '@angular/core';
import type { ToastKind } from './vlm-notification';
import { VlmNotification } from './vlm-notification';

export interface ToastSettings {
  positionClass: string;
  /** An element of the page that gets the toast, instead of the bottom of the window. */
  toastContainer?: HTMLElement;
}

export interface ToastHandle {
  remove(): void;
}

/**
 * Counted for each place on its own, so toasts in a container do not push out those in the
 * overlay.
 */
const MOST_AT_ONCE = 4;

/** Places toasts over the page and has them read out. */
@Service()
export class ToastStack {
  private readonly application = inject(ApplicationRef);
  private readonly announcer = inject(LiveAnnouncer);
  private readonly overlay = document.createElement('div');
  private readonly toasts: ComponentRef<VlmNotification>[] = [];
  private frame = 0;

  constructor() {
    // A manual popover is not closed by a click elsewhere or by Escape, and opening it leaves
    // other popovers open.
    this.overlay.popover = 'manual';
    const raiseAfter = ({ target, newState }: ToggleEvent) => {
      // Raising the overlay fires this event as well; without the check on the target it would
      // raise itself again and again.
      const isOther = newState === 'open' && target !== this.overlay;
      // The event comes before the other element is shown, so the raise waits for a microtask to
      // land on top of it.
      if (isOther && this.overlay.hasChildNodes()) queueMicrotask(() => this.raise());
    };
    // Toggle events do not bubble, so the document hears of them only in the capture phase.
    document.addEventListener('beforetoggle', raiseAfter, true);
    inject(DestroyRef).onDestroy(() => {
      document.removeEventListener('beforetoggle', raiseAfter, true);
      this.overlay.remove();
    });
  }

  show(type: ToastKind, title: string | undefined, message: string, settings: ToastSettings): ToastHandle {
    // Comes before the search for an equal toast, so a repeated message is read out again though
    // no second toast appears. Empty parts are dropped: 'Saved' and 'Done' give 'Saved. Done'.
    this.announce([title, message].filter(Boolean).join('. '), type);
    const place = settings.toastContainer ?? this.overlay;
    // Toasts already on their way out are passed over, so they neither count towards the limit nor
    // get reused.
    const shown = this.toasts.filter(
      ({ instance, location }) => !instance.isRemoved() && location.nativeElement.parentElement === place,
    );
    const same = shown.find(
      ({ instance: toast }) => toast.type() === type && toast.message() === message && toast.title() === title,
    );
    if (same) {
      same.instance.wait();
      return same.instance;
    }
    // New toasts are pushed at the end, so the first one is the oldest in this place.
    if (shown.length === MOST_AT_ONCE) shown[0]?.instance.remove();

    const toast = createComponent(VlmNotification, { environmentInjector: this.application.injector });
    toast.setInput('type', type);
    toast.setInput('title', title);
    toast.setInput('message', message);
    toast.instance.removed.subscribe(() => this.drop(toast));
    // A component created by hand takes part in change detection only once it is attached.
    this.application.attachView(toast.hostView);
    this.toasts.push(toast);
    place.append(toast.location.nativeElement);
    if (place === this.overlay) {
      // The overlay is shared, so the position of the latest toast applies to all in it.
      this.overlay.className = `vlm-toasts ${settings.positionClass}`;
      this.raise();
    }
    return toast.instance;
  }

  private drop(toast: ComponentRef<VlmNotification>): void {
    this.toasts.splice(this.toasts.indexOf(toast), 1);
    // Takes the element out of the page, so the check for an empty overlay has to follow.
    toast.destroy();
    if (!this.overlay.hasChildNodes()) this.overlay.remove();
  }

  /** Puts the toasts above dialogs and menus, of which always the latest lies on top. */
  private raise(): void {
    // Has to be first, as showPopover throws for an element outside the document. Hiding and
    // showing again then moves the overlay to the end of the top layer.
    document.body.append(this.overlay);
    this.stand();
    this.overlay.hidePopover?.();
    this.overlay.showPopover?.();
  }

  /** Stands the toasts on the composer or pager at the bottom of the page, which may grow or scroll meanwhile. */
  private stand(): void {
    // Drops the pending frame, so that repeated raises do not leave several loops running.
    cancelAnimationFrame(this.frame);
    if (!this.overlay.isConnected) return;
    const { offsetHeight } = this.overlay;
    let floor = window.innerHeight;
    for (const bar of document.querySelectorAll('.vlm-toast-floor')) {
      const { top, bottom } = bar.getBoundingClientRect();
      // In a window 800 high with toasts 100 high, a bar from 740 to 800 reaches below 700 and
      // lowers the floor to 740, an offset of 60px. A bar that ends at 500 is ignored.
      if (top < floor && bottom > floor - offsetHeight) floor = top;
    }
    this.overlay.style.setProperty('--toast-floor', `${window.innerHeight - floor}px`);
    this.frame = requestAnimationFrame(() => this.stand());
  }

  private announce(text: string, type: ToastKind): void {
    void this.announcer.announce(text, type === 'error' ? 'assertive' : 'polite');
    // Some browsers read out only what belongs to the open dialog.
    const region = document.querySelector('.cdk-live-announcer-element');
    for (const dialog of document.querySelectorAll('[aria-modal="true"]')) {
      if (region) dialog.setAttribute('aria-owns', region.id);
    }
  }
}
