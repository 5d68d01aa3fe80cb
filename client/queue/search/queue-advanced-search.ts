/*
 * Runs the advanced message search of one location and keeps its hits in a paged list. What the
 * form says (request) and what the results are of (searched) are separate signals: search() copies
 * the first into the second and asks for page 1, and the list loads with searched as its filter.
 * Both signals start afresh when the location changes. leave() packs the searched request, the
 * page and the opened hit into a SearchVisit, and a component created with that visit repeats the
 * search and focuses the hit again.
 */
import type { OnInit } from '@angular/core';
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  viewChild,
  viewChildren,
} from '@angular/core';
import { startOfToday, subMonths } from 'date-fns';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { QueueApiService } from '../api/queue-api-service';
import type { AdvancedSearchHit, AdvancedSearchRequest } from '../api/queue-records';
import { QueueNoMessagesComponent } from '../header/queue-no-messages';
import { AdvancedSearchConfigComponent } from './advanced-search-config';
import { AdvancedSearchConfigDialogComponent } from './advanced-search-config-dialog';

const firstPageSize = 25;

/** Results that a user has left, and will find again on the way back. */
export interface SearchVisit {
  request: AdvancedSearchRequest;
  page: number;
  pageSize: number;
  /** The place on the page of the message whose conversation was opened. */
  opened?: number;
}

/** The last month of everybody. */
function newRequest(): AdvancedSearchRequest {
  // Both ends are midnights, a calendar month apart. subMonths stops at the end of a shorter
  // month, so on 31 March the start is the last day of February.
  const endDate = startOfToday();
  const startDate = subMonths(endDate, 1);
  return {
    userName: null,
    contactName: null,
    phoneNumber: null,
    keywords: null,
    startDate,
    endDate,
    includeArchived: false,
  };
}

/** Finds single messages of the dashboard. */
@Component({
  selector: 'vlm-queue-advanced-search',
  imports: [AdvancedSearchConfigComponent, LocalDatePipe, NumberPipe, QueueNoMessagesComponent, TelPipe, VlmListFrame],
  templateUrl: './queue-advanced-search.html',
  styleUrl: './queue-advanced-search.scss',
})
export class QueueAdvancedSearchComponent implements OnInit {
  /** Without results to come back to the search starts empty. */
  readonly visit = input<Partial<SearchVisit>>({});
  readonly onClose = output();

  private readonly contactApiService = inject(ContactApiService);
  private readonly dialogService = inject(DialogService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly queueApiService = inject(QueueApiService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly injector = inject(Injector);
  private readonly form = viewChild.required<unknown, ElementRef<HTMLElement>>('form', { read: ElementRef });
  private readonly hits = viewChildren<ElementRef<HTMLElement>>('hit');
  /**
   * Not a signal, since nothing reacts to it: leave() reads it on demand.
   */
  private opened?: number;

  // Another dashboard begins with an empty form and nothing searched.
  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  protected readonly request = linkedSignal({ source: this.locationId, computation: newRequest });
  /** What the messages are of, whatever the form says by now. */
  protected readonly searched = linkedSignal<LocationId | undefined, AdvancedSearchRequest | undefined>({
    source: this.locationId,
    // Going back to undefined also takes the owner away from the list below, so hits of the
    // previous location are not asked for again under the new one.
    computation: () => undefined,
  });
  protected readonly messages = pagedList({
    // Undefined until something has been searched, and the location's id from then on.
    owner: () => this.searched() && this.locationId(),
    filter: () => this.searched() as AdvancedSearchRequest,
    load: (id, { page, pageSize }, request) => this.queueApiService.advancedSearch(id, page, pageSize, request),
    start: { field: '', sort: 'asc', pageSize: firstPageSize },
    failure: 'There was error loading search results.',
    keepsPage: true,
    // Restores what the results are of and leaves the form as it is.
    restoreFilter: (request) => this.searched.set(request),
  });

  constructor() {
    // Runs again as hits arrive, because they are rendered after the component is created. Once
    // the hit has the focus the effect destroys itself, or each later page would pull the focus to
    // the same place.
    const comingBack = effect(() => {
      // Place 0 is the first hit, so the fallback has to be ?? and not ||. NaN is no index of an
      // array, so without an opened message no hit is found.
      const hit = this.hits()[this.visit().opened ?? NaN];
      if (!hit) return;
      hit.nativeElement.focus();
      comingBack.destroy();
    });
  }

  ngOnInit(): void {
    // Inputs are not yet set in the constructor, which is why the visit is taken apart here.
    const { request, page, pageSize } = this.visit();
    if (request) {
      // The form gets a copy, so the request that was searched stays a separate object.
      this.request.set({ ...request });
      this.searched.set(request);
      this.messages.ask({ page, pageSize });
    } else if (this.screenUtilService.isMobile()) {
      void this.mobileConfigureSearch();
    } else {
      // The button that has opened the search is gone, and the keyboard with it.
      const focus = () => this.form().nativeElement.querySelector('input')?.focus();
      // The form can be read once the view exists, hence the wait for a render. ngOnInit is
      // outside an injection context, so the injector has to be passed.
      afterNextRender(focus, { injector: this.injector });
    }
  }

  /** How the results are left; nothing when there are none. */
  leave(): SearchVisit | undefined {
    // Takes the searched request and not the form, so edits that were never searched are not
    // carried along.
    const request = this.searched();
    const { page, pageSize } = this.messages.query();
    return request && { request, page, pageSize, opened: this.opened };
  }

  /** Looks for what the form says. */
  search(): void {
    // A fresh copy counts as a change even if the form is the same, so the signal notifies again.
    // It is set before page 1 is asked for: a new search from page 4 must not begin at page 4.
    this.searched.set({ ...this.request() });
    this.messages.ask({ page: 1 });
  }

  /** Empties form and results; without results it closes the search. */
  reset(): void {
    // Has to be read first, as the lines below empty the very results it asks about.
    const isClosing = !this.messages.isLoaded();
    this.request.set(newRequest());
    this.searched.set(undefined);
    this.messages.ask({ pageSize: firstPageSize });
    if (isClosing) this.close();
  }

  /** Empties the results. */
  clear(): void {
    this.searched.set(undefined);
    if (this.screenUtilService.isMobile()) this.close();
  }

  /**
   * Dismissing the dialog keeps loaded results, but closes a search that has none. A reset in the
   * dialog goes through clear(), and any other answer becomes the form and is searched at once.
   */
  async mobileConfigureSearch(): Promise<void> {
    const data = { request: this.request() };
    const result = await this.dialogService.ask(AdvancedSearchConfigDialogComponent, data);
    if (!result) {
      if (!this.messages.isLoaded()) this.close();
    } else if (result.reset) {
      this.clear();
    } else {
      this.request.set(result.request);
      this.search();
    }
  }

  close(): void {
    this.onClose.emit();
  }

  async openThread({ customerId }: AdvancedSearchHit, place: number): Promise<void> {
    // Noted before the lookup and the navigation, so that leave() can already report the place. If
    // the lookup rejects, there is no navigation.
    this.opened = place;
    this.navigationService.navigateToThread(await this.contactApiService.getContactId(customerId));
  }
}
