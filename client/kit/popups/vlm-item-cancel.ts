import { Directive, ElementRef, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { filter, fromEvent, map, merge, Subject } from 'rxjs';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';

/** Marks an element of a menu or list whose click closes the container without a result. */
@Directive({ selector: '[vlmItemCancel]', exportAs: 'vlmItemCancel' })
export class VlmItemCancel {
  /** On wider screens the container stays open. */
  readonly cancelOnyMobile = input(false);

  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly cancel$ = new Subject<void>();

  readonly click$: Observable<VlmItemCancel> = merge(
    fromEvent(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement, 'click'),
    this.cancel$,
  ).pipe(
    filter(() => !this.cancelOnyMobile() || this.screenUtilService.isMobile()),
    map(() => this),
  );

  cancel(): void {
    this.cancel$.next();
  }
}
