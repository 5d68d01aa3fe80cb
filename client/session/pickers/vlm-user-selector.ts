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
  signal,
  viewChild,
} from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { LookupUser } from '../../business/lookups/lookup-records';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { ValueAccessorBase } from '../../kit/inputs/control/value-accessor-base';
import { VlmTypeahead } from '../../kit/inputs/typeahead/vlm-typeahead';
import { VlmTypeaheadContent } from '../../kit/inputs/typeahead/vlm-typeahead-content';
import { VlmTypeaheadDirective } from '../../kit/inputs/typeahead/vlm-typeahead-directive';
import { VlmTypeaheadOption } from '../../kit/inputs/typeahead/vlm-typeahead-option';
import { HeldList } from '../lookups/held-list';
import { PermissionsService } from '../permissions/permissions-service';

/** Finds one user of the current dashboard. */
@Component({
  selector: 'vlm-user-selector',
  imports: [VlmSpinner, VlmTypeahead, VlmTypeaheadContent, VlmTypeaheadDirective, VlmTypeaheadOption],
  templateUrl: './vlm-user-selector.html',
  styleUrl: './vlm-user-selector.scss',
})
export class VlmUserSelector extends ValueAccessorBase<LookupUser | null> {
  readonly isError = input(false, { transform: booleanAttribute });
  readonly onBlur = output<FocusEvent>();
  /** Never emitted. */
  readonly onFocus = output<FocusEvent>();

  protected readonly userName = signal('');
  protected readonly userSelectorIsOpen = signal(false);
  protected readonly placeholder = 'Search for a user';
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly injector = inject(Injector);
  private readonly box = viewChild<ElementRef<HTMLElement>>('box');
  private readonly remover = viewChild<ElementRef<HTMLElement>>('remover');
  private readonly allUsers = new HeldList((dashboardId) => this.lookupApiService.getUsersList(dashboardId));

  /** A new function for each dashboard, so that the list forgets the users of the last one. */
  protected readonly users = computed(() => {
    const dashboardId = this.permissionsService.currentLocationId;
    return dashboardId === undefined ? undefined : (text: string) => this.getUsers(dashboardId, text);
  });

  async getUsers(dashboardId: LocationId, text: string): Promise<LookupUser[]> {
    const users = await this.allUsers.get(dashboardId);
    return users.filter((user) => user?.userSearch.toLowerCase().includes(text.toLowerCase()));
  }

  /**
   * Highlights the first suggestion, after a search for a name that is too short to be searched for by itself; the next
   * press chooses it. None of them submits the form around.
   */
  protected pressEnter(event: Event, typeahead: VlmTypeaheadDirective<LookupUser>): void {
    if (event.defaultPrevented) return;
    event.preventDefault();
    if (typeahead.isOpen()) typeahead.focusNext();
    else typeahead.search();
  }

  protected select(user: LookupUser | null): void {
    this.innerValue = user;
    this.valueChanged();
    // The focused control is about to give way to the other one.
    afterNextRender(() => (this.box() ?? this.remover())?.nativeElement.focus(), { injector: this.injector });
  }

  protected remove(): void {
    this.userName.set('');
    this.select(null);
  }
}
