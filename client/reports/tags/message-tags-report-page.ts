/*
 * Lists the messages of the current location that carry a chosen tag. The location, the tag and
 * the archive checkbox are combined into `wanted`, the owner of the list, so a change to one of
 * them loads the list anew. Until a tag is chosen there is no owner and no request. Tags are
 * loaded per location, and a new location drops the chosen one. The download takes the same
 * choices as the list.
 */
import { Component, computed, inject, linkedSignal, resource, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { MessageTag } from '../../business/messages/message-tag';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDropdownCombobox } from '../../kit/inputs/dropdowns/vlm-dropdown-combobox';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmNoItems } from '../../kit/lists/vlm-no-items';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserService } from '../../session/preferences/user-service';
import { openedRows } from '../frame/opened-rows';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { VlmReportRow } from '../frame/vlm-report-row';
import { PublicReportsService } from '../public-reports-service';
import { MessageTagsReportApiService } from './api/message-tags-report-api-service';
import type { MessageTagsReportItem } from './message-tags-report';
import { MessageTagsReportDialog } from './message-tags-report-dialog';

/** Which messages, apart from their dates. */
interface Wanted {
  locationId: LocationId;
  tagIds: readonly number[];
  /**
   * Undefined and false are kept apart, and both are passed on to the request as they are.
   */
  withArchived: boolean | undefined;
}

/** The messages of a dashboard that carry a tag. */
@Component({
  selector: 'vlm-message-tags-report',
  imports: [
    FormsModule,
    LocalDatePipe,
    VlmCheckbox,
    VlmDropdownCombobox,
    VlmItemApply,
    VlmItemCancel,
    VlmItemsSlot,
    VlmItemsSlot2,
    VlmListTable,
    VlmNoItems,
    VlmReportHeader,
    VlmReportList,
    VlmReportRow,
  ],
  templateUrl: './message-tags-report-page.html',
  styleUrl: './message-tags-report-page.scss',
})
export class MessageTagsReportPage {
  private readonly api = inject(MessageTagsReportApiService);
  private readonly dialogService = inject(DialogService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly userService = inject(UserService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  protected readonly tags = resource({
    // An undefined location leaves the resource idle, and a new one aborts the running load and
    // starts another.
    params: () => this.locationId(),
    loader: async ({ params: locationId, abortSignal }) => {
      try {
        // The `await` matters: without it, a rejected promise would leave the function past the
        // `catch` below.
        return await this.lookupApiService.getMessageTags(locationId);
      } catch (error) {
        // A load is aborted when the location changes or the page closes. Its failure no longer
        // concerns the user, so no message appears.
        if (!abortSignal.aborted) {
          this.vlmNotificationService.showFailure('There was an error loading the message tags.', error);
        }
        // Thrown on so that `tags.error()` is set; `openTags` relies on it to try again.
        throw error;
      }
    },
  });
  /** Each dashboard has tags of its own. */
  protected readonly selectedTag = linkedSignal<LocationId | undefined, MessageTag | undefined>({
    source: this.locationId,
    // Reset as part of the derivation, so `wanted` can't pair the new location with a tag of the
    // old one, not even for a moment.
    computation: () => undefined,
  });
  /** Unknown until the user has touched the box. */
  protected readonly includeArchived = signal<boolean | undefined>(undefined);

  private readonly wanted = computed<Wanted | undefined>(() => {
    const [locationId, tag] = [this.locationId(), this.selectedTag()];
    // The location is compared with undefined, so an id of 0 would still count; the tag is an
    // object, which makes `!tag` enough.
    if (locationId === undefined || !tag) return undefined;
    // The request takes a list of tags, so the single choice is wrapped: tag 4 becomes [4].
    return { locationId, tagIds: [tag.id], withArchived: this.includeArchived() };
  });

  protected readonly range = reportRange(() => this.userService.getMessageTagsReportState());
  protected readonly list = reportList({
    range: this.range,
    owner: this.wanted,
    // Only the page and its size are used, as this request has no parameter for an order.
    load: async ({ locationId, tagIds, withArchived }, start, end, { page, pageSize }) => {
      const report = await this.api.getReport(locationId, start, end, page, pageSize, withArchived, tagIds);
      return { data: report.items, totalCount: report.totalCount };
    },
    start: { pageSize: 25 },
    save: (state) => this.userService.setMessageTagsReportState(state),
  });
  protected readonly opened = openedRows((message: MessageTagsReportItem) =>
    this.dialogService.ask(MessageTagsReportDialog, { message }),
  );

  /**
   * Gets the owner of the list as its first argument, so the file follows the same tag and archive
   * choice as the rows on screen.
   */
  protected readonly download = (wanted: Wanted, start: Date, end: Date): Promise<void> =>
    this.publicReportsService.getTagsReport(wanted.locationId, start, end, wanted.tagIds, wanted.withArchived);

  /** A list that could not be loaded is asked for again by whoever opens it. */
  protected openTags(isOpened: boolean): void {
    // Opening the dropdown after a successful load asks for nothing; closing it never does.
    if (isOpened && this.tags.error()) this.tags.reload();
  }

  protected toggleInclude(): void {
    // The first press turns undefined into true. After that the value switches between true and
    // false and doesn't return to undefined.
    this.includeArchived.update((isIncluded) => !isIncluded);
  }
}
