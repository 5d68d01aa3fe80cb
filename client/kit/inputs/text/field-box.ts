import { Directive, input } from '@angular/core';
import { nextPaint } from '../../../core/lifecycle/next-paint';
import { focusFirstError } from '../control/first-error-focus';
import type { LabelledInputBase } from './labelled-input-base';

type Field = Pick<
  LabelledInputBase<unknown>,
  'boxId' | 'errorsId' | 'ariaLabel' | 'hasErrors' | 'edit' | 'onFocus' | 'onBlur'
>;

/** Ties the box of a labelled input to its label and its messages, and reports what happens in it. */
@Directive({
  selector: '[vlmFieldBox]',
  host: {
    '[id]': 'field().boxId',
    '[attr.aria-label]': 'field().ariaLabel()',
    '[attr.aria-invalid]': 'field().hasErrors()',
    '[attr.aria-describedby]': 'field().hasErrors() ? field().errorsId : null',
    '(input)': 'field().edit()',
    '(focus)': 'field().onFocus.emit($event)',
    '(blur)': 'field().onBlur.emit($event)',
    '(keydown.enter)': 'pressEnter($event)',
  },
})
export class FieldBox {
  readonly field = input.required<Field>({ alias: 'vlmFieldBox' });

  /** Most forms take the key for their main button. */
  protected async pressEnter(event: Event): Promise<void> {
    const box = event.target as Element;
    await nextPaint();
    if (box.matches('input') && !event.defaultPrevented) focusFirstError(box.closest('form, [role="dialog"]'));
  }
}
