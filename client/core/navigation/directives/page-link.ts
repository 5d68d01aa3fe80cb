import type { SimpleChanges } from '@angular/core';
import { Directive, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { PageKey } from '../pages';
import { addressOf } from '../pages';

/** A link to a page, with the id of the record that it shows, where it shows one. */
@Directive({ selector: 'a[vlmPage]' })
export class VlmPageLink extends RouterLink {
  readonly vlmPage = input.required<PageKey>();
  readonly recordId = input<number>();

  override ngOnChanges(changes?: SimpleChanges): void {
    this.routerLink = addressOf(this.vlmPage(), this.recordId());
    super.ngOnChanges(changes);
  }
}
