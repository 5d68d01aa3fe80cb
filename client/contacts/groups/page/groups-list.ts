/*
 * Shows the rows of a paged list of groups as a table and hands the same list to the table
 * directive. Opening and deleting are left to the parent, which gets the group of the row through
 * an output; messaging is done by a directive on the row's button. Where a ready text for the last
 * message or edit exists it is shown, otherwise the date, and a dash when there is neither.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import { VlmComposeGroupMessageDialog } from '../../../composer/group-messages/group-message-dialog-directives';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { VlmOneStop } from '../../../core/dom/vlm-one-stop';
import type { PagedList } from '../../../kit/lists/paged-list';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../../kit/lists/vlm-sort-by';
import { PermissionsService } from '../../../session/permissions/permissions-service';

/** A page of groups as a table. */
@Component({
  selector: 'vlm-groups-list',
  imports: [LocalDatePipe, VlmComposeGroupMessageDialog, VlmListTable, VlmOneStop, VlmSortBy],
  template: `
    <table [vlmListTable]="list()">
      <thead>
        <tr>
          <th vlmSortBy="name">GROUP NAME</th>
          <th class="vlm-wide" first="desc" vlmSortBy="lastMessageSentUTC">LAST CONTACT</th>
          <th class="vlm-wide" first="desc" vlmSortBy="lastEditedUTC">LAST EDITED</th>
          <th class="vlm-wide" first="desc" vlmSortBy="dateCreatedUTC">CREATED</th>
          <td></td>
        </tr>
      </thead>
      <tbody>
        @for (group of list().rows(); track group.id) {
          @let lastMessage = group.lastMessageText || (group.lastMessageSentUTC | vlmLocalDate);
          <tr>
            <td>
              <button type="button" class="vlm-row-link" (click)="open.emit(group)">{{ group.name }}</button>
              <div class="vlm-narrow">{{ lastMessage }}</div>
            </td>
            <td class="vlm-wide">{{ lastMessage || '–' }}</td>
            <td class="vlm-wide">{{ group.lastEditedText || (group.lastEditedUTC | vlmLocalDate) || '–' }}</td>
            <td class="vlm-wide">{{ (group.dateCreatedUTC | vlmLocalDate) || '–' }}</td>
            <td>
              <div vlmOneStop class="groups-list__tools" role="toolbar" [attr.aria-label]="'Actions on ' + group.name">
                <button
                  type="button"
                  class="vlm-row-tool"
                  [title]="'Compose a message to ' + group.name"
                  [vlmComposeGroupMessageDialog]="{ groupId: group.id }"
                >
                  <i class="far fa-paper-plane" aria-hidden="true"></i>
                </button>
                @if (hasManagerPermissions() && !group.isKeyword) {
                  <button
                    type="button"
                    class="vlm-row-tool vlm-wide"
                    [title]="'Delete ' + group.name"
                    (click)="remove.emit(group)"
                  >
                    <i class="far fa-trash-can" aria-hidden="true"></i>
                  </button>
                }
              </div>
            </td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    .groups-list__tools {
      display: flex;
      gap: var(--space-3);
    }
  `,
})
export class GroupsListComponent {
  /**
   * Rows are tracked by the group's id, so a group that is still there after a reload keeps its
   * row and the focus in it, even when its other values have changed.
   */
  readonly list = input.required<PagedList<ContactGroup>>();
  /**
   * Emitted from the button around the name, not from a click elsewhere in the row.
   */
  readonly open = output<ContactGroup>();
  /**
   * A request to the parent and no more: nothing is asked or deleted here, and the row stays until
   * the list itself changes.
   */
  readonly remove = output<ContactGroup>();

  private readonly permissionsService = inject(PermissionsService);
  /**
   * Worked out once for the table and not for every row. In the template it is joined with the
   * group's own state: a manager gets the delete button on an ordinary group, but not on one that
   * belongs to a keyword, while the message button is there for everyone.
   */
  protected readonly hasManagerPermissions = computed(() => this.permissionsService.isManagerOf());
}
