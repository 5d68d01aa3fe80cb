import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, contentChild, inject, input, TemplateRef } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import {
  VlmGridCellTemplate,
  VlmGridDetailsTemplate,
  VlmGridExpandCellTemplate,
} from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import type { PagedList } from '@client/kit/lists/paged-list';
import type { SortOption } from '@client/kit/lists/sort/sort-option';
import { AdminNavigationService } from '../admin-navigation-service';
import { VlmAdminList } from '../list/vlm-admin-list';
import type { GroupMessageRow } from './group-message-row';

const statusField = 'status';
const sortItems: SortOption[] = [
  { id: 'id', description: 'ID', sort: 'asc' },
  { id: 'companyName', description: 'Company Name', sort: 'asc' },
  { id: 'messageDateTime', description: 'Date/Time', sort: 'desc' },
  { id: 'sent', description: 'Sent', sort: 'asc' },
  { id: 'total', description: 'Total', sort: 'asc' },
  { id: statusField, description: 'Status', sort: 'asc' },
];

/**
 * Texts for many, with who sent what in the details of each, and the way to the account. A template inside holds further
 * buttons for a message.
 */
@Component({
  selector: 'vlm-group-message-list',
  imports: [
    LocalDatePipe,
    NgTemplateOutlet,
    NumberPipe,
    VlmAdminList,
    VlmButton2,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmGridDetailsTemplate,
    VlmGridExpandCellTemplate,
  ],
  templateUrl: './vlm-group-message-list.html',
  styles: `
    :host {
      display: block;
    }

    .vlm-buttons {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
      margin-bottom: var(--space-4);
    }

    .vlm-text {
      max-width: 480px;
      white-space: pre-line;
    }
  `,
})
export class VlmGroupMessageList {
  readonly list = input.required<Omit<PagedList<GroupMessageRow>, 'change'>>();
  /** Without one there is no search. */
  readonly searchPlaceholder = input<string>();
  readonly hasStatus = input(false, { transform: booleanAttribute });

  protected readonly sortItems = computed(() => sortItems.filter(({ id }) => id !== statusField || this.hasStatus()));
  protected readonly actions = contentChild(TemplateRef);
  private readonly adminNavigationService = inject(AdminNavigationService);

  protected showAccount({ accountId }: GroupMessageRow): void {
    this.adminNavigationService.navigateToAccount(accountId);
  }
}
