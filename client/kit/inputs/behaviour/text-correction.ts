import { Directive } from '@angular/core';
import type { TextBox } from './enter-text';
import { enterText } from './enter-text';

/** Corrects what the user enters into the field. */
@Directive({ host: { '(input)': 'correct($event)', '(compositionend)': 'correct($event)' } })
export abstract class TextCorrection {
  protected abstract fix(text: string): string;

  protected correct(event: Event): void {
    // A letter under composition, such as an accent that waits for its vowel, is still the input method's.
    if (event instanceof InputEvent && event.isComposing) return;
    const box = event.target as TextBox;
    setTimeout(() => {
      const text = this.fix(box.value);
      if (text === box.value) return;
      const { selectionStart, value } = box;
      enterText(box, text);
      // Boxes for e-mail addresses and numbers tell of no caret.
      if (selectionStart === null) return;
      const caret = this.fix(value.slice(0, selectionStart)).length;
      box.setSelectionRange(caret, caret);
    });
  }
}
