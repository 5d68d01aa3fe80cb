import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  inject,
  Injector,
  input,
  output,
  viewChild,
} from '@angular/core';
import type { Modifier } from '../../popups/anchored-panel';
import { VlmPopper } from '../../popups/vlm-popper';
import { ControlErrors } from '../control/control-errors';
import { PickerBase } from './picker-base';
import { VlmDropdownService } from './vlm-dropdown-service';

const under: readonly Modifier[] = [
  { name: 'offset', options: { offset: [0, 0] } },
  { name: 'flip', options: { rootBoundary: 'document' } },
];

/** In milliseconds: letters with longer pauses between them begin a new word. */
const longestPause = 1000;

/** A compact picker that lists the records itself. Its value is the whole record. */
@Component({
  selector: 'vlm-dropdown',
  imports: [ControlErrors, VlmPopper],
  templateUrl: './vlm-dropdown.html',
  styleUrl: './vlm-dropdown.scss',
  host: { '[class.vlm-disabled]': 'disabled()' },
})
export class VlmDropdown<T> extends PickerBase<T> {
  readonly items = input<readonly T[] | null>();
  readonly dropDownId = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** On phones and small tablets a click opens nothing. */
  readonly supressMobile = input(false, { transform: booleanAttribute });
  override readonly options = input(under);
  readonly toggleEvent = output<boolean>();

  override readonly popoverId = computed(() => this.dropDownId() || this.ownId);
  protected override readonly requests = inject(VlmDropdownService, { optional: true });
  protected readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownPopover');
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private readonly injector = inject(Injector);
  /** The word that is being typed to find a record, and when its last letter came. */
  private word = '';
  private typedAt = 0;

  override open(): void {
    if (!this.disabled()) super.open();
  }

  selectItem(item: T): void {
    this.choose(item);
  }

  onToggle(isShown: boolean): void {
    this.shown(isShown);
    if (isShown) afterNextRender({ read: () => this.focusSelected() }, { injector: this.injector });
    this.toggleEvent.emit(isShown);
  }

  protected isSelected(item: T): boolean {
    return this.notEmpty && this.idOf(item) === this.idOf(this.innerValue);
  }

  protected override onKeydown(event: KeyboardEvent): void {
    const { key, ctrlKey, metaKey } = event;
    if (Date.now() - this.typedAt > longestPause) this.word = '';
    // A blank belongs to a word that has begun; else it presses the record.
    const isLetter = key.length === 1 && (key !== ' ' || !!this.word);
    if (this.isOpened() && isLetter && !ctrlKey && !metaKey) {
      event.preventDefault();
      this.word += key.toLowerCase();
      this.typedAt = Date.now();
      this.focusMatch();
    } else {
      this.word = '';
      super.onKeydown(event);
    }
  }

  private focusSelected(): void {
    const { rows } = this;
    (rows.find((row) => row.ariaSelected === 'true') ?? rows[0])?.focus();
  }

  /** Goes to the record that begins with the word. One letter, again and again, leads through all that begin with it. */
  private focusMatch(): void {
    const { rows, word } = this;
    const isOneLetter = !word.replaceAll(word.charAt(0), '');
    const current = Math.max(0, rows.indexOf(document.activeElement as HTMLElement));
    const start = current + Number(isOneLetter);
    const wanted = isOneLetter ? word.charAt(0) : word;
    [...rows.slice(start), ...rows.slice(0, start)]
      .find((row) => row.textContent.trim().toLowerCase().startsWith(wanted))
      ?.focus();
  }

  private get rows(): HTMLElement[] {
    return [...this.list().nativeElement.querySelectorAll<HTMLElement>('[role="option"]')];
  }
}
