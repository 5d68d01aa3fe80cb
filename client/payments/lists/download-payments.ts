/*
 * Gives a page the means to save its list of payment requests as a file through the reports
 * service. Ranges, columns and the end of the range are translated by the same map service as for
 * the list.
 */
import { inject } from '@angular/core';
import type { ListQuery } from '../../kit/lists/paged-list';
import type { Attempt } from '../../kit/requests/attempt';
import { attempt } from '../../kit/requests/attempt';
import { PublicReportsService } from '../../reports';
import type { PaymentsOwner } from '../api/payments-api-service';
import { PaymentsMapService } from '../api/payments-map-service';
import type { PaymentsHistoryFilter } from '../payment-records';

interface PaymentsDownload {
  readonly saving: Attempt;
  /** Saves a list of sent requests as a file, in the order and with the filter of the list. */
  save(owner: PaymentsOwner, filter: PaymentsHistoryFilter, query: ListQuery): Promise<unknown>;
}

/**
 * Has to be called where inject works, such as in a field initializer. Each call makes its own
 * attempt, so two pages do not share one state of saving.
 */
export function downloadPayments(): PaymentsDownload {
  const publicReportsService = inject(PublicReportsService);
  const mapService = inject(PaymentsMapService);
  const saving = attempt();
  return {
    saving,
    // Takes only the column and direction from the query, not the page. Of the two owner arguments
    // one is undefined; sorting by 'recipient' sends 1.
    save: (owner, filter, { field, sort }) =>
      saving.run('There was error downloading payments.', () =>
        publicReportsService.getPaymentReport(
          mapService.mapFilterId(filter.rangeMode),
          filter.customRangeStart,
          mapService.mapRangeEnd(filter),
          filter.showOnlyPastDueRequests,
          'contactId' in owner ? owner.contactId : undefined,
          'dashboardId' in owner ? owner.dashboardId : undefined,
          sort,
          mapService.mapSortField(field),
        ),
      ),
  };
}
