import { booleanAttribute, Directive, ElementRef, inject, input, output, signal } from '@angular/core';
import { nextPaint } from '../../../core/lifecycle/next-paint';
import { ALL_ERRORS, focusFirstError } from '../../inputs/control/first-error-focus';

/** What both push buttons share. A press that is refused leads to what is wrong with the form. */
@Directive()
export abstract class PushButtonBase {
  readonly loading = input(false, { transform: booleanAttribute });
  /** A disabled button keeps the focus, and its place in the tab order. */
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The main action of its form. */
  readonly submit = input(false, { transform: booleanAttribute });
  readonly onClick = output<Event>();

  /** Set by a directive on this element that checks each click first and then emits `onClick` itself. */
  supress = false;
  /** What such a directive has the button say in place of its caption. */
  readonly otherCaption = signal<string | undefined>(undefined);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected async report(event: Event): Promise<void> {
    if (this.disabled() || this.loading()) {
      // Neither the form nor the elements around the button hear of it.
      event.preventDefault();
      event.stopPropagation();
    } else if (!this.supress) this.onClick.emit(event);
    await nextPaint();
    const form = this.element.closest('form, [role="dialog"], main');
    if (this.disabled()) focusFirstError(form, ALL_ERRORS);
    else if (this.submit()) focusFirstError(form);
  }
}
