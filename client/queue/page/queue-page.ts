/*
 * Shows the conversations of the current dashboard and keeps the view, filter, search and selected
 * conversation that go with them. A dashboard arrives through the subscription made in start,
 * waits for the preferences, and then either resumes a saved visit or begins with the preferred
 * filter. Both ways end in showQueue, as do later changes of the filter, and that hands the
 * request to LiveQueue, whose rows the page reads back as signals. When the user navigates away,
 * the state is saved for the way back.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ApplicationRef,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NavigationStart, Router, RouterOutlet } from '@angular/router';
import { filter } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { whenIdle } from '../../core/lifecycle/when-idle';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { prepareLinkFinder } from '../../core/text/link-finder';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import type { Choice } from '../../kit/inputs/switches/vlm-choice-bar';
import { VlmChoiceBar } from '../../kit/inputs/switches/vlm-choice-bar';
import { VlmLate } from '../../kit/late/vlm-late';
import { VlmMobilePagination } from '../../kit/lists/paging/vlm-mobile-pagination';
import { VlmPaginationEdit } from '../../kit/lists/paging/vlm-pagination-edit';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { PhoneSelection } from '../../session/pickers/vlm-phone-selector';
import { VlmPhoneSelector } from '../../session/pickers/vlm-phone-selector';
import type { UserPreferences } from '../../session/preferences/user-preferences';
import { UserPreferencesService } from '../../session/preferences/user-preferences-service';
import { UserService } from '../../session/preferences/user-service';
import { VlmBeeping } from '../../session/preferences/vlm-beeping';
import { ThreadBodyComponent } from '../../thread';
import { QueueClassicComponent } from '../classic-view/queue-classic';
import { QueueHeaderComponent } from '../header/queue-header';
import { QueueNoMessagesComponent } from '../header/queue-no-messages';
import { QueueCondensedComponent } from '../infinite/queue-condensed';
import { QueueShortInfiniteComponent } from '../infinite/queue-short-infinite';
import { LiveQueue } from '../live/live-queue';
import { QueueEvents } from '../live/queue-events';
import type { QueueFilter } from '../queue-filter';
import type { QueueMessage } from '../queue-message';
import { QueueRowActions } from '../rows/queue-row-actions';
import type { SearchVisit } from '../search/queue-advanced-search';
import { QueueAdvancedSearchComponent } from '../search/queue-advanced-search';
import type { QueueVisit } from './queue-visits';
import { QueueVisits } from './queue-visits';

/** How the conversations are shown: page by page as cards, as one long list, or as a list beside one of them. */
type View = 'CLASSIC' | 'CONDENSED' | 'COMBINED';

/**
 * The values double as the list of valid views: loadPreferences looks the stored one up here and
 * falls back to CLASSIC when it finds none.
 */
const views: Choice<View>[] = [
  { value: 'CLASSIC', name: 'Classic', icon: 'fas fa-table-cells-large' },
  { value: 'CONDENSED', name: 'Condensed', icon: 'fas fa-list' },
  { value: 'COMBINED', name: 'Combined', icon: 'fas fa-table-columns' },
];

/** By then a user's dashboard is known, if there is one. */
const accessDelay = 5000;

/** The conversations of the current dashboard. */
@Component({
  selector: 'vlm-queue-page',
  imports: [
    FormsModule,
    NgTemplateOutlet,
    QueueAdvancedSearchComponent,
    QueueClassicComponent,
    QueueCondensedComponent,
    QueueHeaderComponent,
    QueueNoMessagesComponent,
    QueueShortInfiniteComponent,
    RouterOutlet,
    ThreadBodyComponent,
    VlmBeeping,
    VlmButton2,
    VlmChoiceBar,
    VlmContentSpinner,
    VlmLate,
    VlmLoadFailed,
    VlmMobilePagination,
    VlmPaginationEdit,
    VlmPhoneSelector,
    VlmSpinner,
  ],
  providers: [LiveQueue, QueueEvents, QueueRowActions, QueueVisits],
  templateUrl: './queue-page.html',
  styleUrl: './queue-page.scss',
  host: { '(window:keydown.escape)': 'returnToList($event)' },
})
export class QueuePageComponent {
  protected readonly loadAdvancedSearch = () => import('../search/queue-advanced-search');
  /**
   * A module is loaded once however often it is imported, so after prepareThread has fetched it
   * this resolves without another download.
   */
  protected readonly loadThread = () => import('../../thread');

  readonly subscriptions = unsubscribeAll();
  protected readonly queue = inject(LiveQueue);
  protected readonly events = inject(QueueEvents);
  private readonly actions = inject(QueueRowActions);
  private readonly applicationRef = inject(ApplicationRef);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly router = inject(Router);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly userPreferencesService = inject(UserPreferencesService);
  private readonly userService = inject(UserService);

  protected readonly views = views;
  /** None until it is known which one the user prefers. */
  readonly selectedView = signal<View | undefined>(undefined);
  /**
   * Replace the record instead of writing into it: a signal that is set to the same object tells
   * nobody. These values hold until loadPreferences and showDashboard put the user's own in.
   */
  readonly filter = signal<QueueFilter>({ search: null, showOnlyUnresolved: false, messageFilterId: 2, tagIds: [] });
  /**
   * The messageFilterId does not count, as it comes from the sorting preference. With no search,
   * showOnlyUnresolved false and tagIds [5] the result is true; an empty search text counts as
   * none.
   */
  readonly isFiltered = computed(() => {
    const { search, showOnlyUnresolved, tagIds } = this.filter();
    return !!search || showOnlyUnresolved || tagIds.length > 0;
  });
  /**
   * QueueRowActions owns the value. The page changes it through enterDashboard and otherwise only
   * reads it.
   */
  readonly currentLocation = this.actions.currentLocation.asReadonly();
  readonly phoneHostingCompleted = computed(() => this.currentLocation()?.isHostingCompleted);
  /** Nothing will come any more of which the page could show conversations. */
  readonly loadingDelayExpired = signal(false);
  /** Set while the search is open, with what it begins with. */
  readonly advancedSearch = signal<Partial<SearchVisit> | undefined>(undefined);
  readonly isHeaderBottomExpanded = signal(false);
  /** Shown in the search box. */
  readonly selectedContact = signal<ContactLookup | undefined>(undefined);
  /**
   * The same signal that QueueEvents reads: a contact set here gets no spoken news of its texts,
   * so it must be unset when no conversation is open beside the list.
   */
  readonly selectedContactId = this.events.selectedContactId;
  /**
   * Undefined when nothing is selected, and also when the selected contact has no row among the
   * messages that are loaded.
   */
  protected readonly selectedRow = computed(() =>
    this.queue.messages()?.find(({ contactId }) => contactId === this.selectedContactId()),
  );
  /**
   * The lock is put on the row and taken off it by QueueEvents, so the name goes when the other
   * user has finished or the connection is lost.
   */
  readonly externalTypingUser = computed(() => {
    const writer = this.selectedRow()?.lockConversationInfo;
    return writer && `${writer.firstName} ${writer.lastName}`;
  });
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Kept because afterNextRender is called from methods here, outside an injection context, where
   * it would throw without an injector.
   */
  private readonly injector = inject(Injector);
  private readonly scroller = viewChild<string, ElementRef<HTMLElement>>('scroller', { read: ElementRef });
  private readonly search = viewChild<QueueAdvancedSearchComponent>('search');
  private readonly searchButton = viewChild<string, ElementRef<HTMLElement>>('searchButton', { read: ElementRef });
  /**
   * Must stand before the visit below, since fields are initialised in the order in which they are
   * written.
   */
  private readonly queueVisits = inject(QueueVisits);
  private preferences?: UserPreferences;
  /** The user comes back to it. */
  private visit = this.queueVisits.take();
  /** On the way back all cards are drawn at once, so that the list can be scrolled to its place. */
  protected readonly isReturn = signal(!!this.visit);

  constructor() {
    // Where a step back or forward leads away, the history has already moved on.
    this.subscriptions['leaving'] = this.router.events
      .pipe(filter((event) => event instanceof NavigationStart && event.navigationTrigger === 'imperative'))
      .subscribe(() => this.saveVisit());
    // Not awaited, as a constructor cannot wait; start therefore checks after its wait whether the
    // page is still there.
    void this.start();
  }

  reload(): void {
    this.selectedContactId.set(undefined);
    void this.loadPage(1);
  }

  /** Shows a page of the queue from its top. */
  async loadPage(page: number): Promise<void> {
    // The scroll position is touched after the answer, and not when loading has failed, so that
    // the user keeps their place in what is still shown.
    await this.queue.loadMessages(page);
    const scroller = this.scroller()?.nativeElement;
    if (scroller && !this.queue.hasFailed()) scroller.scrollTop = 0;
  }

  toggleAdvancedSearch(isOpen: boolean): void {
    // An empty record opens the search with nothing filled in, undefined closes it. The value
    // resume sets here comes from a search that was open when the user left.
    this.advancedSearch.set(isOpen ? {} : undefined);
    if (isOpen) return;
    // The search takes the keyboard's place with it when it goes.
    const focus = () => this.searchButton()?.nativeElement.querySelector('button')?.focus();
    afterNextRender(focus, { injector: this.injector });
  }

  filterChanged(filter: QueueFilter): void {
    // The panels write into the record that they are given; a new one shows the page what has changed.
    this.filter.set({ ...filter });
    // Without a search text the box must not go on showing a contact. A caller that sets a contact
    // along with an empty text loses it here.
    if (!filter.search) this.selectedContact.set(undefined);
    void this.showQueue();
  }

  selectView(view: View): void {
    const before = this.selectedView();
    if (view === before) return;
    this.selectedView.set(view);
    // The scroll position belonged to the old view. Without this, QueueEvents would go on as if
    // the list were scrolled and flag new conversations at the top.
    this.events.onScrollButtonVisible(false);
    // Stored apart from the preferences; loadPreferences lets this view win over the preferred one
    // next time.
    void this.userService.updateQueueState({ view });
    // Only the cards have pages of their own.
    if (view === 'CLASSIC' || before === 'CLASSIC') void this.showQueue();
  }

  onPhoneNumberSelected({ phoneNumber, contact }: PhoneSelection): void {
    // Text that belongs to no known contact still has to appear in the box: 'okafor' alone gives a
    // contact with just that as phoneNumber, and the search 'okafor'. An empty text gives
    // undefined here and null as search.
    this.selectedContact.set(contact ?? (phoneNumber ? { phoneNumber } : undefined));
    this.filterChanged({ ...this.filter(), search: phoneNumber || null });
  }

  /** Shows a conversation beside the list, or alone where there is no room for both. */
  selectCustomer({ contactId, displayName, phoneNumber }: QueueMessage): void {
    // On a small screen the conversation gets a route of its own. Otherwise the first choice opens
    // it beside the list, and choosing the same row again moves the focus into its text box,
    // provided that the browser shows a focus ring, as it does for keyboard use.
    const isAlone = this.screenUtilService.isMobileOrSmallTablet();
    if (isAlone) this.navigationService.navigateToThread(contactId, displayName || phoneNumber);
    else if (contactId !== this.selectedContactId()) this.selectedContactId.set(contactId);
    else if (document.activeElement?.matches(':focus-visible'))
      document.querySelector<HTMLElement>('vlm-thread-body [role="textbox"]')?.focus();
  }

  /** From the conversation beside the list to its row there, unless the key has closed something. */
  protected returnToList(event: Event): void {
    // The listener sits on the window, which a bubbling event reaches last, so whatever has used
    // the key before has had its chance to call preventDefault.
    const { defaultPrevented, target } = event;
    if (defaultPrevented || !(target as Element).closest('vlm-thread-body')) return;
    this.scroller()?.nativeElement.querySelector<HTMLElement>('[aria-current]')?.focus();
  }

  private async start(): Promise<void> {
    const { destroyRef } = this;
    const { phoneNumbers } = await this.permissionsService.getPermissionsAsync();
    // The page may have gone during the wait, and the timer and the subscription below would then
    // start for nothing.
    if (destroyRef.destroyed) return;
    if (phoneNumbers.length === 0) {
      this.navigationService.navigateToSmsHosting();
      return;
    }
    // A dashboard that arrives does not stop the timer. The flag alone says that 5000 ms have
    // passed, not that there is no dashboard.
    const timer = setTimeout(() => this.loadingDelayExpired.set(true), accessDelay);
    destroyRef.onDestroy(() => clearTimeout(timer));
    // Started once, ahead of the subscription; each dashboard that comes waits for this same
    // promise.
    const isReady = this.loadPreferences();
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChanged(async (location) => {
      this.enterDashboard(location);
      await isReady;
      // Several dashboards can come during the wait. If 1 is followed by 2, both calls go on
      // afterwards, but only the one for 2 still matches the current location; the one for 1 ends
      // here.
      if (location === this.currentLocation() && !destroyRef.destroyed) this.showDashboard(location);
    });
  }

  private async loadPreferences(): Promise<void> {
    const [preferences, { view }] = await Promise.all([
      this.userPreferencesService.whenLoaded(),
      this.userService.getQueueState(),
    ]);
    this.preferences = preferences;
    // The view the user last switched to comes before the one in the preferences.
    const wanted = view ?? preferences?.messageViewId;
    this.selectedView.set(views.find(({ value }) => value === wanted)?.value ?? 'CLASSIC');
    // The view is settled by now even without preferences; the filter then keeps its first values.
    if (!preferences) return;
    const messageFilterId = preferences.sortMessageBy === 1 ? 1 : 2;
    // Taken by what it does, resolvedOnly switches showOnlyUnresolved on. Search and tags stay as
    // they are, since showDashboard sets them for each dashboard.
    this.filter.update((filter) => ({ ...filter, messageFilterId, showOnlyUnresolved: preferences.resolvedOnly }));
  }

  private enterDashboard(location: Location): void {
    void this.actions.showDashboard(location);
    // The route of such a dashboard has a page of its own to show here.
    if (!location.isHostingCompleted) {
      // The router ignores a navigation to the current URL by default; reload makes it go through
      // the routes again, so that another page can match.
      void this.router.navigateByUrl(this.router.url, { onSameUrlNavigation: 'reload' });
    }
  }

  private showDashboard({ id }: Location): void {
    const { visit } = this;
    // A visit counts for the first dashboard alone. Cleared before the comparison, it cannot come
    // back when the user changes dashboards later.
    this.visit = undefined;
    if (visit?.locationId === id && visit.userId === this.permissionsService.userId) {
      void this.resume(visit);
      return;
    }
    // Tags are preferred per dashboard: with [5] stored for dashboard 1, that one starts with [5]
    // and dashboard 2, which has no entry, with none.
    const preferred = this.preferences?.locationUserPreferences.find(({ locationId }) => locationId === id);
    // The tags are copied because panels write into the filter they are given, which would
    // otherwise change the stored preferences. The sorting and showOnlyUnresolved carry over from
    // the dashboard before.
    this.filterChanged({ ...this.filter(), search: null, tagIds: [...(preferred?.contactTagIds ?? [])] });
  }

  private async showQueue(start?: { page: number; held: number }): Promise<void> {
    const locationId = this.currentLocation()?.id;
    // Runs before the wait below, so a caller that wants a conversation selected has to set it
    // after showQueue has finished, as resume does.
    this.selectedContactId.set(undefined);
    this.events.onScrollButtonVisible(false);
    if (locationId === undefined || !this.phoneHostingCompleted()) {
      this.queue.clear();
      return;
    }
    // CONDENSED and COMBINED ask for the same kind of list, which is why selectView can change
    // between them without loading. A view not yet set would count as infinite too, so the
    // preferences have to come first.
    const isInfinite = this.selectedView() !== 'CLASSIC';
    await this.queue.show({ locationId, filter: this.filter(), isInfinite }, start);
    // Left to the next frame, the browser would lay out the page without its conversations first.
    this.applicationRef.tick();
    // Comes after the conversations are drawn, so that fetching the thread does not hold them up.
    void this.prepareThread();
  }

  /** A conversation is to open without a wait for its code. */
  private async prepareThread(): Promise<void> {
    await whenIdle();
    await import('../../thread');
    // Waits again, so that evaluating the module and preparing the link finder do not follow each
    // other in one long stretch.
    await whenIdle();
    prepareLinkFinder();
  }

  private saveVisit(): void {
    const locationId = this.currentLocation()?.id;
    const scroller = this.scroller()?.nativeElement;
    // Without a dashboard or a list on the page there is no place to come back to, and nothing is
    // saved.
    if (locationId === undefined || !scroller) return;
    this.queueVisits.save(
      {
        userId: this.permissionsService.userId,
        locationId,
        filter: this.filter(),
        selectedContact: this.selectedContact(),
        selectedContactId: this.selectedContactId(),
        search: this.search()?.leave(),
      },
      scroller,
    );
  }

  /** Shows the queue as its user has left it. */
  private async resume(visit: QueueVisit): Promise<void> {
    // Filter and page size are put in place before showQueue requests the rows. Going through
    // filterChanged instead would load the queue without the visit's starting point.
    this.filter.set(visit.filter);
    this.selectedContact.set(visit.selectedContact);
    this.queue.itemsPerPage.set(visit.pageSize);
    this.advancedSearch.set(visit.search);
    await this.showQueue(visit);
    if (this.destroyRef.destroyed) return;
    // Has to follow showQueue, which unsets the selection.
    this.selectedContactId.set(visit.selectedContactId);
    // The list must be drawn before it can be scrolled, and the scroller is looked up afterwards
    // for the same reason.
    await new Promise<void>((resolve) => afterNextRender(() => resolve(), { injector: this.injector }));
    const scroller = this.scroller()?.nativeElement;
    if (scroller) await this.queueVisits.scrollBack(visit, scroller);
    // Reset after the scrolling, which needs the cards drawn at full length.
    this.isReturn.set(false);
  }
}
