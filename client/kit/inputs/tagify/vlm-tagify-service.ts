import { Service } from '@angular/core';
import { ReplaySubject, Subject } from 'rxjs';
import type { MergeFieldType, MergeTag, MergeTagUpdate } from './merge-tag';
import { MergeTagList } from './merge-tag-list';

/** What a tag to insert must tell: its looks come from the record that the editor knows by its value. */
export type InsertedTag = Pick<MergeTag, 'text' | 'value'>;

/** Between the editors of a screen, which provides it, and those who offer merge fields there. */
@Service({ autoProvided: false })
export class VlmTagifyService {
  /** All tags offered now, also for an editor that comes later than they did. */
  readonly whitelist = new MergeTagList();

  readonly initialize$ = new ReplaySubject<{ tags: MergeTag[] }>(1);
  readonly insertTag$ = new Subject<{ tag: InsertedTag; element?: HTMLElement }>();
  readonly addTags$ = new Subject<MergeTag[]>();
  readonly updateTags$ = new Subject<MergeTagUpdate[]>();
  readonly updateWhitelist$ = new Subject<MergeTag[]>();
  readonly updateWhitelistType$ = new Subject<{ tags: MergeTag[]; type: MergeFieldType }>();
  readonly removeTags$ = new Subject<MergeTag[]>();
  readonly focus$ = new ReplaySubject<boolean>();
  readonly updateValueFromExternal$ = new Subject<string>();

  // These come from the editors.
  readonly removeTagEvent$ = new Subject<MergeTag | undefined>();
  readonly actualizeTagsEvent$ = new Subject<MergeTag[]>();
  readonly noTags$ = new Subject<void>();
  readonly clickTag$ = new Subject<{ elm: HTMLElement; tag: MergeTag }>();
  readonly writeValueEvent$ = new Subject<{ text: string; tags: MergeTag[] }>();

  isInitialized = false;

  get isIE11(): boolean {
    return 'msInputMethodContext' in window && 'documentMode' in document;
  }

  get isFierfox(): boolean {
    return navigator.userAgent.includes('Firefox');
  }

  initialize(settings: { tags: MergeTag[] }): void {
    this.whitelist.replace(settings.tags);
    this.initialize$.next(settings);
    this.isInitialized = true;
  }

  /** Sets the editors up or, later, replaces the tags of one kind. */
  initializeOrUpdate(settings: { tags: MergeTag[] }, type?: MergeFieldType): void {
    if (!this.isInitialized) this.initialize(settings);
    else if (type) this.updateWhitelistType(settings.tags, type);
    else this.updateWhitelist(settings.tags);
  }

  /** Offers a tag besides all others: one of no kind stays when those of a kind are replaced. */
  addToWhitelist(tag: MergeTag): void {
    this.whitelist.add(tag);
    this.updateWhitelist$.next([tag]);
  }

  /** Puts a chip at the caret of the editor on the given field, or of every editor. */
  insertTag(tag: InsertedTag, element?: HTMLElement): void {
    this.insertTag$.next({ tag, element });
  }

  addTags(tags: MergeTag[]): void {
    this.addTags$.next(tags);
  }

  updateTags(updates: MergeTagUpdate[]): void {
    this.updateTags$.next(updates);
  }

  updateWhitelist(tags: MergeTag[]): void {
    this.whitelist.replace(tags);
    this.updateWhitelist$.next(tags);
  }

  updateWhitelistType(tags: MergeTag[], type: MergeFieldType): void {
    this.whitelist.replace(tags, type);
    this.updateWhitelistType$.next({ tags, type });
  }

  removeTags(tags: MergeTag[]): void {
    this.removeTags$.next(tags);
  }

  focus(on: boolean): void {
    this.focus$.next(on);
  }

  /** Shows a text that the screen has already, also the same one again: nothing typed before can then be brought back. */
  updateValueFromExternal(text: string): void {
    this.updateValueFromExternal$.next(text);
  }

  removeTagEvent(tag?: MergeTag): void {
    this.removeTagEvent$.next(tag);
  }

  actualizeTagsEvent(tags: MergeTag[]): void {
    this.actualizeTagsEvent$.next(tags);
  }

  noTags(): void {
    this.noTags$.next();
  }

  clickTag(elm: HTMLElement, tag: MergeTag): void {
    this.clickTag$.next({ elm, tag });
  }

  writeValue(value: { text: string; tags: MergeTag[] }): void {
    this.writeValueEvent$.next(value);
  }

  /** Puts a text at the caret of a plain field. */
  insertAtCaret(field: HTMLTextAreaElement | undefined, text: string): void {
    if (!field) return;
    const { scrollTop, selectionStart } = field;
    field.setRangeText(text, selectionStart, selectionStart, 'end');
    field.focus();
    field.scrollTop = scrollTop;
  }
}
