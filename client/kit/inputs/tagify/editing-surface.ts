import type { Content } from './content';
import { lengthOf, merge, slice } from './content';
import type { EditKind, EditState, Span } from './edit-history';
import { EditHistory } from './edit-history';
import type { MergeTagList } from './merge-tag-list';
import { placeOf, positionOf, readContent, writeContent } from './surface-nodes';
import { drawChip } from './tag-chip';

export interface CaretPosition {
  anchorNode: Node;
  anchorOffset: number;
  range: Range;
}

/** A text box in which chips stand among the text, with its caret and its steps back. */
export class EditingSurface {
  readonly element = document.createElement('div');
  content: Content = [];

  private caret!: CaretPosition;
  private readonly history = new EditHistory();

  constructor(
    readonly tags: MergeTagList,
    private readonly onEdit: () => void,
    private readonly isTooLong: (content: Content) => boolean = () => false,
  ) {
    const { element } = this;
    element.className = 'vlm-tagify';
    element.role = 'textbox';
    element.ariaMultiLine = 'true';
    element.addEventListener('blur', () => this.readCaret());
    this.show([]);
  }

  get isFocused(): boolean {
    return document.activeElement === this.element;
  }

  get isEditable(): boolean {
    return this.element.getAttribute('contenteditable') !== 'false';
  }

  /** Where the caret stands, or stood when the focus left. */
  get lastSel(): CaretPosition {
    this.saveCaret();
    return this.caret;
  }

  /** What is selected, or was when the focus left. */
  get selection(): Span {
    this.saveCaret();
    return this.savedSelection();
  }

  get state(): EditState {
    return { content: this.content, selection: this.selection };
  }

  focus(): void {
    const { selection } = this;
    this.element.focus();
    // A page in the background gets no focus event.
    this.select(selection);
  }

  /** Puts the caret back to where it stood when the focus left. */
  restoreCaret(): void {
    this.select(this.savedSelection());
  }

  /** Moves the caret or, while the focus is elsewhere, the place to which it will return. */
  select([start, end]: Span): void {
    const range = document.createRange();
    range.setStart(...placeOf(this.element, start));
    range.setEnd(...placeOf(this.element, end));
    const { startContainer, startOffset, endContainer, endOffset } = range;
    this.caret = { anchorNode: startContainer, anchorOffset: startOffset, range };
    if (!this.isFocused) return;
    document.getSelection()?.setBaseAndExtent(startContainer, startOffset, endContainer, endOffset);
  }

  /** Puts the caret after a node or, without one, at the end. */
  selectAfter(node: Node | null = null): void {
    const index = node ? [...this.element.childNodes].indexOf(node as ChildNode) + 1 : 0;
    const position = index ? positionOf(this.element, this.element, index) : lengthOf(this.content);
    this.select([position, position]);
  }

  saveCaret(): void {
    // The page's selection may still lie here without the focus, and then stays behind when the text changes.
    if (this.isFocused) this.readCaret();
  }

  private readCaret(): void {
    const selection = document.getSelection();
    if (!selection?.anchorNode || !this.element.contains(selection.anchorNode)) return;
    const { anchorNode, anchorOffset } = selection;
    this.caret = { anchorNode, anchorOffset, range: selection.getRangeAt(0).cloneRange() };
  }

  /** Shows another text. The former one cannot be brought back: it may have been meant for someone else. */
  show(content: Content): void {
    this.history.clear();
    this.element.replaceChildren();
    const end = lengthOf(content);
    this.write({ content, selection: [end, end] });
  }

  /** Puts text and chips in the place of the selection. */
  insert(parts: Content, kind?: EditKind): void {
    this.replace(this.selection, parts, kind);
  }

  replace([start, end]: Span, parts: Content, kind?: EditKind): void {
    this.edit(this.joined(slice(this.content, 0, start), parts, slice(this.content, end)), kind);
  }

  /** Puts text and chips elsewhere; the caret follows them. */
  move([start, end]: Span, to: number, parts: Content): void {
    const rest = [...slice(this.content, 0, start), ...slice(this.content, end)];
    const at = to < end ? Math.min(to, start) : to - (end - start);
    this.edit(this.joined(slice(rest, 0, at), parts, slice(rest, at)));
  }

  /** Whether all of a text that is typed at the caret has room. */
  hasRoom(text: string): boolean {
    const [start, end] = this.selection;
    return !this.isTooLong([...slice(this.content, 0, start), text, ...slice(this.content, end)]);
  }

  /** Takes out the chips of the tokens, and the tokens where they stand as text. */
  remove(values: string[]): void {
    const rest = this.changed((content) =>
      content.flatMap((part) => {
        if (typeof part !== 'string') return values.includes(part.value) ? [] : part;
        return values.reduce((text, value) => text.replaceAll(value, ''), part);
      }),
    );
    if (rest) this.edit(rest);
  }

  /** Makes chips of the tokens that have become known since the text was written. Tells whether there were any. */
  findTags(): boolean {
    const found = this.changed((content) =>
      content.flatMap((part) => (typeof part === 'string' ? this.tags.parse(part) : part)),
    );
    if (found) this.write(found);
    return !!found;
  }

  /** Draws the chips of one token anew, as those of another or the same. */
  redraw(oldValue: string, value: string): void {
    for (const chip of this.element.querySelectorAll<HTMLElement>('[data-value]')) {
      if (chip.dataset['value'] === oldValue) drawChip(chip, value, this.tags.find(value));
    }
    this.content = readContent(this.element);
  }

  /** Takes over what the browser has changed in the page; without a state before, as part of the last step. */
  accept(before: EditState | undefined, kind: EditKind, isComposing: boolean): void {
    this.setContent(readContent(this.element));
    if (!isComposing) this.tidy();
    if (before) this.history.add(before, kind, this.selection[0]);
    this.onEdit();
  }

  /** Takes away line breaks that the browser left behind, and gives the caret its places anew. */
  tidy(): void {
    const { selection } = this;
    if (this.draw(this.content)) this.select(selection);
  }

  travel(way: 'undo' | 'redo'): void {
    const state = this.history[way](this.state);
    if (!state) return;
    this.write(state);
    this.onEdit();
  }

  chipAt(target: EventTarget | null): HTMLElement | null {
    const element = target instanceof Text ? target.parentElement : target;
    return element instanceof Element ? element.closest<HTMLElement>('[data-value]') : null;
  }

  private savedSelection(): Span {
    const { startContainer, startOffset, endContainer, endOffset } = this.caret.range;
    return [positionOf(this.element, startContainer, startOffset), positionOf(this.element, endContainer, endOffset)];
  }

  /** The state after a change that makes the content shorter, with the same places selected. */
  private changed(change: (content: Content) => Content): EditState | undefined {
    const { content, selection } = this.state;
    const move = (position: number) => lengthOf(change(slice(content, 0, position)));
    if (move(Infinity) === lengthOf(content)) return undefined;
    return { content: change(content), selection: [move(selection[0]), move(selection[1])] };
  }

  /** With as much of the parts as there is room for, and the caret after them. */
  private joined(before: Content, parts: Content, after: Content): EditState {
    const fits = (length: number) => !this.isTooLong([...before, ...slice(parts, 0, length), ...after]);
    let length = lengthOf(parts);
    if (!fits(length)) {
      let tooMany = length;
      length = 0;
      while (tooMany - length > 1) {
        const middle = Math.floor((length + tooMany) / 2);
        if (fits(middle)) length = middle;
        else tooMany = middle;
      }
    }
    const fitting = withoutHalfEmoji(slice(parts, 0, length));
    const caret = lengthOf(before) + lengthOf(fitting);
    return { content: [...before, ...fitting, ...after], selection: [caret, caret] };
  }

  private edit(after: EditState, kind?: EditKind): void {
    this.history.add(this.state, kind, after.selection[0]);
    this.write(after);
    this.onEdit();
  }

  private write({ content, selection }: EditState): void {
    this.setContent(merge(content));
    this.draw(this.content);
    this.select(selection);
    if (this.isFocused) this.reveal();
  }

  private setContent(content: Content): void {
    this.content = content;
    this.element.classList.toggle('vlm-tagify-empty', !content.length);
  }

  private draw(content: Content): boolean {
    return writeContent(this.element, content, (value) =>
      drawChip(document.createElement('span'), value, this.tags.find(value)),
    );
  }

  /** Browsers scroll to the caret only when the user types. */
  private reveal(): void {
    const { selection } = this;
    const mark = document.createElement('span');
    // They do not scroll to what takes no room.
    mark.textContent = '|';
    this.caret.range.insertNode(mark);
    mark.scrollIntoView?.({ block: 'nearest' });
    mark.remove();
    this.element.normalize();
    this.select(selection);
  }
}

/** Many emoji are two characters, the first of which means nothing alone. */
function withoutHalfEmoji(content: Content): Content {
  return content.map((part) => (typeof part === 'string' ? part.replace(/[\uD800-\uDBFF]$/, '') : part));
}
