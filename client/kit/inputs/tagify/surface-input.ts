import { clip, unclip } from './clipped-content';
import type { Content } from './content';
import { slice } from './content';
import type { EditKind, EditState, Span } from './edit-history';
import type { EditingSurface } from './editing-surface';
import { passZeroWidthSpace, positionOf } from './surface-nodes';

/**
 * What the user does to a surface. The browser itself types, composes and deletes single characters. The rest it gets
 * wrong where there are chips, or cannot do at all, and it is done here.
 */
export class SurfaceInput {
  private before: EditState;
  /** A word is being composed. */
  isComposed = false;
  private dropped?: Content;
  private moved?: Span;

  constructor(private readonly surface: EditingSurface) {
    const { element } = surface;
    this.before = surface.state;
    // Browsers put the caret at the start when the focus comes by key. With a drop it comes where that goes.
    element.addEventListener('focus', () => {
      if (!this.dropped) surface.restoreCaret();
    });
    // Safari types and pastes where the selection lies, also while a calendar or a question has the focus.
    for (const type of ['beforeinput', 'cut', 'paste'] as const) {
      element.addEventListener(type, (event) => {
        const isStray = !surface.isFocused && !/^history|Drag$|Drop$/.test((event as InputEvent).inputType);
        if (!isStray) return;
        event.preventDefault();
        event.stopImmediatePropagation();
      });
    }
    element.addEventListener('keydown', (event) => this.pressKey(event));
    element.addEventListener('beforeinput', (event) => this.beforeInput(event));
    element.addEventListener('input', (event) => this.afterInput(event));
    element.addEventListener('compositionstart', () => {
      this.mendSelection();
      if (this.selected.length) surface.insert([], 'type');
    });
    element.addEventListener('compositionend', ({ data }) => {
      this.isComposed = false;
      surface.tidy();
      // Nothing can stop the browser while a word is composed.
      const [, end] = surface.selection;
      if (data && !surface.hasRoom('')) surface.replace([Math.max(end - data.length, 0), end], [data]);
    });
    element.addEventListener('mousedown', (event) => {
      if (surface.chipAt(event.target)) event.preventDefault();
      // Firefox would put the caret where the click goes, and only then tell of the focus, which puts it back.
      else element.focus({ preventScroll: true });
    });
    element.addEventListener('mouseup', () => this.mendSelection());
    element.addEventListener('click', (event) => this.click(event));
    element.addEventListener('copy', (event) => this.copy(event));
    element.addEventListener('cut', (event) => {
      this.copy(event);
      if (event.defaultPrevented && surface.isEditable) surface.insert([]);
    });
    element.addEventListener('paste', (event) => this.paste(event));
    element.addEventListener('dragstart', ({ dataTransfer }) => {
      this.dropped = undefined;
      if (dataTransfer) clip(dataTransfer, this.selected, surface.tags);
    });
    element.addEventListener('drop', ({ dataTransfer }) => {
      this.moved = undefined;
      this.dropped = dataTransfer ? unclip(dataTransfer, surface.tags) : [];
    });
  }

  private get selected(): Content {
    return slice(this.surface.content, ...this.surface.selection);
  }

  /**
   * Takes the caret out of a chip, which swallows what is typed, and off a zero-width space, which nobody sees. After
   * clicks that select a paragraph, browsers may even put it outside.
   */
  private mendSelection(): void {
    const { surface } = this;
    const { anchorNode = null, focusNode = null, isCollapsed = true } = document.getSelection() ?? {};
    const isAstray = !surface.element.contains(anchorNode) || surface.chipAt(anchorNode) || surface.chipAt(focusNode);
    if (isAstray || (!isCollapsed && !this.selected.length)) surface.select(surface.selection);
  }

  private pressKey(event: KeyboardEvent): void {
    this.mendSelection();
    const key = event.key.toLowerCase();
    if (key === 'arrowleft' || key === 'arrowright') passZeroWidthSpace(key === 'arrowright', event.shiftKey);
    if (!(event.ctrlKey || event.metaKey) || event.altKey || (key !== 'z' && key !== 'y')) return;
    event.preventDefault();
    if (this.surface.isEditable) this.surface.travel(key === 'y' || event.shiftKey ? 'redo' : 'undo');
  }

  private beforeInput(event: InputEvent): void {
    const { inputType } = event;
    const { surface } = this;
    this.mendSelection();
    this.before = surface.state;
    const selection = this.deletedBy(inputType);

    const isOurs = selection[0] !== selection[1] || (!!event.data && !surface.hasRoom(event.data));
    const text = insertedText(event, isOurs);
    if (text !== undefined) {
      event.preventDefault();
      surface.replace(selection, [text], kindOf(event));
    } else if (inputType === 'deleteByDrag') {
      event.preventDefault();
      // What is dropped into this same text leaves its place only then, so that both are one step.
      if (this.dropped) this.moved = selection;
      else surface.insert([]);
    } else if (inputType === 'insertFromDrop' && this.dropped) {
      event.preventDefault();
      surface.move(this.moved ?? selection, selection[0], this.dropped);
      this.dropped = undefined;
    } else if (inputType === 'historyUndo' || inputType === 'historyRedo') {
      event.preventDefault();
      // From another field the browser steps back to where the user wrote before, which is here.
      if (surface.isFocused) surface.travel(inputType === 'historyUndo' ? 'undo' : 'redo');
    }
  }

  /** What a key deletes, or what is selected. Beside chips browsers take more than that, or nothing. */
  private deletedBy(inputType: string): Span {
    const { content, selection } = this.surface;
    const [, unit, way] = /^delete(Content|Word|SoftLine|HardLine)(Backward|Forward)$/.exec(inputType) ?? [];
    const [caret, end] = selection;
    if (!unit || caret !== end) return selection;
    const isForward = way === 'Forward';
    const next = isForward ? caret : caret - 1;
    const [character] = slice(content, next, next + 1);
    if (/Content|Word/.test(unit) && (typeof character === 'object' || character === '\n')) return [next, next + 1];
    if (unit === 'Content') return selection;
    const granularity = { Word: 'word', SoftLine: 'lineboundary', HardLine: 'paragraphboundary' }[unit];
    document.getSelection()?.modify('extend', way.toLowerCase(), granularity);
    const deleted = unit === 'Word' ? this.selectedWord(isForward) : this.surface.selection;
    // Whoever takes it back writes on beside it, and not in its place.
    this.surface.select(selection);
    return deleted;
  }

  /** As much of the selection as is a word without chips. */
  private selectedWord(isForward: boolean): Span {
    const [start, end] = this.surface.selection;
    const word = isForward ? this.selected[0] : this.selected.at(-1);
    if (typeof word !== 'string') return [start, end];
    // Behind blanks a chip is the word.
    const length = Math.min(word.trim() ? word.length : word.length + 1, end - start);
    return isForward ? [start, start + length] : [end - length, end];
  }

  private afterInput(event: InputEvent): void {
    // All that is tried while a word is composed is one step.
    this.surface.accept(this.isComposed ? undefined : this.before, kindOf(event), event.isComposing);
    this.isComposed = event.isComposing;
  }

  private click(event: Event): void {
    const { element, isEditable } = this.surface;
    const chip = this.surface.chipAt(event.target);
    const isRemoved = (event.target as Element).classList.contains('vlm-chip__icon');
    if (!chip || !isRemoved || !isEditable) return;
    const position = positionOf(element, chip, 0);
    this.surface.replace([position, position + 1], []);
  }

  private copy(event: ClipboardEvent): void {
    const { selected } = this;
    if (!event.clipboardData || !selected.length) return;
    clip(event.clipboardData, selected, this.surface.tags);
    event.preventDefault();
  }

  private paste(event: ClipboardEvent): void {
    event.preventDefault();
    const pasted = event.clipboardData ? unclip(event.clipboardData, this.surface.tags) : [];
    if (pasted.length && this.surface.isEditable) this.surface.insert(pasted);
  }
}

function kindOf({ inputType }: InputEvent): EditKind {
  return inputType.startsWith('delete') ? 'delete' : 'type';
}

/** What an edit puts in the place of the selection, where it cannot be left to the browser. */
function insertedText({ data, inputType }: InputEvent, isOurs: boolean): string | undefined {
  // Before a chip the browser puts in two lines for one.
  if (inputType === 'insertParagraph' || inputType === 'insertLineBreak') return '\n';
  // With chips and line feeds selected it takes out one too many, and it knows no limit.
  if (!isOurs || /^delete(ByDrag|CompositionText)$/.test(inputType)) return undefined;
  if (inputType.startsWith('delete')) return '';
  // A correction of the spelling comes as a replacement.
  return /^insert(Replacement)?Text$/.test(inputType) ? (data ?? undefined) : undefined;
}
