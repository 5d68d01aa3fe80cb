/*
 * Lists people in pages and removes them from the two-way `recipients` list, so the parent sees
 * each removal at once. The page shown and its rows are derived from that list, and the pager
 * appears only when the list is longer than one page.
 */
import { Component, computed, linkedSignal, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactLookup } from '../../../business/contacts/contact-lookup';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { lastPage, rowsOn } from '../../../kit/lists/paged-list';
import { VlmPaginationEdit } from '../../../kit/lists/paging/vlm-pagination-edit';

const pageSize = 25;

/** People page by page, each of whom can be removed. */
@Component({
  selector: 'vlm-recipient-rows',
  imports: [FormsModule, TelPipe, VlmPaginationEdit],
  template: `
    <ul>
      @for (recipient of items(); track recipient.phoneNumber) {
        <li>
          @let number = recipient.phoneNumber | vlmTel;
          @if (recipient.friendlyName) {
            <span>{{ recipient.friendlyName }}</span>
          }
          <span class="vlm-numbers">{{ number }}</span>
          <button
            type="button"
            class="vlm-icon-button"
            [title]="'Remove ' + (recipient.friendlyName || number)"
            [attr.cdkFocusInitial]="$first ? '' : null"
            (click)="remove(recipient)"
          >
            <i class="fal fa-xmark" aria-hidden="true"></i>
          </button>
        </li>
      }
    </ul>
    @if (recipients().length > pageSize) {
      <vlm-pagination-edit [total]="recipients().length" [pageSize]="pageSize" [(ngModel)]="currentPage" />
    }
  `,
  styleUrl: './recipient-rows.scss',
})
export class RecipientRows {
  readonly recipients = model.required<readonly ContactLookup[]>();

  protected readonly pageSize = pageSize;
  /** The last one, when the list has become shorter. */
  protected readonly currentPage = linkedSignal<number, number>({
    // Runs again only when the number of pages changes, so a removal within the page leaves the
    // reader where they are. With 51 people, page 3 holds one; removing that one leaves 50 on two
    // pages, and the smaller of 3 and 2 is shown.
    source: () => lastPage(this.recipients().length, { pageSize }),
    computation: (pages, previous) => Math.min(previous?.value ?? 1, pages),
  });
  protected readonly items = computed(() => rowsOn({ page: this.currentPage(), pageSize }, this.recipients()));

  protected remove({ phoneNumber }: ContactLookup): void {
    // Makes a new array, without which the signal would not notice the change. Every entry with
    // this number goes, as the number is also the key of the rows.
    this.recipients.update((recipients) => recipients.filter((other) => other.phoneNumber !== phoneNumber));
  }
}
