import { inject, InjectionToken, Service } from '@angular/core';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { UserService } from '../../session/preferences/user-service';

/** Shows one group: as a dialog on a phone, else as a page. */
@Service()
export class GroupEditService {
  private readonly dialogService = inject(DialogService);
  private readonly navigationService = inject(NavigationService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly userService = inject(UserService);

  /**
   * Answers true once a dialog has closed again, false when a page opens. The group opens on its members or its details,
   * and the list of groups on those of keywords or on all, as it is said here, else as they were left.
   */
  async openGroup(groupId: number, isMembersMode?: boolean, isKeywordOnly?: boolean): Promise<boolean> {
    if (isMembersMode !== undefined) await this.userService.updateGroupsState({ isMembersMode });
    if (isKeywordOnly !== undefined) await this.userService.updateGroupsState({ isKeywordOnly });
    if (!this.screenUtilService.isMobile()) {
      this.navigationService.navigateToGroup(groupId);
      return false;
    }
    const load = async () => (await import('./group/group-edit-dialog')).GroupEditDialogComponent;
    await this.dialogService.ask(load, groupId, { size: 'xl', backButtonIndex: 9 });
    return true;
  }
}

/** The same service for whoever is not to depend on its class. */
export const GROUP_EDIT_SERVICE = new InjectionToken<GroupEditService>('GROUP_EDIT_SERVICE', {
  factory: () => inject(GroupEditService),
});
