/*
 * Turns the id in the address into a group below the contacts header, and picks where to go once
 * the tabs emit that they are done. By default the router keeps this page while just the id
 * changes, so the id is passed on as a signal and not read once.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ContactsHeaderComponent } from '../../header/contacts-header';
import { VlmGroupTabs } from './vlm-group-tabs';

/** The group that the address names. */
@Component({
  selector: 'vlm-group-page',
  imports: [ContactsHeaderComponent, VlmGroupTabs],
  template: `
    <vlm-contacts-header selected="groups" />
    <vlm-group-tabs [groupId]="groupId()" (onCancel)="leave()" />
  `,
})
export class GroupPageComponent {
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  /**
   * A route without an id gives 0, as Number(null) is 0, and text gives NaN.
   */
  protected readonly groupId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('id')))),
    {
      requireSync: true,
    },
  );

  /**
   * Those who may not open the groups go to the contacts instead.
   */
  protected leave(): void {
    if (this.permissionsService.mayOpen('groups')) this.navigationService.navigateToGroups();
    else this.navigationService.navigateToContacts();
  }
}
