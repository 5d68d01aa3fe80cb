import type { ElementRef } from '@angular/core';
import { afterNextRender, computed, Directive, inject, Injector, input, output, viewChild } from '@angular/core';
import { PickerBase } from './picker-base';
import { VlmDropdownService } from './vlm-dropdown-service';

/** A picker that lists the records itself. Its value is the whole record. */
@Directive()
export abstract class DropdownBase<T> extends PickerBase<T> {
  readonly items = input<readonly T[] | null>();
  readonly dropDownId = input<string>();
  readonly toggleEvent = output<boolean>();

  override readonly popoverId = computed(() => this.dropDownId() || this.ownId);
  protected override readonly requests = inject(VlmDropdownService, { optional: true });
  protected abstract readonly ownId: string;
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private readonly injector = inject(Injector);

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

  private focusSelected(): void {
    const options = [...this.list().nativeElement.querySelectorAll<HTMLElement>('[role="option"]')];
    (options.find((option) => option.ariaSelected === 'true') ?? options[0])?.focus();
  }
}
