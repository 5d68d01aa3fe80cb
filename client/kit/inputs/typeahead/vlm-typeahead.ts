import { NgTemplateOutlet } from '@angular/common';
import type { ElementRef, TemplateRef } from '@angular/core';
import { Component, contentChild, contentChildren, effect, input, signal, untracked, viewChild } from '@angular/core';
import type { Observable } from 'rxjs';
import { markedClicks } from '../../popups/marked-clicks';
import { VlmTypeaheadContent } from './vlm-typeahead-content';
import { VlmTypeaheadOption } from './vlm-typeahead-option';

type List<T> = readonly T[] | Promise<readonly T[]>;
/** Of a list the items are offered that hold the typed text; a function does its own matching. */
export type TypeaheadItems<T> = List<T> | ((text: string) => List<T>);

let count = 0;

/** The suggestions for a text box that carries `vlmTypeahead`, which shows them. */
@Component({
  selector: 'vlm-typeahead',
  exportAs: 'vlmTypeahead',
  imports: [NgTemplateOutlet],
  template: `
    <ng-template #root>
      <div #scroller role="listbox" aria-label="Suggestions" class="vlm-typeahead {{ className() }}" [id]="listId">
        <ng-container
          [ngTemplateOutlet]="content()?.templateRef ?? null"
          [ngTemplateOutletContext]="{ options: filteredItems(), focusedIndex: focusedIndex() }"
        />
      </div>
    </ng-template>
  `,
  styleUrl: './vlm-typeahead.scss',
})
export class VlmTypeahead<T> {
  /** The items' field that is searched, and written into the box for a chosen item. */
  readonly field = input<string>();
  readonly className = input('');
  readonly items = input<TypeaheadItems<T>>();

  readonly filteredItems = signal<readonly T[] | undefined>(undefined);
  /** The text that the suggestions are for, which the box may have left behind. */
  readonly answeredText = signal('');
  /** The place of the highlighted suggestion. */
  readonly focusedIndex = signal<number | undefined>(undefined);
  readonly root = viewChild.required<TemplateRef<unknown>>('root');
  readonly options = contentChildren<VlmTypeaheadOption<T>>(VlmTypeaheadOption, { descendants: true });
  readonly listId = `vlm-typeahead-${++count}`;
  protected readonly content = contentChild(VlmTypeaheadContent);
  private readonly scroller = viewChild<ElementRef<HTMLElement>>('scroller');
  private readonly clicks = markedClicks(this.options);
  private filterValue = '';
  private requests = 0;

  constructor() {
    effect(() => {
      void this.items();
      this.forget();
      if (untracked(this.scroller)) void untracked(() => this.resolveItems(this.filterValue, true));
    });
  }

  /** Offers what matches the text, when forced also for none. Answers false when there is no answer. */
  async resolveItems(text: string, force = false): Promise<boolean> {
    const request = ++this.requests;
    this.filterValue = text;
    if (!text && !force) {
      this.filteredItems.set([]);
      return true;
    }
    try {
      const items = this.items();
      const offer = typeof items === 'function' ? await items(text) : this.matching(await items, text);
      // The highlighted suggestion stays in its place: Enter takes the one that the user sees.
      if (request !== this.requests || this.focusedIndex() !== undefined) return true;
      if (!offer) return false;
      this.filteredItems.set(offer);
      this.answeredText.set(text);
      return true;
    } catch (error) {
      console.warn('The suggestions cannot be loaded.', error);
      return request !== this.requests;
    }
  }

  /** Moves the highlight; with `select` it sets it on the first suggestion, or chooses the highlighted one. */
  focusNext(up = false, select = false): void {
    const last = this.options().length - 1;
    if (!this.scroller() || !this.filteredItems()?.length || last < 0) return;
    const at = this.focusedIndex();
    if (select && at !== undefined) {
      this.options()[at]?.emitClick();
      return;
    }
    const next = select ? 0 : (at ?? -1) + (up ? -1 : 1);
    this.focusedIndex.set(Math.min(Math.max(next, 0), last));
    this.showFocused();
  }

  resetFocus(): void {
    this.focusedIndex.set(undefined);
  }

  /** Drops what was offered and what is still being asked, since neither holds for the next search. */
  forget(): void {
    this.requests++;
    this.resetFocus();
    this.filteredItems.set(undefined);
  }

  /** The chosen items, also of suggestions that come later. */
  optionsClick(): Observable<T> {
    return this.clicks;
  }

  private matching(items: readonly T[] | undefined, text: string): readonly T[] | undefined {
    const textOf = (item: T) => String((item as Record<string, unknown>)[this.field() ?? ''] ?? '');
    return items?.filter((item) => textOf(item).toLowerCase().includes(text.toLowerCase()));
  }

  /** Keeps some of the suggestions before and after the highlighted one in sight. */
  private showFocused(): void {
    const scroller = this.scroller()?.nativeElement;
    const option = this.options()[this.focusedIndex() ?? -1]?.element;
    if (!scroller || !option) return;
    const { clientHeight, scrollTop } = scroller;
    const above = scrollTop - option.offsetTop;
    if (above < -0.8 * clientHeight) scroller.scrollTop = option.offsetTop - 0.8 * clientHeight;
    else if (above > 0.1 * clientHeight) scroller.scrollTop = option.offsetTop - 0.2 * clientHeight;
  }
}
