import type { OnInit } from '@angular/core';
import { booleanAttribute, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';
import { NgControl } from '@angular/forms';
import { merge } from 'rxjs';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { Modal } from '../../dialogs/modal';
import { StyleLoader } from '../../popups/style-loader';
import type { Content } from './content';
import { join, lengthOf } from './content';
import { coverField } from './cover-field';
import type { CaretPosition } from './editing-surface';
import { EditingSurface } from './editing-surface';
import type { MergeFieldType, MergeTag, MergeTagUpdate } from './merge-tag';
import { messageText } from './message-text';
import { SurfaceInput } from './surface-input';
import { TagifyStyles } from './tagify-styles';
import type { InsertedTag } from './vlm-tagify-service';
import { VlmTagifyService } from './vlm-tagify-service';

/** For this long the caret stays after a click on a chip; then the screen has what it opened to itself. */
const clickedChip = 600;

/**
 * Turns a text area into an editor that shows merge fields as chips, while its value is plain text with their tokens.
 * Without the screen's service, and until that is initialised, the text area stays what it is.
 */
@Directive({ selector: 'textarea[vlmTagify]', host: { '(input)': 'editPlain()', '(blur)': 'leavePlain()' } })
export class VlmTagifyDirective implements ControlValueAccessor, OnInit {
  readonly tagifyCopyClasses = input(false, { transform: booleanAttribute });

  readonly add = output<void>();
  readonly remove = output<void>();
  readonly tagifyFocus = output<void>();
  readonly tagifyBlur = output<void>();

  // A service that nobody can initialise leaves the text area plain.
  private readonly service = inject(VlmTagifyService, { optional: true }) ?? new VlmTagifyService();
  private readonly field = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;
  private readonly styleLoader = inject(StyleLoader);
  private readonly destroyRef = inject(DestroyRef);
  private readonly subscriptions = unsubscribeAll();

  private surface?: EditingSurface;
  private surfaceInput?: SurfaceInput;
  private valueData = '';
  /** The blanks at the end, which the value does without: the next word may still follow. */
  private blanks = '';
  /** Before its user changed it. */
  private valueBefore?: string;
  private tokens: string[] = [];
  private leaving?: ReturnType<typeof setTimeout>;
  private report: (value: string, blanks: string) => void = () => undefined;
  private touch: () => void = () => undefined;

  constructor() {
    const control = inject(NgControl, { self: true, optional: true });
    if (control) control.valueAccessor = this;
    // Fields, emojis and what is pasted come without the browser's typing.
    inject(Modal, { optional: true })?.typed.follow(() => (this.valueBefore ?? this.valueData) !== this.valueData);
  }

  /** The text as last computed. */
  get value(): string {
    return this.valueData;
  }

  get lastSel(): CaretPosition | undefined {
    return this.surface?.lastSel;
  }

  /** The editing surface and the text area that it covers. */
  get tagifyDOM(): { input: HTMLElement; field: HTMLTextAreaElement } | undefined {
    return this.surface && { input: this.surface.element, field: this.field };
  }

  get isChrome(): boolean {
    const isGoogle = 'chrome' in window && !('opr' in window) && navigator.vendor === 'Google Inc.';
    return isGoogle && !/Edg|CriOS/.test(navigator.userAgent);
  }

  get isIE11(): boolean {
    return this.service.isIE11;
  }

  ngOnInit(): void {
    const { service } = this;
    this.subscriptions['initialize'] = service.initialize$.subscribe(() => this.setUp());
    this.subscriptions['updateValueFromExternal'] = service.updateValueFromExternal$.subscribe((text) => {
      this.field.value = text;
      this.load(service.whitelist.parse(text));
    });
  }

  writeValue(value: string | null): void {
    const text = value ?? '';
    this.field.value = text;
    const content = this.service.whitelist.parse(text);
    // What is there already stays as it was typed, and the caret and the steps back with it.
    const isShown = text === this.valueData && tokensIn(content).join() === this.tokens.join();
    if (!this.surface || isShown) return;
    this.load(content);
    const tags = this.records([...new Set(this.tokens)]);
    this.service.writeValue({ text: join(content, ({ value }) => `{{${value}}}`), tags });
  }

  registerOnChange(report: (value: string, blanks: string) => void): void {
    this.report = report;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.field.disabled = isDisabled;
  }

  insertTag({ tag, element }: { tag: InsertedTag; element?: HTMLElement }): void {
    if (element && element !== this.field) return;
    this.surface?.focus();
    this.addTags([tag]);
  }

  /** Puts chips at the caret and leaves the focus where it is. */
  addTags(tags: readonly InsertedTag[]): void {
    this.surface?.insert(tags.map(({ value }) => ({ value })));
  }

  /** Puts a text at the caret, such as an emoji, and leaves the focus where it is. */
  insertText(text: string): void {
    this.surface?.insert(this.service.whitelist.parse(text));
  }

  /** Changes the text, but none in which a word is being composed: no browser would find that again. */
  afterWord(change: (hasWaited: boolean) => void): void {
    if (!this.surface || !this.surfaceInput?.isComposed) return change(false);
    // Firefox tells of the word's end before it is in the text.
    this.surface.element.addEventListener('compositionend', () => setTimeout(() => change(true)), { once: true });
  }

  removeTags(tags: readonly MergeTag[]): void {
    this.surface?.remove(tags.map(({ value }) => value));
  }

  updateTags(updates: readonly MergeTagUpdate[]): void {
    for (const { valueKey, tag } of updates) {
      const { text, payload, value } = tag;
      const record = this.service.whitelist.find(value);
      if (record) Object.assign(record, { text, payload });
      this.surface?.redraw(valueKey, value);
    }
    this.setValue();
  }

  updateWhitelist(tags: MergeTag[], type?: MergeFieldType): void {
    this.service.whitelist.replace(tags, type);
    this.findTags();
  }

  /** Reads the text from the surface and, unless it was written there from outside, reports it when it has changed. */
  setValue(report = true): void {
    if (!this.surface) return;
    const { content } = this.surface;
    this.tokens = tokensIn(content);
    if (this.tokens.length) this.service.actualizeTagsEvent(this.records(this.tokens));
    else this.service.noTags();

    const value = messageText(content, this.service.whitelist);
    const [blanks] = /\s*$/.exec(join(content, ({ value: token }) => token))!;
    if (value === this.valueData && blanks === this.blanks) return;
    this.valueData = value;
    this.blanks = blanks;
    if (report) this.report(value, blanks);
  }

  placeCaretAfterNode(node: Node): void {
    this.surface?.selectAfter(node);
  }

  setCaretToLastNode(): void {
    this.surface?.selectAfter();
  }

  /** Leaves nothing selected. */
  afterPaste(): void {
    const end = this.surface?.selection[1];
    if (end !== undefined) this.surface?.select([end, end]);
  }

  getSelection(): CaretPosition | undefined {
    return this.lastSel;
  }

  setSelection(): void {
    this.surface?.saveCaret();
  }

  protected editPlain(): void {
    if (!this.surface) this.report(this.field.value, '');
  }

  protected leavePlain(): void {
    if (!this.surface) this.touch();
  }

  private setUp(): void {
    if (this.isIE11) return;
    const { field, service, surface: shown } = this;
    const surface = (this.surface ??= this.createSurface());
    const text = shown ? join(shown.content, ({ value }) => value) : field.value;
    if (!text) return;
    this.valueData = text;
    surface.show(service.whitelist.parse(text));
    if (!shown) {
      // Whoever has begun to write goes on at the same place.
      const positionOf = (end: number) => lengthOf(service.whitelist.parse(text.slice(0, end)));
      surface.select([positionOf(field.selectionStart), positionOf(field.selectionEnd)]);
    }
    setTimeout(() => {
      if (!this.destroyRef.destroyed) this.setValue();
    });
  }

  private load(content: Content): void {
    this.surface?.show(content);
    this.setValue(false);
  }

  private findTags(): void {
    if (this.surface?.findTags()) this.setValue(false);
  }

  private createSurface(): EditingSurface {
    const { field, service, subscriptions } = this;
    this.styleLoader.load(TagifyStyles);
    // Fields count as long as their tokens.
    const isTooLong = (content: Content) =>
      field.maxLength >= 0 && messageText(content, service.whitelist).length > field.maxLength;
    const surface = new EditingSurface(service.whitelist, () => this.edit(), isTooLong);
    this.surfaceInput = new SurfaceInput(surface);
    const { element } = surface;
    element.addEventListener('focus', () => this.tagifyFocus.emit());
    element.addEventListener('blur', () => {
      this.touch();
      this.tagifyBlur.emit();
    });
    element.addEventListener('click', (event) => this.click(surface.chipAt(event.target)));
    for (const type of ['keydown', 'mousedown']) element.addEventListener(type, () => clearTimeout(this.leaving));
    this.destroyRef.onDestroy(coverField(field, element, this.tagifyCopyClasses()));

    subscriptions['insertTag'] = service.insertTag$.subscribe((request) => this.insertTag(request));
    subscriptions['addTags'] = service.addTags$.subscribe((tags) => this.addTags(tags));
    subscriptions['removeTags'] = service.removeTags$.subscribe((tags) => this.removeTags(tags));
    subscriptions['updateTags'] = service.updateTags$.subscribe((updates) => this.updateTags(updates));
    subscriptions['updateWhitelist'] = merge(service.updateWhitelist$, service.updateWhitelistType$).subscribe(() =>
      this.findTags(),
    );
    subscriptions['focus'] = service.focus$.subscribe((on) => (on ? surface.focus() : element.blur()));
    return surface;
  }

  private edit(): void {
    const before = this.tokens;
    this.valueBefore ??= this.valueData;
    this.setValue();
    const after = this.tokens;
    for (const value of without(before, after)) {
      this.remove.emit();
      this.service.removeTagEvent(this.service.whitelist.find(value));
    }
    without(after, before).forEach(() => this.add.emit());
  }

  private click(chip: HTMLElement | null): void {
    // The click may have removed the chip.
    const tag = chip?.isConnected && this.service.whitelist.find(chip.dataset['value'] ?? '');
    if (!chip || !tag) return;
    this.service.clickTag(chip, tag);
    this.leaving = setTimeout(() => this.surface?.element.blur(), clickedChip);
  }

  private records(values: readonly string[]): MergeTag[] {
    return values.flatMap((value) => this.service.whitelist.find(value) ?? []);
  }
}

function tokensIn(content: Content): string[] {
  return content.flatMap((part) => (typeof part === 'string' ? [] : part.value));
}

/** The values that are left when each of the others has taken one away. */
function without(values: readonly string[], others: readonly string[]): string[] {
  const rest = [...others];
  return values.filter((value) => {
    const at = rest.indexOf(value);
    if (at >= 0) rest.splice(at, 1);
    return at < 0;
  });
}
