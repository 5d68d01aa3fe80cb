import { Component, computed, ElementRef, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { Subject } from 'rxjs';

let count = 0;

/** One suggestion. The class "no-result" makes it a mere line of text. */
@Component({
  selector: 'vlm-typeahead-option',
  template: `<div class="vlm-typeahead-option" [class.focused-option]="focused()"><ng-content /></div>`,
  styleUrl: './vlm-typeahead-option.scss',
  host: { role: 'option', '[id]': 'id', '[attr.aria-selected]': 'focused()', '(click)': 'emitClick()' },
})
export class VlmTypeaheadOption<T> {
  readonly value = input<T>();
  readonly index = input<number>();
  /** The place of the highlighted suggestion. */
  readonly focusedIndex = input<number>();

  readonly focused = computed(() => this.focusedIndex() !== undefined && this.focusedIndex() === this.index());
  readonly id = `vlm-typeahead-option-${++count}`;
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly clicks = new Subject<T>();
  readonly click$: Observable<T> = this.clicks;

  emitClick(): void {
    this.clicks.next(this.value() as T);
  }
}
