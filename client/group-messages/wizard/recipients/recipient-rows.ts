import { Component, computed, linkedSignal, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactLookup } from '../../../business/contacts/contact-lookup';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmPaginationEdit } from '../../../kit/lists/paging/vlm-pagination-edit';

const PAGE_SIZE = 25;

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

  protected readonly pageSize = PAGE_SIZE;
  /** The last one, when the list has become shorter. */
  protected readonly currentPage = linkedSignal<number, number>({
    source: () => Math.max(1, Math.ceil(this.recipients().length / PAGE_SIZE)),
    computation: (pages, previous) => Math.min(previous?.value ?? 1, pages),
  });
  protected readonly items = computed(() =>
    this.recipients().slice((this.currentPage() - 1) * PAGE_SIZE, this.currentPage() * PAGE_SIZE),
  );

  protected remove({ phoneNumber }: ContactLookup): void {
    this.recipients.update((recipients) => recipients.filter((other) => other.phoneNumber !== phoneNumber));
  }
}
