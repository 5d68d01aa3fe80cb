import { Directive, DOCUMENT, inject } from '@angular/core';

/** Copies the selected text with plain line feeds; some programs show the platform's pairs as empty lines. */
@Directive({ selector: '[vlmReplaceCopyBrDirective]', host: { '(copy)': 'copy($event)' } })
export class ReplaceCopyBrDirective {
  private readonly document = inject(DOCUMENT);

  protected copy(event: ClipboardEvent): void {
    const text = this.document.getSelection()?.toString().replaceAll('\r\n', '\n');
    if (!text || !event.clipboardData) return;
    event.clipboardData.setData('text/plain', text);
    event.preventDefault();
  }
}
