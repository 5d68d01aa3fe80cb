import { Component, computed, effect, input, signal, ViewEncapsulation } from '@angular/core';

/** The dots below a carousel, one for each item, which also bring their item into view. */
@Component({
  selector: 'vlm-carousel-dots',
  template: `
    @if (isScrollable() && count() > 1) {
      @for (number of numbers(); track number) {
        <button
          type="button"
          [class.active]="number === current()"
          [attr.aria-label]="'Show ' + number + ' of ' + count()"
          [attr.aria-current]="number === current() || null"
          (click)="show(number)"
        ></button>
      }
    }
  `,
  styleUrl: './carousel.scss',
  encapsulation: ViewEncapsulation.None,
})
export class CarouselDots {
  readonly track = input.required<HTMLElement>();
  readonly count = input(0);

  protected readonly numbers = computed(() => Array.from({ length: this.count() }, (_, i) => i + 1));
  protected readonly current = signal(1);
  protected readonly isScrollable = signal(false);

  constructor() {
    effect((onCleanup) => {
      const track = this.track();
      const read = () => {
        this.isScrollable.set(track.scrollWidth > track.clientWidth + 1);
        this.current.set(this.readCurrent(track));
      };
      const observer = new ResizeObserver(read);
      observer.observe(track);
      track.addEventListener('scroll', read, { passive: true });
      onCleanup(() => {
        observer.disconnect();
        track.removeEventListener('scroll', read);
      });
    });
  }

  protected show(number: number): void {
    const track = this.track();
    const item = track.children[number - 1] as HTMLElement;
    const left = item.getBoundingClientRect().left - track.getBoundingClientRect().left;
    track.scrollBy({ left, behavior: 'smooth' });
  }

  private readCurrent(track: HTMLElement): number {
    const isAtEnd = track.scrollLeft + track.clientWidth >= track.scrollWidth - 1;
    if (isAtEnd && track.scrollLeft > 0) return this.count();
    const start = track.getBoundingClientRect().left;
    const first = [...track.children].findIndex((item) => {
      const { left, width } = item.getBoundingClientRect();
      return left + width / 2 > start;
    });
    return Math.max(first, 0) + 1;
  }
}
