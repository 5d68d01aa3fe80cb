import { Directive, inject } from '@angular/core';
import { StringUtilService } from '../../../core/text/string-util-service';
import type { TextBox } from './enter-text';
import { enterText } from './enter-text';

/** A pasted number replaces the field's whole text by its digits. */
@Directive({ selector: '[vlmRemoveNonDigPasteDirective]', host: { '(paste)': 'paste($event)' } })
export class VlmRemoveNonDigPasteDirective {
  private readonly stringUtilService = inject(StringUtilService);

  protected paste(event: ClipboardEvent): void {
    event.preventDefault();
    const text = event.clipboardData?.getData('text/plain');
    enterText(event.target as TextBox, this.stringUtilService.removeAllNonNumericCharacters(text));
  }
}
