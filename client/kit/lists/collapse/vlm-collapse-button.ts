/*
 * Keeps the collapsed state of one section in a signal and lets foldElement mirror it as a class
 * on the element with the given identifier. Clicks, the default and matching messages from the
 * service all go through toggleCollapse, so each change is also reported to the screen.
 */
import type { OnInit } from '@angular/core';
import { booleanAttribute, Component, inject, input, output, signal } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { StyleLoader } from '../../popups/style-loader';
import { CollapseStyles } from './collapse-styles';
import { foldElement } from './fold-element';
import { VlmCollapseButtonService } from './vlm-collapse-button-service';

/** Folds another element of the page away and brings it back. */
@Component({
  selector: 'vlm-collapse-button',
  template: `
    <button
      type="button"
      class="vlm-collapse-button"
      [title]="isCollapsed() ? 'Expand' : 'Collapse'"
      [class.vlm-only-mobile]="onlyMobile()"
      [attr.aria-expanded]="!isCollapsed()"
      [attr.aria-controls]="collapseElementId()"
      (click)="toggleCollapse()"
    >
      <i class="fal fa-angle-down" [class.collapsed-icon]="isCollapsed()"></i>
    </button>
  `,
  styleUrl: './collapse.scss',
})
export class VlmCollapseButton implements OnInit {
  /**
   * While it is undefined, no element is folded and no identifier from the service matches.
   */
  readonly collapseElementId = input<string>();
  /** Keeps the section open on wide screens, when the section carries the class "vlm-only-mobile" too. */
  readonly onlyMobile = input(false, { transform: booleanAttribute });
  /**
   * Read once, in ngOnInit; a later change has no effect.
   */
  readonly defaultCollapsed = input(false, { transform: booleanAttribute });
  readonly onCollapse = output<boolean>();

  readonly isCollapsed = signal(false);
  /**
   * Optional: without a provider the button still works by clicks.
   */
  private readonly vlmCollapseButtonService = inject(VlmCollapseButtonService, { optional: true });
  private readonly subscriptions = unsubscribeAll<'toggle'>();

  constructor() {
    inject(StyleLoader).load(CollapseStyles);
    // The signals are handed over unread, because inputs have no bound values yet in the
    // constructor.
    foldElement(this.collapseElementId, this.isCollapsed, 'vlm-collapsed');
  }

  ngOnInit(): void {
    if (this.defaultCollapsed()) this.toggleCollapse();
    // The service replays its latest identifier, so a button created after the call still receives
    // it, after the default has been applied.
    this.subscriptions.toggle = this.vlmCollapseButtonService?.toggleCollapsed$.subscribe((id) => {
      if (id === this.collapseElementId()) this.toggleCollapse();
    });
  }

  toggleCollapse(): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
    // Read after the update, so true means that the section has just been collapsed.
    this.onCollapse.emit(this.isCollapsed());
  }
}
