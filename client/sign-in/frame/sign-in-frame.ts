import { Component, ElementRef, inject, input, ViewEncapsulation } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, timer } from 'rxjs';

/** What the pages around the sign-in share: the picture beside the content, and the looks of headings and links. */
@Component({
  selector: 'vlm-sign-in-frame',
  template: `
    <header class="vlm-sign-in__art">
      <p class="vlm-sign-in__logo"><i class="fas fa-comment" aria-hidden="true"></i>Velmora</p>
      <p class="vlm-sign-in__slogan">{{ slogan() ?? 'Every conversation with your customers, in one place.' }}</p>
    </header>
    <main class="vlm-sign-in__content"><ng-content /></main>
  `,
  styleUrl: './sign-in-frame.scss',
  encapsulation: ViewEncapsulation.None,
  host: { '[class.login-content-animation]': 'startAnimation()', '(click)': 'clickBack($event)' },
})
export class SignInFrame {
  readonly slogan = input<string>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The first field takes the focus without the page sliding under it. */
  protected readonly startAnimation = toSignal(timer(2000).pipe(map(() => true)), { initialValue: false });

  /** Scrolls a field to where the keyboard of a phone leaves it visible, with what follows it. */
  reveal({ target }: Event): void {
    const offset = (target as Element).getBoundingClientRect().top - this.element.getBoundingClientRect().top;
    this.element.scrollBy({ top: Math.min(350, offset - 0.35 * this.element.clientHeight) });
  }

  /** A tap beside the fields puts the keyboard of a phone away. The Enter key is no tap: its user needs the focus. */
  protected clickBack({ target, detail }: MouseEvent): void {
    if (!detail || (target as Element).matches('.vlm-md-input__input, .vlm-code-input__input')) return;
    (document.activeElement as HTMLElement | null)?.blur();
  }
}
