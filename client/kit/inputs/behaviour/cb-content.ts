import { Clipboard } from '@angular/cdk/clipboard';
import { Directive, inject, input, output } from '@angular/core';

/** A click copies the text. */
@Directive({ selector: '[cbContent]', host: { '(click)': 'copy($event)' } })
export class CbContent {
  readonly cbContent = input.required<string>();
  /** Tells of each copy that succeeded, with the click that asked for it. */
  readonly cbOnSuccess = output<Event>();

  private readonly clipboard = inject(Clipboard);

  protected copy(event: Event): void {
    if (this.clipboard.copy(this.cbContent())) this.cbOnSuccess.emit(event);
  }
}
