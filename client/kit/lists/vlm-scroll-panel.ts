/*
 * Lays out items through a template slot in a strip that scrolls sideways, with optional arrows.
 * The arrows only scroll the strip; its scroll events then lead to updateArrows, which sets the
 * two signals that dim an arrow at its end. Dragging or swiping the strip therefore updates the
 * arrows in the same way.
 */
import { NgTemplateOutlet } from '@angular/common';
import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  booleanAttribute,
  Component,
  contentChild,
  DestroyRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { auditTime, fromEvent } from 'rxjs';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmItemsSlot } from '../popups/vlm-items-slot';

/**
 * Pixels that one press of an arrow scrolls, not a rate.
 */
const NAV_SPEED = 200;
/** So near to an end the strip counts as scrolled to it. */
const END = 10;

/** A strip of items that scrolls sideways. */
@Component({
  selector: 'vlm-scroll-panel',
  imports: [NgTemplateOutlet],
  template: `
    <div class="vlm-scroll-panel">
      <div #strip class="scroll-items">
        @for (item of items(); track item) {
          <div class="scroll-item">
            <ng-container
              [ngTemplateOutlet]="slot()?.templateRef ?? null"
              [ngTemplateOutletContext]="{ dataItem: item, index: $index }"
            />
          </div>
        }
      </div>
      @if (showNav()) {
        <div class="scroll-nav">
          <button type="button" class="scroll-prev" title="Previous" [class.disabled]="onLeft()" (click)="prev()">
            <i class="fal fa-chevron-left nav-icon"></i>
          </button>
          <button type="button" class="scroll-next" title="Next" [class.disabled]="onRight()" (click)="next()">
            <i class="fal fa-chevron-right nav-icon"></i>
          </button>
        </div>
      }
    </div>
  `,
  styleUrl: './vlm-scroll-panel.scss',
})
export class VlmScrollPanel<T> {
  readonly items = input<readonly T[]>([]);
  /** The arrows show on a screen that was wide when the panel was made. */
  readonly showNavDesktop = input(false, { transform: booleanAttribute });
  readonly showNavCe = input(false, { transform: booleanAttribute });

  /**
   * These two hold until the first scroll event: the strip starts at its left end.
   */
  protected readonly onLeft = signal(true);
  protected readonly onRight = signal(false);
  protected readonly slot = contentChild(VlmItemsSlot);
  private readonly isDesktop = inject(ScreenUtilService).isDesktop();
  private readonly isCe = inject(PlatformService).device === 'ce';
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  constructor() {
    // Taken here because the callback below runs outside the injection context, where
    // takeUntilDestroyed could not find it by itself.
    const destroyRef = inject(DestroyRef);
    // The strip is a required view child, and reading it before the first render would throw.
    afterNextRender(() => {
      // Looks at the position at most once in 300 ms, and once more after the last event, so the
      // arrows settle on where the strip came to rest.
      fromEvent(this.scrollContainer, 'scroll')
        .pipe(auditTime(300), takeUntilDestroyed(destroyRef))
        .subscribe(() => this.updateArrows());
    });
  }

  next(): void {
    this.scrollContainerScroll(NAV_SPEED);
  }

  prev(): void {
    this.scrollContainerScroll(-NAV_SPEED);
  }

  /**
   * A positive distance goes right, a negative one left. The browser stops at the ends, so callers
   * need not check the range.
   */
  scrollContainerScroll(distance: number, behaviour: ScrollBehavior = 'smooth'): void {
    this.scrollContainer.scrollBy({ left: distance, behavior: behaviour });
  }

  protected showNav(): boolean {
    // Either pair is enough. Both inputs are false by default, so a panel has no arrows unless its
    // host asks for them.
    return (this.showNavDesktop() && this.isDesktop) || (this.showNavCe() && this.isCe);
  }

  private get scrollContainer(): HTMLElement {
    return this.strip().nativeElement;
  }

  private updateArrows(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.scrollContainer;
    this.onLeft.set(scrollLeft <= END);
    // With a scrollWidth of 1000 and a clientWidth of 400 the strip scrolls to 600 at most: from
    // 591 on it counts as right, up to 10 as left.
    this.onRight.set(scrollLeft > scrollWidth - clientWidth - END);
  }
}
