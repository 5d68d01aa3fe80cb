/*
 * Shows the payment requests that still wait to go out, with one row at a time unfolded to its
 * details and its cancel button. The id of the unfolded row is kept in a signal, which toggleRow
 * sets and the template compares with each row. Cancelling goes through PaymentsService, which
 * asks the user first; once it answers true, the row is taken out of the list that the parent
 * handed in.
 */
import { Component, inject, input, signal } from '@angular/core';
import { VlmContactEditDialog } from '../../contacts';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmSlideButton } from '../../kit/dialogs/buttons/vlm-slide-button';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmCollapseToggler } from '../../kit/lists/collapse/vlm-collapse-toggler';
import type { PagedList } from '../../kit/lists/paged-list';
import { removeRow } from '../../kit/lists/row-changes';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { DashboardDatePipe } from '../../session/time/dashboard-date-pipe';
import { dollars } from '../dollars';
import type { ScheduledPaymentItem } from '../payment-records';
import { PaymentsService } from '../payments-service';

/** A page of payment requests that will go out. */
@Component({
  selector: 'vlm-payments-scheduled-list',
  imports: [
    DashboardDatePipe,
    LocalDatePipe,
    VlmCollapseToggler,
    VlmContactEditDialog,
    VlmContentSpinner,
    VlmListTable,
    VlmSlideButton,
    VlmSortBy,
  ],
  template: `
    @let locationId = permissionsService.currentLocationId;
    <table [vlmListTable]="list()">
      <thead>
        <tr>
          <td></td>
          <th class="vlm-wide" first="desc" vlmSortBy="creationDateUtc">CREATED</th>
          <th vlmSortBy="contactName">CONTACT</th>
          <th class="vlm-wide" vlmSortBy="description">DESCRIPTION</th>
          <th class="vlm-figure" vlmSortBy="amountRequested">AMOUNT</th>
          <th class="vlm-wide" vlmSortBy="scheduledDateUtc">SCHEDULED FOR</th>
        </tr>
      </thead>
      <tbody>
        @for (item of list().rows(); track item.id) {
          @let isOpen = opened() === item.id;
          <tr>
            <td>
              <vlm-collapse-toggler [name]="item.contactName" [isCollapsed]="!isOpen" (onToggle)="toggleRow(item)" />
            </td>
            <td class="vlm-wide" (click)="toggleRow(item)">{{ item.creationDateUtc | vlmLocalDate: 'MM-dd-yy' }}</td>
            <td>
              <button
                type="button"
                class="vlm-row-link"
                [vlmContactEditDialog]="{ locationId, contactId: item.contactId }"
              >
                {{ item.contactName }}
              </button>
              <div class="vlm-narrow">{{ item.scheduledDateUtc | vlmDashboardDate: dateAndTime }}</div>
            </td>
            <td class="vlm-wide" (click)="toggleRow(item)">{{ item.description }}</td>
            <td class="vlm-figure" (click)="toggleRow(item)">{{ dollars(item.amountRequested) }}</td>
            <td class="vlm-wide" (click)="toggleRow(item)">
              {{ item.scheduledDateUtc | vlmDashboardDate: dateAndTime }}
            </td>
          </tr>
          @if (isOpen) {
            <tr class="payment__details">
              <td colspan="6">
                <dl>
                  @if (item.description) {
                    <div>
                      <dt>Description:</dt>
                      <dd>{{ item.description }}</dd>
                    </div>
                  }
                  <div>
                    <dt>Scheduled for:</dt>
                    <dd>{{ item.scheduledDateUtc | vlmDashboardDate: dateAndTime }}</dd>
                  </div>
                  @if (item.referenceNumber) {
                    <div>
                      <dt>Reference #:</dt>
                      <dd>{{ item.referenceNumber }}</dd>
                    </div>
                  }
                </dl>
                <div class="payment__actions">
                  <vlm-slide-button iconClass="fas fa-xmark" (onClick)="cancelRequest(item)">
                    Cancel request
                  </vlm-slide-button>
                </div>
                <vlm-content-spinner local [show]="paymentsService.acting.busy(item.id)" />
              </td>
            </tr>
          }
        }
      </tbody>
    </table>
  `,
  styleUrl: './payments-list.scss',
})
export class VlmPaymentsScheduledList {
  /**
   * The parent creates and reloads this list; here its rows are read, and one is removed after a
   * cancellation.
   */
  readonly list = input.required<PagedList<ScheduledPaymentItem>>();

  /**
   * The template reads its acting state too: the spinner of an unfolded row asks for the same id
   * that the service runs the cancellation under.
   */
  protected readonly paymentsService = inject(PaymentsService);
  protected readonly permissionsService = inject(PermissionsService);
  /**
   * A template reaches only the members of its class, so the imported function is held in a field.
   */
  protected readonly dollars = dollars;
  /**
   * Goes with the dashboard's date pipe, for the time a request is to go out. The creation date
   * uses the local date pipe instead, so the two columns of one row can follow different time
   * zones.
   */
  protected readonly dateAndTime = 'MM-dd-yy, hh:mm a';
  /**
   * Holds the id and not the row object, so the same request stays unfolded when a reload brings
   * new objects. Undefined while all rows are folded.
   */
  protected readonly opened = signal<number | undefined>(undefined);

  /**
   * There is one id for the whole table, so opening a row folds the one before. With 5 open,
   * toggling 7 gives 7, and toggling 7 again gives undefined.
   */
  protected toggleRow({ id }: ScheduledPaymentItem): void {
    this.opened.update((opened) => (opened === id ? undefined : id));
  }

  protected async cancelRequest(item: ScheduledPaymentItem): Promise<void> {
    // The row goes only after the service answers true. When the user keeps the request or the
    // call fails, it stays in the list, still unfolded.
    if (await this.paymentsService.cancelScheduledPayment(item)) removeRow(this.list(), item.id);
  }
}
