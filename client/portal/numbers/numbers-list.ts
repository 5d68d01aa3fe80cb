import type { WritableSignal } from '@angular/core';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { drawnInPortions } from '../../kit/lists/drawn-in-portions';
import { attempt } from '../../kit/requests/attempt';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { SortDirection } from './sort-numbers';
import { matchesNumber, sortNumbers } from './sort-numbers';

/** The user's dashboards, to be found, marked as favorites and chosen. */
@Component({
  selector: 'vlm-numbers-list',
  templateUrl: './numbers-list.html',
  styleUrl: './numbers-list.scss',
})
export class NumbersListComponent {
  readonly locations = input<readonly Location[]>([]);
  readonly current = input<Location>();
  /** The pop-up around the list, which stays in sight for a moment after it has closed. */
  readonly popper = input.required<{ isOpen: boolean }>();
  readonly onSelect = output<Location>();

  readonly maxFavCount = 4;
  /** Made when the list opens, not with each text that arrives: no row moves away from under the pointer. */
  private readonly order = signal<readonly LocationId[]>([]);
  readonly sortedLocations = computed(() => {
    const locations = new Map(this.locations().map((location) => [location.id, location]));
    return this.order().flatMap((id) => locations.get(id) ?? []);
  });
  protected readonly drawnLocations = drawnInPortions(this.sortedLocations);
  readonly nameFilter = signal('');
  readonly nameSort = signal<SortDirection | undefined>(undefined);
  readonly numberSort = signal<SortDirection | undefined>(undefined);
  readonly badgeSort = signal<SortDirection | undefined>('asc');
  private readonly preselectedId = signal<LocationId | undefined>(undefined);
  /** The row chosen by the keyboard. */
  readonly preselect = computed(() => this.sortedLocations().find(({ id }) => id === this.preselectedId()));
  readonly canAddFavorite = computed(
    () => this.locations().filter(({ isFavorite }) => isFavorite).length < this.maxFavCount,
  );

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly permissionsApiService = inject(PermissionsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly starring = attempt();
  private readonly search = viewChild.required<ElementRef<HTMLInputElement>>('search');
  private readonly rows = viewChild.required<ElementRef<HTMLElement>>('rows');

  constructor() {
    // No listener of the template: that would have the list checked at every key pressed anywhere.
    const onKeydown = (event: KeyboardEvent) => this.onKeydown(event);
    document.addEventListener('keydown', onKeydown);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', onKeydown));
    const favorites = computed(() => JSON.stringify(this.locations().map(({ id, isFavorite }) => [id, isFavorite])));
    effect(() => {
      // Another window may have changed them.
      favorites();
      untracked(() => this.sort());
    });
    afterNextRender(() => this.focusSearch());
    // Not with the key, since the last rows of a long list are drawn a moment after the first ones.
    const preselected = computed(() => this.drawnLocations().findIndex(({ id }) => id === this.preselectedId()));
    afterRenderEffect(() => {
      this.rows().nativeElement.children[preselected()]?.scrollIntoView?.({ block: 'nearest' });
    });
  }

  get isOpen(): boolean {
    return this.popper().isOpen;
  }

  filter(text: string): void {
    this.nameFilter.set(text);
    this.sort();
    this.preselectedId.set(text ? this.order()[0] : undefined);
  }

  sort(): void {
    const filter = this.nameFilter();
    const shown = this.locations().filter((location) => !filter || matchesNumber(location, filter));
    const sorts = {
      description: this.nameSort(),
      formattedPhoneNumber: this.numberSort(),
      arrivedMessagesCount: this.badgeSort(),
    };
    this.order.set(sortNumbers(shown, sorts).map(({ id }) => id));
  }

  toggleNameSort(): void {
    this.sortBy(this.nameSort);
  }

  toggleNumberSort(): void {
    this.sortBy(this.numberSort);
  }

  toggleBadgeSort(): void {
    this.sortBy(this.badgeSort);
  }

  async updateFavorite({ id }: Location, isFavorite: boolean): Promise<void> {
    this.permissionsService.changeLocation(id, { isFavorite });
    // The star goes away with its row, and would take the keyboard along.
    this.focusSearch();
    const isStored = await this.starring.run(
      'Your favorites were not saved.',
      () => this.permissionsApiService.updateFavorite(id, isFavorite),
      id,
    );
    if (!isStored) this.permissionsService.changeLocation(id, { isFavorite: !isFavorite });
  }

  /** One column at a time: two names are hardly ever equal, so that a second column would change nothing. */
  private sortBy(column: WritableSignal<SortDirection | undefined>): void {
    const next = column() === 'asc' ? 'desc' : 'asc';
    for (const each of [this.nameSort, this.numberSort, this.badgeSort]) each.set(undefined);
    column.set(next);
    this.sort();
  }

  private onKeydown(event: KeyboardEvent): void {
    if (!this.isOpen) return;
    const chosen = this.preselect();
    if (['Tab', 'ArrowDown', 'ArrowUp'].includes(event.key)) {
      event.preventDefault();
      this.focusSearch();
      this.movePreselect(event.shiftKey || event.key === 'ArrowUp' ? -1 : 1);
    } else if (event.key === 'ArrowLeft' || event.key === 'ArrowRight') {
      this.moveFocus(event, event.key === 'ArrowLeft' ? -1 : 1);
    } else if (event.code === 'Enter' && chosen) {
      // Else the key would also press the button that has the focus.
      event.preventDefault();
      this.onSelect.emit(chosen);
    }
  }

  private focusSearch(): void {
    // On a phone the keyboard would cover half of the list.
    if (!this.screenUtilService.isMobileOrSmallTablet()) this.search().nativeElement.focus();
  }

  /** Left and right lead from a row to its star and to the headings. */
  private moveFocus(event: KeyboardEvent, step: 1 | -1): void {
    const search = this.search().nativeElement;
    const isCaretMoving = search.selectionStart !== (step < 0 ? 0 : search.value.length);
    if (event.target === search && isCaretMoving) return;
    event.preventDefault();
    const chosen = this.preselect();
    const rows = this.sortedLocations().flatMap(({ id }) => [`#vlmStar${id}`, `#vlmNumber${id}`]);
    const controls = ['input', '.vlm-numbers-list__header > button', ...rows].flatMap((selector) => [
      ...this.host.querySelectorAll<HTMLElement>(selector),
    ]);
    const from = controls.findIndex((each) =>
      chosen ? each.id === `vlmNumber${chosen.id}` : each === document.activeElement,
    );
    // From now on Enter presses what has the focus.
    this.preselectedId.set(undefined);
    controls.at((from + step) % controls.length)?.focus();
  }

  private movePreselect(step: 1 | -1): void {
    const locations = this.sortedLocations();
    const chosen = this.preselect();
    const index = chosen ? (locations.indexOf(chosen) + step + locations.length) % locations.length : 0;
    this.preselectedId.set(locations[index]?.id);
  }
}
