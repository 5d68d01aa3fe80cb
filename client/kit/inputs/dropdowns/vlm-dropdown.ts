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
    if (this.isOpened() && /^\S$/.test(key) && !ctrlKey && !metaKey) this.focusNext(key.toLowerCase());
    else super.onKeydown(event);
  }

  private focusSelected(): void {
    const { rows } = this;
    (rows.find((row) => row.ariaSelected === 'true') ?? rows[0])?.focus();
  }

  /** Goes to the next record that begins with the letter. */
  private focusNext(letter: string): void {
    const { rows } = this;
    const next = rows.findIndex((row) => row === document.activeElement) + 1;
    [...rows.slice(next), ...rows.slice(0, next)]
      .find((row) => row.textContent.trim().toLowerCase().startsWith(letter))
      ?.focus();
  }

  private get rows(): HTMLElement[] {
    return [...this.list().nativeElement.querySelectorAll<HTMLElement>('[role="option"]')];
  }
}
