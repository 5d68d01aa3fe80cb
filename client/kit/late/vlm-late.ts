import type { OnInit } from '@angular/core';
import { Directive, inject, input, TemplateRef, ViewContainerRef } from '@angular/core';
import { showLate } from './show-late';

/**
 * Shows its content once the file that this needs is there:
 *
 *     <ng-container *vlmLate="loadCalendar">
 *       @defer (on immediate) {
 *         <vlm-calendar />
 *       }
 *     </ng-container>
 *
 * with `loadCalendar = () => import('./calendar')`. By itself a `@defer` block that has failed once stays empty until
 * the whole page is loaded anew.
 */
@Directive({ selector: '[vlmLate]' })
export class VlmLate implements OnInit {
  readonly vlmLate = input.required<() => Promise<unknown>>();
  private readonly template = inject(TemplateRef);
  private readonly place = inject(ViewContainerRef);

  ngOnInit(): void {
    showLate(this.place, this.vlmLate(), () => this.place.createEmbeddedView(this.template));
  }
}
