import type { OnInit } from '@angular/core';
import { Directive, ElementRef, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { fromEvent, map } from 'rxjs';

/** Marks an entry of a menu or list: a click hands its value to the container, which closes. */
@Directive({ selector: '[vlmItemApply]' })
export class VlmItemApply<T = unknown> implements OnInit {
  readonly vlmItemApply = input<T>();
  private value?: T;

  /** The value is the one that the entry was created with. */
  readonly click$: Observable<T> = fromEvent(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement, 'click').pipe(
    map(() => this.value as T),
  );

  ngOnInit(): void {
    this.value = this.vlmItemApply();
  }
}
