import { DOCUMENT } from '@angular/common';
import type { EmbeddedViewRef } from '@angular/core';
import { DestroyRef, Directive, ElementRef, inject, input, output, signal, ViewContainerRef } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import type { Modifier } from '../../popups/anchored-panel';
import { AnchoredPanel } from '../../popups/anchored-panel';
import { OpenPoppers } from '../../popups/open-poppers';
import { PopupStyles } from '../../popups/popup-styles';
import { StyleLoader } from '../../popups/style-loader';
import { enterText } from '../behaviour/enter-text';
import type { VlmTypeahead } from './vlm-typeahead';

const modifiers: readonly Modifier[] = [{ name: 'preventOverflow', enabled: false }];
/** The click on a search button would close a list that was open by then. */
const SEARCH_DELAY = 100;

/** Shows the suggestions of a `vlm-typeahead` under a text box and enters the chosen one. */
@Directive({
  selector: 'input[vlmTypeahead]',
  exportAs: 'vlmTypeaheadDirective',
  host: {
    role: 'combobox',
    autocomplete: 'off',
    'aria-autocomplete': 'list',
    '[attr.aria-expanded]': 'isOpen()',
    '[attr.aria-controls]': 'isOpen() ? vlmTypeahead().listId : null',
    '[attr.aria-activedescendant]': 'focusedOption',
    '(focus)': 'onFocus()',
    '(blur)': 'onBlur()',
    '(input)': 'refreshSoon()',
    '(keydown)': 'onKeydown($event)',
  },
})
export class VlmTypeaheadDirective<T> {
  readonly vlmTypeahead = input.required<VlmTypeahead<T>>();
  /** Fewer characters open no list. */
  readonly minChars = input(4);
  /** Milliseconds without typing before the list is refreshed. */
  readonly delayMs = input(300);
  /** Of the list, in pixels. */
  readonly maxHeight = input(300);
  /** The list lies under this element and is as wide. */
  readonly positionElement = input<HTMLElement>();
  readonly disableTypeahead = input(false);

  readonly onToggle = output<boolean>();
  readonly onSelect = output<T>();

  readonly isOpen = signal(false);
  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly viewContainerRef = inject(ViewContainerRef);
  private readonly openPoppers = inject(OpenPoppers);
  private readonly subscriptions = unsubscribeAll<'options'>();
  private readonly wrapper = this.document.createElement('div');
  private readonly popper = { wrapper: this.wrapper, hide: () => this.close() };
  private panel?: AnchoredPanel;
  private view?: EmbeddedViewRef<unknown>;
  private waiting?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(StyleLoader).load(PopupStyles);
    this.wrapper.className = 'vlm-popper vlm-popover-opened';
    // The box keeps the focus, and with it the keys.
    this.wrapper.addEventListener('mousedown', (event) => event.preventDefault());
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.waiting);
      this.detach();
    });
  }

  /** Whether the text is long enough to search for. */
  checkLength(): boolean {
    return this.host.value !== '' && this.host.value.length >= this.minChars();
  }

  /** Highlights the first suggestion, or chooses the highlighted one. */
  focusNext(): void {
    this.vlmTypeahead().focusNext(false, true);
  }

  /** Shows the list for the text as it is, even for none. */
  search(): void {
    clearTimeout(this.waiting);
    this.waiting = setTimeout(() => {
      this.openDropdown();
      this.host.focus();
    }, SEARCH_DELAY);
    void this.resolve(true);
  }

  openDropdown(): void {
    if (this.disableTypeahead() || this.isOpen()) return;
    const place = this.positionElement() ?? this.host;
    const inner = this.document.createElement('div');
    inner.className = 'vlm-popper-inner';
    this.view = this.viewContainerRef.createEmbeddedView(this.vlmTypeahead().root());
    inner.append(...(this.view.rootNodes as Node[]));
    this.wrapper.replaceChildren(inner);
    this.wrapper.style.width = `${place.offsetWidth}px`;
    this.wrapper.style.setProperty('--vlm-typeahead-height', `${this.maxHeight()}px`);
    this.host.after(this.wrapper);
    this.panel = new AnchoredPanel(place, this.wrapper, () => ({
      placement: 'bottom-start',
      strategy: 'absolute',
      modifiers,
    }));
    this.panel.show();
    this.openPoppers.add(this.popper);
    this.document.addEventListener('click', this.onPageClick);
    this.subscriptions.options = this.vlmTypeahead()
      .optionsClick()
      .subscribe((item) => this.choose(item));
    this.isOpen.set(true);
    this.onToggle.emit(true);
  }

  close(): void {
    clearTimeout(this.waiting);
    this.vlmTypeahead().forget();
    if (!this.isOpen()) return;
    this.detach();
    this.isOpen.set(false);
    this.onToggle.emit(false);
  }

  protected get focusedOption(): string | null {
    const list = this.vlmTypeahead();
    return (this.isOpen() && list.options()[list.focusedIndex() ?? -1]?.id) || null;
  }

  protected onFocus(): void {
    if (!this.isOpen()) this.refresh();
  }

  /** Whoever types on in the next field is done here, also with a search that was about to open the list. */
  protected onBlur(): void {
    // Another window has the focus.
    if (this.document.activeElement !== this.host) this.close();
  }

  /** Whoever types on means somebody else than the one highlighted. */
  protected refreshSoon(): void {
    this.vlmTypeahead().resetFocus();
    clearTimeout(this.waiting);
    this.waiting = setTimeout(() => this.refresh(), this.delayMs());
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (!this.isOpen()) return;
    const list = this.vlmTypeahead();
    const isHighlighted = list.focusedIndex() !== undefined;
    if (event.key === 'Tab') this.close();
    else if (event.key === 'ArrowDown') list.focusNext(false, !isHighlighted);
    else if (event.key === 'ArrowUp' && isHighlighted) list.focusNext(true);
    else if (event.key === 'Enter' && isHighlighted) this.focusNext();
    else return;
    // Neither does the caret jump nor the form go off.
    if (event.key !== 'Tab') event.preventDefault();
  }

  private readonly onPageClick = ({ target }: Event) => {
    if (target !== this.host && !this.wrapper.contains(target as Node)) this.close();
  };

  private refresh(): void {
    if (this.vlmTypeahead().focusedIndex() !== undefined) return;
    if (!this.checkLength()) {
      this.close();
      return;
    }
    this.openDropdown();
    if (this.isOpen()) void this.resolve();
  }

  private async resolve(force = false): Promise<void> {
    const list = this.vlmTypeahead();
    const isAnswered = await list.resolveItems(this.host.value, force);
    // What shows that the first answer is awaited would stay for good.
    if (!isAnswered && !list.filteredItems()) this.close();
  }

  private choose(item: T): void {
    const field = this.vlmTypeahead().field();
    if (field) enterText(this.host, String((item as Record<string, unknown> | undefined)?.[field] ?? ''));
    this.onSelect.emit(item);
    this.close();
  }

  private detach(): void {
    this.document.removeEventListener('click', this.onPageClick);
    this.openPoppers.remove(this.popper);
    this.subscriptions.options?.unsubscribe();
    this.panel?.hide();
    this.view?.destroy();
    this.wrapper.remove();
  }
}
