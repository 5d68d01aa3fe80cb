/*
 * Draws the groups it is given as tiles and reports clicks to its parent, without changing any
 * data itself. A click on the name asks to open the group, and the bin asks to remove it. The bin
 * appears for managers, and not on keyword groups. The dates come from one small list per group,
 * so that the template needs a single block for all three.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import { VlmComposeGroupMessageDialog } from '../../../composer/group-messages/group-message-dialog-directives';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { PermissionsService } from '../../../session/permissions/permissions-service';

/** A page of groups as tiles, whose dates can be seen at a glance. */
@Component({
  selector: 'vlm-groups-tiles',
  imports: [LocalDatePipe, VlmComposeGroupMessageDialog],
  template: `
    @for (group of items(); track group.id) {
      <article>
        <button type="button" class="groups-tiles__name" (click)="open.emit(group)">{{ group.name }}</button>
        <div class="groups-tiles__tools">
          <button
            type="button"
            class="groups-tiles__tool"
            [title]="'Compose a message to ' + group.name"
            [vlmComposeGroupMessageDialog]="{ groupId: group.id }"
          >
            <i class="far fa-paper-plane" aria-hidden="true"></i>
          </button>
          @if (hasManagerPermissions() && !group.isKeyword) {
            <button
              type="button"
              class="groups-tiles__tool"
              [title]="'Delete ' + group.name"
              (click)="remove.emit(group)"
            >
              <i class="far fa-trash-can" aria-hidden="true"></i>
            </button>
          }
        </div>
        <dl>
          @for (date of datesOf(group); track date.name) {
            <div>
              <dt>{{ date.name }}</dt>
              @if (date.value; as value) {
                <dd>
                  {{ value | vlmLocalDate: 'MM-dd' }} <small>{{ value | vlmLocalDate: 'yyyy' }}</small>
                </dd>
              } @else {
                <dd>––</dd>
              }
            </div>
          }
        </dl>
      </article>
    }
  `,
  styleUrl: './groups-tiles.scss',
})
export class GroupsTilesComponent {
  /**
   * Tiles are tracked by group id, so the ids within a page must be unique.
   */
  readonly items = input.required<readonly ContactGroup[]>();
  readonly open = output<ContactGroup>();
  /**
   * Merely a request: the tile stays until the parent passes items without that group.
   */
  readonly remove = output<ContactGroup>();

  private readonly permissionsService = inject(PermissionsService);
  /**
   * Decides about the bin alone; composing a message is offered without this check.
   */
  protected readonly hasManagerPermissions = computed(() => this.permissionsService.isManagerOf());

  /**
   * Builds a new array on each call, yet the template keeps its elements because it tracks the
   * entries by name, so the names must differ. A group without a last message has no value there
   * and shows "––", while the other two dates still show.
   */
  protected datesOf({ dateCreatedUTC, lastMessageSentUTC, lastEditedUTC }: ContactGroup) {
    return [
      { name: 'created on', value: dateCreatedUTC },
      { name: 'last contact', value: lastMessageSentUTC },
      { name: 'last edited', value: lastEditedUTC },
    ];
  }
}
