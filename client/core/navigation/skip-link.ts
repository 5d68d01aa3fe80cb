import { InputModalityDetector } from '@angular/cdk/a11y';
import { afterEveryRender, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { distinctUntilChanged, filter, map, skip, startWith } from 'rxjs';

/** On the page of one record the `h1` is its list's. */
const RECORD = 'main [data-record]:not(:empty)';
const HEADINGS = [RECORD, 'main h1 > a', 'main h1'];

/** The first stop on each page leads past the menu. Another page begins at its heading, which is read out then. */
@Component({
  selector: 'vlm-skip-link',
  template: '<a href="#content" (click)="skip($event)">Skip to content</a>',
  styles: `
    :host {
      display: contents;
    }

    a:not(:focus) {
      position: absolute;
      clip-path: inset(50%);
    }

    a {
      position: fixed;
      z-index: 1;
      top: var(--space-2);
      left: var(--space-2);
      padding: var(--space-3) var(--space-4);
      border-radius: var(--radius-sm);
      background: var(--surface);
      color: var(--accent);
      font-weight: 700;
    }
  `,
})
export class SkipLink {
  /** Where the keyboard was when another page opened whose heading has yet to come. */
  private left?: Element | null;
  /** The heading that has the focus until that of the record has come. */
  private heading?: Element | null;
  private readonly presses = inject(InputModalityDetector);

  constructor() {
    const router = inject(Router);
    const path = () => router.url.split(/[?#]/)[0];
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(path),
        // The first page is the one that the frame opens with.
        startWith(path()),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => (this.left = document.activeElement));
    afterEveryRender({ read: () => this.begin() });
  }

  protected skip(event: Event): void {
    event.preventDefault();
    focus(['main [role="feed"] [tabindex="0"]', ...HEADINGS]);
  }

  /** A page may have a better place, and its user may have gone on meanwhile. */
  private begin(): void {
    const { activeElement, body } = document;
    if (this.heading && (this.heading !== activeElement || focus([RECORD]))) this.heading = undefined;
    if (!this.left) return;
    const isFree =
      activeElement === body || (activeElement === this.left && !activeElement.closest('main, [role="dialog"]'));
    if (isFree && !this.focusHeading()) return;
    this.left = undefined;
    if (isFree) this.heading = document.activeElement;
  }

  private focusHeading(): boolean {
    const isClicked = ['mouse', 'touch'].includes(this.presses.mostRecentModality ?? '');
    // Then the keys belong to the page, such as Enter to a campaign's texts, and not to a link.
    return isClicked ? focus([RECORD, 'main h1'], { focusVisible: false }) : focus(HEADINGS);
  }
}

/** Takes the first that the page has. */
function focus(selectors: string[], options?: FocusOptions): boolean {
  const [element] = selectors.flatMap((selector) => [...document.querySelectorAll<HTMLElement>(selector)]);
  // A heading takes the focus only with such an attribute.
  if (element?.tabIndex === -1) element.tabIndex = -1;
  element?.focus({ preventScroll: true, ...options });
  return Boolean(element);
}
