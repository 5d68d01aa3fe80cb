import type { OnInit } from '@angular/core';
import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  model,
  signal,
} from '@angular/core';
import { nextPaint } from '../../../core/lifecycle/next-paint';
import { VlmSpinner } from './vlm-spinner';
import { VlmSpinnerService } from './vlm-spinner-service';

/** What the pointer can't reach can't be pressed by a key either, and yet keeps the focus. */
function refusePress(event: Event): void {
  const { currentTarget, target, type, key, detail } = event as KeyboardEvent & { target: Element };
  const written = key === 'Enter' ? 'textarea, [contenteditable]' : 'input, textarea, [contenteditable]';
  const isPress = type === 'click' ? detail === 0 : ['Enter', ' '].includes(key) && !target.matches(written);
  // Menus and dialogs lie above.
  const layer = target.closest('[popover]');
  if (!isPress || (layer && (currentTarget as Element).contains(layer))) return;
  event.preventDefault();
  event.stopPropagation();
}

/** Covers the nearest positioned element around it while a request runs. */
@Component({
  selector: 'vlm-content-spinner',
  imports: [VlmSpinner],
  template: `
    @if (isShown()) {
      <div class="vlm-content-spinner" role="progressbar" aria-label="Loading">
        <vlm-spinner class="vlm-small-spinner" [show]="true" />
        <div class="vlm-content-spinner__backdrop" [style.min-height.px]="backdropHeight()"></div>
      </div>
    }
  `,
  styleUrl: './vlm-content-spinner.scss',
})
export class VlmContentSpinner implements OnInit {
  readonly show = model(false);
  readonly name = input<string>();
  /** Follows only its `show` input, never the service. */
  readonly local = input(false, { transform: booleanAttribute });
  /** Accepted for the templates that still give them; the spinner centres itself in what can be seen of its area. */
  readonly centerByParent = input<string>();
  readonly contentTopOffset = input(200);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isShown = computed(
    () => this.show() || (!this.local() && this.vlmSpinnerService.isAwaited(this.name())),
  );
  /** Right over a page's scrolling content the backdrop covers all of it, not only what can be seen. */
  protected readonly backdropHeight = signal<number | undefined>(undefined);

  constructor() {
    effect((onCleanup) => {
      const covering = new AbortController();
      onCleanup(() => covering.abort());
      void this.coverArea(this.isShown(), covering.signal);
    });
  }

  ngOnInit(): void {
    if (!this.local()) this.destroyRef.onDestroy(this.vlmSpinnerService.place(this.name()));
  }

  toggleSpinner(show: boolean): void {
    if (show) this.displaySpinner();
    else this.hideSpinner();
  }

  displaySpinner(): void {
    this.show.set(true);
  }

  hideSpinner(): void {
    this.show.set(false);
  }

  private async coverArea(isShown: boolean, signal: AbortSignal): Promise<void> {
    // Asked earlier, the browser would have to lay out the page twice.
    await nextPaint();
    if (signal.aborted) return;
    const area = isShown ? this.element.offsetParent : null;
    for (const press of ['click', 'keydown']) area?.addEventListener(press, refusePress, { capture: true, signal });
    this.backdropHeight.set(area?.classList.contains('vlm-main-content') ? area.scrollHeight : undefined);
  }
}
