import { Directive, output } from '@angular/core';

/** Lets the arrow keys move a row by its drag handle. */
@Directive({
  selector: 'button[vlmSortByKeys]',
  host: { '(keydown.arrowup)': 'move($event, -1)', '(keydown.arrowdown)': 'move($event, 1)' },
})
export class SortByKeys {
  /** One row up or down. */
  readonly vlmSortByKeys = output<-1 | 1>();

  protected move(event: Event, step: -1 | 1): void {
    // The page would scroll.
    event.preventDefault();
    this.vlmSortByKeys.emit(step);
  }
}
