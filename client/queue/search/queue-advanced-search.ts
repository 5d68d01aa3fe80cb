import { afterNextRender, Component, DestroyRef, ElementRef, inject, output, signal, viewChild } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { FormsModule } from '@angular/forms';
import { startOfToday, subMonths } from 'date-fns';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMobilePagination } from '../../kit/lists/paging/vlm-mobile-pagination';
import { VlmPaginationEdit } from '../../kit/lists/paging/vlm-pagination-edit';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { QueueApiService } from '../api/queue-api-service';
import type { AdvancedSearchHit, AdvancedSearchRequest, AdvancedSearchResult } from '../api/queue-records';
import { QueueNoMessagesComponent } from '../header/queue-no-messages';
import { AdvancedSearchConfigComponent } from './advanced-search-config';
import type { AdvancedSearchConfigData, AdvancedSearchConfigResult } from './advanced-search-config-dialog';
import { AdvancedSearchConfigDialogComponent } from './advanced-search-config-dialog';

const firstPageSize = 25;

/** The last month of everybody. */
function newRequest(): AdvancedSearchRequest {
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
  imports: [
    AdvancedSearchConfigComponent,
    NumberPipe,
    FormsModule,
    LocalDatePipe,
    QueueNoMessagesComponent,
    TelPipe,
    VlmContentSpinner,
    VlmMobilePagination,
    VlmPaginationEdit,
  ],
  templateUrl: './queue-advanced-search.html',
  styleUrl: './queue-advanced-search.scss',
})
export class QueueAdvancedSearchComponent {
  readonly onClose = output();

  /** Counted from 1. */
  protected readonly currentPage = signal(1);
  protected readonly pageSize = signal(firstPageSize);
  protected readonly totalCount = signal(0);
  protected readonly messages = signal<AdvancedSearchHit[]>([]);
  protected readonly data = signal<AdvancedSearchResult | null>(null);
  protected readonly request = signal(newRequest());

  private readonly contactApiService = inject(ContactApiService);
  private readonly dialogService = inject(DialogService);
  private readonly navigationService = inject(NavigationService);
  private readonly queueApiService = inject(QueueApiService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly form = viewChild.required<unknown, ElementRef<HTMLElement>>('form', { read: ElementRef });
  private readonly results = viewChild.required<ElementRef<HTMLElement>>('results');
  private readonly subscriptions = unsubscribeAll<'location'>();
  private currentLocation?: Location;
  /** What the results are of, whatever the form says by now. */
  private searched = this.request();
  /** The running search whose answer is still wanted. */
  private wanted?: object;

  constructor() {
    this.subscriptions.location = inject(PermissionsService).subscribeLocationChanged((location) => {
      this.currentLocation = location;
      this.reset(true);
    });
    inject(DestroyRef).onDestroy(() => this.stopWaiting());
    if (this.screenUtilService.isMobile()) void this.mobileConfigureSearch();
    // The button that has opened the search is gone, and the keyboard with it.
    else afterNextRender(() => this.form().nativeElement.querySelector('input')?.focus());
  }

  /** Looks for what the form says, or with `isFirstPage` false turns the pages of what was found. */
  async search(isFirstPage: boolean): Promise<void> {
    if (!this.currentLocation) return;
    if (isFirstPage) {
      this.currentPage.set(1);
      this.searched = { ...this.request() };
    }
    const wanted = (this.wanted = {});
    this.vlmSpinnerService.showContentSpinner(true);
    try {
      const { id } = this.currentLocation;
      const page = this.currentPage() - 1;
      const data = await this.queueApiService.advancedSearch(id, page, this.pageSize(), this.searched);
      if (wanted === this.wanted) this.show(data);
    } catch (error) {
      if (wanted === this.wanted) {
        this.vlmNotificationService.showError2('There was error loading search results.', error);
      }
      throw error;
    } finally {
      if (wanted === this.wanted) this.stopWaiting();
    }
  }

  /** Empties form and results; without results it closes the search, unless that is to stay open. */
  reset(isKeptOpen: boolean): void {
    const isClosing = !isKeptOpen && !this.data();
    this.pageSize.set(firstPageSize);
    this.request.set(newRequest());
    this.forget();
    if (isClosing) this.close();
  }

  /** Empties the results. */
  clear(): void {
    this.forget();
    if (this.screenUtilService.isMobile()) this.close();
  }

  async mobileConfigureSearch(): Promise<void> {
    const { result } = await this.dialogService.showDialog<AdvancedSearchConfigData, AdvancedSearchConfigResult>(
      AdvancedSearchConfigDialogComponent,
      AdvancedSearchConfigDialogComponent.modalIdentifier,
      { request: this.request() },
      { customClass: 'vlm-dialog-mobile-btt' },
    );
    if (!result) {
      if (!this.data()) this.close();
    } else if (result.reset) {
      this.clear();
    } else {
      this.request.set(result.request);
      await this.search(true);
    }
  }

  close(): void {
    this.onClose.emit();
  }

  async openThread({ customerId }: AdvancedSearchHit): Promise<void> {
    this.navigationService.navigateToThread(await this.contactApiService.getContactId(customerId));
  }

  protected async turnTo(page: number): Promise<void> {
    this.currentPage.set(page);
    await this.search(false);
    // The pager under the list leads to the end of the next page otherwise.
    this.results().nativeElement.scrollIntoView();
  }

  /** Stays on the page, unless larger pages are fewer. */
  protected async resizePages(): Promise<void> {
    const lastPage = Math.ceil(this.totalCount() / this.pageSize()) || 1;
    this.currentPage.update((page) => Math.min(page, lastPage));
    await this.search(false);
  }

  private show(data: AdvancedSearchResult): void {
    this.data.set(data);
    this.pageSize.set(data.pageSize);
    this.totalCount.set(data.totalCount);
    this.currentPage.set(data.pageNum + 1);
    this.messages.set(data.data);
  }

  private stopWaiting(): void {
    if (!this.wanted) return;
    this.wanted = undefined;
    this.vlmSpinnerService.showContentSpinner(false);
  }

  private forget(): void {
    this.stopWaiting();
    this.messages.set([]);
    this.data.set(null);
    this.totalCount.set(0);
    this.currentPage.set(1);
  }
}
