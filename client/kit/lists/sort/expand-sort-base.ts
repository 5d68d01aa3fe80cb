import { computed, Directive, inject, input, linkedSignal, output, signal } from '@angular/core';
import { moveThroughMenu } from '../../popups/menu-keys';
import { VlmPopperService } from '../../popups/vlm-popper-service';
import type { SortChoice, SortDirection, SortOption } from './sort-option';
import { sortNames } from './sort-option';

/** A button with the list of what the rows can be sorted by. */
@Directive({ host: { '(keydown)': 'moveThroughMenu($event)' } })
export abstract class ExpandSortBase {
  readonly items = input<readonly SortOption[]>([]);
  /** The list's present order, where something else changes it too, such as the columns' heads. */
  readonly selected = input<SortChoice>();
  readonly selectedChanged = output<SortOption>();

  readonly isSelectorOpened = signal(false);
  abstract readonly popoverId: string;
  /** The name of the selector's style classes. */
  protected abstract readonly block: string;
  /** The button tells the direction. */
  protected readonly hasArrows: boolean = false;
  /** A copy, since the option itself may turn its direction. */
  protected readonly chosen = linkedSignal(() => this.selected());
  /** The half of the sign that stands for the chosen direction. */
  protected readonly arrow = computed(() => {
    const { sort, reverseIcon = false } = this.chosen() ?? {};
    return sort && ((sort === 'desc') === reverseIcon ? 'down' : 'up');
  });
  protected readonly vlmPopperService = inject(VlmPopperService);
  protected readonly moveThroughMenu = moveThroughMenu;

  open(): void {
    this.vlmPopperService.showPopper(this.popoverId, true);
  }

  close(): void {
    this.vlmPopperService.showPopper(this.popoverId, false);
  }

  toggleSelector(isOpened: boolean): void {
    this.isSelectorOpened.set(isOpened);
  }

  select(option: SortOption): void {
    this.close();
    const chosen = this.chosen();
    if (chosen?.id === option.id) option.sort = this.turn(option, chosen);
    this.selectedChanged.emit(option);
    // Only now, since a list with directions of its own corrects the option.
    this.chosen.set({ ...option });
  }

  /** The direction of an option that is chosen again. */
  protected abstract turn(option: SortOption, chosen: SortChoice): SortDirection | undefined;

  protected isChosen(option: SortOption): boolean {
    return this.chosen()?.id === option.id;
  }

  /** Stands for the direction in place of the icons. */
  protected get image(): string | undefined {
    return undefined;
  }

  /** The toggler's name for screen readers. */
  protected get label(): string {
    const { sort } = this.chosen() ?? {};
    const option = this.items().find((item) => this.isChosen(item));
    if (!option) return 'Sort by';
    return `Sort by: ${option.description}${sort ? `, ${sortNames[sort]}` : ''}`;
  }
}
