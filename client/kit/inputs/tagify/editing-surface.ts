import { clip, unclip } from './clipped-content';
import type { Content } from './content';
import { lengthOf, slice } from './content';
import type { EditState, Span } from './edit-history';
import { EditHistory } from './edit-history';
import type { MergeTagList } from './merge-tag-list';
import { placeOf, positionOf, readContent, writeContent } from './surface-nodes';
import { drawChip } from './tag-chip';

export interface CaretPosition {
  anchorNode: Node;
  anchorOffset: number;
  range: Range;
}

/**
 * A text box in which chips stand among the text. The browser itself types, deletes and composes; only what it cannot
 * do with chips is done here: steps back, and whatever is pasted, dropped or put in by code.
 */
export class EditingSurface {
  readonly element = document.createElement('div');
  content: Content = [];

  private caret!: CaretPosition;
  private readonly history = new EditHistory();
  private selectionBefore: Span = [0, 0];
  private dropped?: Content;

  constructor(
    private readonly tags: MergeTagList,
    private readonly onEdit: () => void,
  ) {
    const { element } = this;
    element.className = 'vlm-tagify';
    element.role = 'textbox';
    element.ariaMultiLine = 'true';
    element.addEventListener('focus', () => this.select(this.savedSelection()));
    element.addEventListener('blur', () => this.saveCaret());
    element.addEventListener('keydown', (event) => this.pressKey(event));
    element.addEventListener('beforeinput', (event) => this.beforeInput(event));
    element.addEventListener('input', (event) => this.afterInput(event));
    element.addEventListener('mousedown', (event) => {
      // A caret inside a chip would swallow what is typed.
      if (this.chipAt(event)) event.preventDefault();
    });
    element.addEventListener('click', (event) => this.click(event));
    element.addEventListener('copy', (event) => this.copy(event));
    element.addEventListener('cut', (event) => this.cut(event));
    element.addEventListener('paste', (event) => this.paste(event));
    element.addEventListener('dragstart', (event) => this.drag(event));
    element.addEventListener('drop', (event) => this.drop(event));
    this.show([]);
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

  /** Takes the focus and keeps the caret, which the browser would put at the start. */
  focus(): void {
    const { selection } = this;
    this.element.focus();
    this.select(selection);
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
    const selection = document.getSelection();
    if (!selection?.anchorNode || !this.element.contains(selection.anchorNode)) return;
    const { anchorNode, anchorOffset } = selection;
    this.caret = { anchorNode, anchorOffset, range: selection.getRangeAt(0).cloneRange() };
  }

  /** Shows another text. The former one cannot be brought back: it may have been meant for someone else. */
  show(content: Content): void {
    this.history.clear();
    const end = lengthOf(content);
    this.write({ content, selection: [end, end] });
  }

  /** Puts text and chips in the place of the selection. */
  insert(parts: Content): void {
    this.replace(this.selection, parts);
  }

  /** Takes out the chips of the tokens, and the tokens where they stand as text. */
  remove(values: string[]): void {
    const without = (content: Content): Content =>
      content.flatMap((part) => {
        if (typeof part !== 'string') return values.includes(part.value) ? [] : part;
        return values.reduce((text, value) => text.replaceAll(value, ''), part) || [];
      });
    const { content, selection } = this.state();
    const rest = without(content);
    if (lengthOf(rest) === lengthOf(content)) return;
    const move = (position: number) => lengthOf(without(slice(content, 0, position)));
    this.edit({ content: rest, selection: [move(selection[0]), move(selection[1])] });
  }

  /** Draws the chips of one token anew, as those of another or the same. */
  redraw(oldValue: string, value: string): void {
    for (const chip of this.element.querySelectorAll<HTMLElement>('[data-value]')) {
      if (chip.dataset['value'] === oldValue) drawChip(chip, value, this.tags.find(value));
    }
    this.content = readContent(this.element);
  }

  chipAt({ target }: Event): HTMLElement | null {
    return target instanceof Element ? target.closest<HTMLElement>('[data-value]') : null;
  }

  private get isEditable(): boolean {
    return this.element.getAttribute('contenteditable') !== 'false';
  }

  private get isFocused(): boolean {
    return document.activeElement === this.element;
  }

  private savedSelection(): Span {
    const { startContainer, startOffset, endContainer, endOffset } = this.caret.range;
    return [positionOf(this.element, startContainer, startOffset), positionOf(this.element, endContainer, endOffset)];
  }

  private selected(): Content {
    return slice(this.content, ...this.selection);
  }

  private state(): EditState {
    return { content: this.content, selection: this.selection };
  }

  private replace([start, end]: Span, parts: Content, before?: EditState): void {
    const caret = start + lengthOf(parts);
    const content = [...slice(this.content, 0, start), ...parts, ...slice(this.content, end)];
    this.edit({ content, selection: [caret, caret] }, before);
  }

  private edit(after: EditState, before = this.state()): void {
    this.history.add(before);
    this.write(after);
    this.onEdit();
  }

  private write({ content, selection }: EditState): void {
    writeContent(this.element, content, (value) =>
      drawChip(document.createElement('span'), value, this.tags.find(value)),
    );
    this.accept(content);
    this.select(selection);
    if (this.isFocused) this.reveal();
  }

  private accept(content: Content): void {
    this.content = content;
    this.element.classList.toggle('vlm-tagify-empty', !content.length);
  }

  /** Browsers scroll to the caret only when the user types. */
  private reveal(): void {
    const { selection } = this;
    const mark = document.createElement('span');
    this.caret.range.insertNode(mark);
    mark.scrollIntoView?.({ block: 'nearest' });
    mark.remove();
    this.element.normalize();
    this.select(selection);
  }

  private pressKey(event: KeyboardEvent): void {
    const key = event.key.toLowerCase();
    if (!(event.ctrlKey || event.metaKey) || event.altKey || (key !== 'z' && key !== 'y')) return;
    event.preventDefault();
    if (this.isEditable) this.travel(key === 'y' || event.shiftKey ? 'redo' : 'undo');
  }

  private travel(way: 'undo' | 'redo'): void {
    const state = this.history[way](this.state());
    if (!state) return;
    this.write(state);
    this.onEdit();
  }

  private beforeInput(event: InputEvent): void {
    const { inputType } = event;
    if (inputType === 'historyUndo' || inputType === 'historyRedo') {
      event.preventDefault();
      // From another field the browser steps back to where the user wrote before, which is here.
      if (this.isFocused) this.travel(inputType === 'historyUndo' ? 'undo' : 'redo');
    } else if (inputType === 'insertFromDrop' && this.dropped) {
      event.preventDefault();
      // What was dragged within the text has already left its place; to the user both are one step.
      const before = { content: this.content, selection: this.selectionBefore };
      this.content = readContent(this.element);
      this.replace(this.selection, this.dropped, before);
    } else {
      const [start, end] = this.selection;
      // While a word is composed, what there is of it counts as selected.
      this.selectionBefore = inputType === 'insertCompositionText' ? [end, end] : [start, end];
    }
  }

  private afterInput({ inputType }: InputEvent): void {
    if (inputType === 'deleteByDrag' && this.dropped) return;
    const before = { content: this.content, selection: this.selectionBefore };
    this.accept(readContent(this.element));
    const kind = inputType.startsWith('delete') ? 'delete' : 'type';
    this.history.add(before, kind, this.selection[0]);
    this.onEdit();
  }

  private click(event: Event): void {
    const chip = this.chipAt(event);
    const isRemoved = (event.target as Element).classList.contains('vlm-chip__icon');
    if (!chip || !isRemoved || !this.isEditable) return;
    const position = positionOf(this.element, chip, 0);
    this.replace([position, position + 1], []);
  }

  private copy(event: ClipboardEvent): void {
    const selected = this.selected();
    if (!event.clipboardData || !selected.length) return;
    clip(event.clipboardData, selected, this.tags);
    event.preventDefault();
  }

  private cut(event: ClipboardEvent): void {
    this.copy(event);
    if (event.defaultPrevented && this.isEditable) this.insert([]);
  }

  private paste(event: ClipboardEvent): void {
    event.preventDefault();
    const pasted = event.clipboardData ? unclip(event.clipboardData, this.tags) : [];
    if (pasted.length && this.isEditable) this.insert(pasted);
  }

  private drag({ dataTransfer }: DragEvent): void {
    this.dropped = undefined;
    if (dataTransfer) clip(dataTransfer, this.selected(), this.tags);
  }

  private drop({ dataTransfer }: DragEvent): void {
    this.dropped = dataTransfer ? unclip(dataTransfer, this.tags) : [];
    this.selectionBefore = this.selection;
  }
}
