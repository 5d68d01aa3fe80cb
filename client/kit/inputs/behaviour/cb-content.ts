import { DestroyRef, Directive, inject, input, output } from '@angular/core';

/** A click copies the text. */
@Directive({ selector: '[cbContent]', host: { '(click)': 'copy($event)' } })
export class CbContent {
  readonly cbContent = input.required<string>();
  /** Tells of each copy that succeeded, with the click that asked for it. */
  readonly cbOnSuccess = output<Event>();

  private readonly destroyRef = inject(DestroyRef);

  protected async copy(event: Event): Promise<void> {
    try {
      // Copying from a hidden field would need the focus, which an open dialog takes back.
      await navigator.clipboard.writeText(this.cbContent());
    } catch (error) {
      console.warn('The text was not copied.', error);
      return;
    }
    if (!this.destroyRef.destroyed) this.cbOnSuccess.emit(event);
  }
}
