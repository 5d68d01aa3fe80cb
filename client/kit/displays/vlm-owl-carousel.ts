import type { AfterViewInit, ComponentRef } from '@angular/core';
import { DestroyRef, Directive, ElementRef, inject, input, ViewContainerRef } from '@angular/core';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { CarouselDots } from './carousel-dots';

export interface CarouselOptions {
  /** Items keep their own width; otherwise as many as `items` says share the view. */
  autoWidth?: boolean;
  items?: number;
  /** By the window width from which they hold. */
  responsive?: Record<number, { items: number }>;
  /** A dot for each item below them. */
  dots?: boolean;
  dotsEach?: boolean;
  /** The carousel has neither of these. */
  loop?: false;
  center?: false;
  nav?: false;
}

const MARKER = 'vlm-carousel';

/** Lets its element's children be swiped through, on all screens or on those of the given sizes. */
@Directive({ selector: '[vlmOwlCarousel]', host: { '(window:resize)': 'reinitCarousel()' } })
export class VlmOwlCarousel implements AfterViewInit {
  readonly options = input<CarouselOptions>();
  readonly sizes = input<readonly ('mobile' | 'tablet' | 'desktop')[]>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly observer = new MutationObserver(() => this.reinitCarousel());
  private dots?: ComponentRef<CarouselDots>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.observer.disconnect());
  }

  ngAfterViewInit(): void {
    this.observer.observe(this.host, { childList: true });
    this.reinitCarousel();
  }

  reinitCarousel(): void {
    const isWanted = this.isWanted();
    this.host.classList.toggle(MARKER, isWanted);
    if (!isWanted) {
      this.host.removeAttribute('tabindex');
      this.dots?.destroy();
      this.dots = undefined;
      return;
    }
    // Not every browser lets the keyboard scroll by itself.
    this.host.tabIndex = 0;
    this.host.classList.toggle('vlm-carousel--equal', !this.options()?.autoWidth);
    this.host.style.setProperty('--vlm-carousel-items', `${this.itemsInView()}`);
    this.dots ??= this.viewContainer.createComponent(CarouselDots);
    this.dots.setInput('track', this.host);
    this.dots.setInput('count', this.options()?.dots === false ? 0 : this.host.childElementCount);
  }

  private isWanted(): boolean {
    const sizes = this.sizes();
    if (!sizes?.length) return true;
    const { isMobile, isTablet, isDesktop } = this.screenUtilService;
    const tests = { mobile: isMobile, tablet: isTablet, desktop: isDesktop };
    return sizes.some((size) => tests[size].call(this.screenUtilService));
  }

  private itemsInView(): number {
    const { items = 1, responsive = {} } = this.options() ?? {};
    const widths = Object.keys(responsive).map(Number);
    const width = widths.filter((from) => from <= this.screenUtilService.getWidth()).at(-1);
    return (width !== undefined && responsive[width]?.items) || items;
  }
}
