import { booleanAttribute, Directive, inject, input } from '@angular/core';
import { NavigationService } from '../navigation-service';

/** Makes its element a way to a page. */
@Directive({
  // A bound `disabled` reaches only this directive, so a native button has to be told.
  host: { '(click)': 'onClick()', '[attr.disabled]': "disabled() ? '' : null" },
})
export abstract class NavDirective {
  readonly disabled = input(false, { transform: booleanAttribute });
  protected readonly navigation = inject(NavigationService);

  protected abstract readonly open: () => void;

  protected onClick(): void {
    if (!this.disabled()) this.open();
  }
}
