/*
 * Loads the report of one import by the id in the route and shows its three counts. The id feeds a
 * resource, whose state picks what the template shows: the counts, a message with a retry, or the
 * spinner while loading. A failed load is told in a toast as well.
 */
import { Component, inject, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { ContactsHeaderComponent } from '../../header/contacts-header';
import { ContactsImportApiService } from '../api/contacts-import-api-service';

/** What an import has made of its numbers. */
@Component({
  selector: 'vlm-contacts-import-history-details',
  imports: [ContactsHeaderComponent, NumberPipe, VlmContentSpinner, VlmLoadFailed],
  template: `
    <vlm-contacts-header selected="import-history" />
    <div class="vlm-page">
      <h2 data-record>Import Report</h2>
      @if (data.hasValue()) {
        <dl>
          <div>
            <dt>Contacts created</dt>
            <dd>{{ data.value().contactsCreated | vlmNumber }}</dd>
          </div>
          <div>
            <dt>Contacts that already existed</dt>
            <dd>{{ data.value().contactsAlreadyExist | vlmNumber }}</dd>
          </div>
          <div>
            <dt>Do not contact</dt>
            <dd>{{ data.value().doNotContact | vlmNumber }}</dd>
          </div>
        </dl>
      } @else if (data.error()) {
        <vlm-load-failed (onRetry)="data.reload()">This report could not be loaded.</vlm-load-failed>
      }
      <vlm-content-spinner local [show]="data.isLoading()" />
    </div>
  `,
  styles: `
    .vlm-page {
      position: relative;
      min-height: 200px;
    }

    h2 {
      margin-bottom: var(--space-4);
      font-size: var(--text-lg);
    }

    dl {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(200px, 1fr));
      gap: var(--space-4);
      margin: 0;
    }

    dl > div {
      display: flex;
      flex-direction: column-reverse;
      padding: var(--space-5);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    dt {
      color: var(--text-muted);
    }

    dd {
      margin: 0;
      font-size: var(--text-xl);
      font-weight: 700;
    }
  `,
})
export class ContactsImportHistoryDetailsComponent {
  private readonly api = inject(ContactsImportApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * The params of a route emit at once on subscribing, which requireSync relies on. The signal
   * thus has no undefined start value, and toSignal would throw if nothing came at once.
   */
  private readonly params = toSignal(inject(ActivatedRoute).params, { requireSync: true });

  protected readonly data = resource({
    // Route params are strings, so '12' becomes 12 here. If the router keeps this component and
    // only changes the id, the resource loads the other report.
    params: () => Number(this.params()['id']),
    loader: async ({ params: id, abortSignal }) => {
      try {
        return await this.api.getImportHistoryDetail(id);
      } catch (error) {
        // The signal is aborted when the id changes or the page is left during a load. The failure
        // then concerns a report that nobody waits for, so it gets no toast.
        if (!abortSignal.aborted) {
          this.vlmNotificationService.showFailure('There was error loading contacts history.', error);
        }
        // The template needs data.error() to offer the retry. Without this throw the loader would
        // resolve with undefined, and the page would show neither counts nor message.
        throw error;
      }
    },
  });
}
