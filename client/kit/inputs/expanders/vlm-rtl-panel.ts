import { NgTemplateOutlet } from '@angular/common';
import type { AfterViewInit, ElementRef, OnDestroy } from '@angular/core';
import { Component, contentChild, inject, input, signal, viewChild } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import type { OpenPopper } from '../../popups/open-poppers';
import { OpenPoppers } from '../../popups/open-poppers';
import { VlmItemsSlot } from '../../popups/vlm-items-slot';
import { VlmRtlPanelService } from './vlm-rtl-panel-service';
import { drawnOnce } from './drawn-once';
import { VlmHeaderSlot } from './vlm-header-slot';

/** Slides in from the right over the page, when the panel service asks for it. */
@Component({
  selector: 'vlm-rtl-panel',
  imports: [NgTemplateOutlet],
  template: `
    <div #panel popover="manual" tabindex="-1" class="vlm-rtl-panel" [class.vlm-rtl-panel__shown]="show()">
      <ng-container [ngTemplateOutlet]="headerSlot()?.templateRef ?? null" />
      @if (isDrawn()) {
        <ng-container [ngTemplateOutlet]="itemsSlot()?.templateRef ?? null" />
      }
    </div>
  `,
  styleUrl: './vlm-rtl-panel.scss',
})
export class VlmRtlPanel implements AfterViewInit, OnDestroy, OpenPopper {
  readonly panelId = input.required<string>();

  readonly show = signal(false);
  protected readonly isDrawn = drawnOnce(this.show);
  protected readonly headerSlot = contentChild(VlmHeaderSlot);
  protected readonly itemsSlot = contentChild(VlmItemsSlot);
  private readonly panel = viewChild.required<ElementRef<HTMLElement>>('panel');
  private readonly vlmRtlPanelService = inject(VlmRtlPanelService);
  private readonly openPoppers = inject(OpenPoppers);
  private readonly subscriptions = unsubscribeAll<'toggle' | 'scroll'>();
  private focusedBefore?: Element | null;

  ngAfterViewInit(): void {
    this.subscriptions.toggle = this.vlmRtlPanelService.toggle$.subscribe(({ id, show }) => {
      if (id === this.panelId()) this.toggle(!!show);
    });
    this.subscriptions.scroll = this.vlmRtlPanelService.scroll$.subscribe(({ id, offset }) => {
      if (id === this.panelId()) this.scrollToSmooth(offset);
    });
  }

  ngOnDestroy(): void {
    this.openPoppers.remove(this);
  }

  get wrapper(): HTMLElement {
    return this.panel().nativeElement;
  }

  /** Closes it on Escape, and tells the page, which may follow the requests. */
  hide(): void {
    this.vlmRtlPanelService.toggle(this.panelId(), false);
  }

  toggle(show: boolean): void {
    if (show === this.show()) return;
    const panel = this.wrapper;
    this.show.set(show);
    if (show) {
      this.openPoppers.add(this);
      this.focusedBefore = document.activeElement;
      panel.showPopover?.();
      panel.focus();
    } else {
      this.openPoppers.remove(this);
      const hadFocus = panel.contains(document.activeElement);
      panel.hidePopover?.();
      if (hadFocus && this.focusedBefore instanceof HTMLElement) this.focusedBefore.focus();
    }
  }

  scrollToSmooth(offset: number): void {
    this.wrapper.scrollBy({ top: offset, behavior: 'smooth' });
  }
}
