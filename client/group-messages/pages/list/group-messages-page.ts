/*
 * Puts the messages header, with its group messages entry selected, above the list and hands the
 * current dashboard down. The list learns of a change of dashboard through that input alone and
 * does not ask the permissions service itself.
 */
import { Component, inject } from '@angular/core';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { EnhancedMessagesHeaderComponent } from '../../header/enhanced-messages-header';
import { GroupMessagesListComponent } from './group-messages-list';

/** What the current dashboard has texted to many. */
@Component({
  selector: 'vlm-group-messages',
  imports: [EnhancedMessagesHeaderComponent, GroupMessagesListComponent],
  template: `
    <vlm-enhanced-messages-header selected="group-messages" />
    <vlm-group-messages-list class="vlm-page" [location]="permissionsService.currentLocation" />
  `,
})
export class GroupMessagesPageComponent {
  /**
   * Protected and not private, because the template reads it.
   */
  protected readonly permissionsService = inject(PermissionsService);
}
