/*
 * Renders an icon between two optional slots and, once in the page, has its own text read out. The
 * text comes from the rendered element, so whatever the slots hold is what gets announced.
 */
import { LiveAnnouncer } from '@angular/cdk/a11y';
import { NgTemplateOutlet } from '@angular/common';
import { afterNextRender, Component, contentChild, ElementRef, inject } from '@angular/core';
import { VlmItemsSlot } from '../popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../popups/vlm-items-slot2';

/** Stands in the place of an empty list and tells what it will hold, also to those who do not see it come. The first slot lies above the icon. */
@Component({
  selector: 'vlm-no-items',
  imports: [NgTemplateOutlet],
  template: `
    <div class="vlm-no-items">
      <ng-container [ngTemplateOutlet]="slot1()?.templateRef ?? null" />
      <i class="far fa-lightbulb no-items__icon"></i>
      @if (slot2(); as slot) {
        <div class="no-items__text"><ng-container [ngTemplateOutlet]="slot.templateRef" /></div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .vlm-no-items {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--space-4);
      padding: 40px var(--space-4);
      text-align: center;
    }

    :host(.vlm-vertical-padding12) > .vlm-no-items {
      padding-block: 12px;
    }

    .no-items__icon {
      color: var(--color-teal-05);
      font-size: 40px;
    }

    .no-items__text {
      max-width: 46ch;
      color: var(--text-muted);
    }
  `,
})
export class VlmNoItems {
  /**
   * Without this slot the outlet gets null and renders nothing.
   */
  protected readonly slot1 = contentChild(VlmItemsSlot);
  /**
   * Without this one the text's box is left out as well, and its gap with it.
   */
  protected readonly slot2 = contentChild(VlmItemsSlot2);

  constructor() {
    const announcer = inject(LiveAnnouncer);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The slots' text is not in the element yet while the constructor runs. This happens once for
    // each instance, so a text that changes later is not announced from here.
    afterNextRender(() => void announcer.announce(element.textContent.trim()));
  }
}
