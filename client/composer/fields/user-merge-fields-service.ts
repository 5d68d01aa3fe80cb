import { inject, Service } from '@angular/core';
import type { UserPermissions } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { MergeFieldDefinition } from './merge-field-item';
import { MergeFieldsBase } from './merge-fields-base';

/** The fields of the user who writes. */
@Service({ autoProvided: false })
export class UserMergeFieldsService extends MergeFieldsBase {
  private readonly permissionsService = inject(PermissionsService);

  constructor() {
    super(
      'userMergeField',
      UserMergeFieldsService.wrapCustomFieldValue,
      /\$\[UMF_static\.user(?:FirstName|LastName|Email)\]/g,
    );
    this.subscriptions['dashboard'] = this.bus?.subscribeDashboardChanged(() => void this.loadCustomFields());
  }

  static wrapCustomFieldValue({ id }: Pick<MergeFieldDefinition, 'id'>): string {
    return `$[UMF_${id}]`;
  }

  static createStaticUserFields(): MergeFieldDefinition[] {
    return [
      { id: 'static.userFirstName', fieldName: 'My First Name', sortIndex: 1 },
      { id: 'static.userLastName', fieldName: 'My Last Name', sortIndex: 2 },
      { id: 'static.userEmail', fieldName: 'My Email', sortIndex: 3 },
    ];
  }

  async loadCustomFields(): Promise<void> {
    if (!this.customFields().length) this.createMergeFields(UserMergeFieldsService.createStaticUserFields());
  }

  /** Fills the fields with the user's own data. */
  async loadUserData(): Promise<UserPermissions> {
    const request = this.permissionsService.getPermissionsAsync();
    this.requests.values = request;
    const permissions = await request;
    const { firstName, lastName, userName } = permissions;
    this.setValues({
      'static.userFirstName': { id: 'static.userFirstName', fieldValue: firstName },
      'static.userLastName': { id: 'static.userLastName', fieldValue: lastName },
      'static.userEmail': { id: 'static.userEmail', fieldValue: userName },
    });
    await this.checkMergeFields();
    return permissions;
  }

  /** Whether messages leave with the user's data in place of the tokens. */
  setTransformMode(isOn: boolean): void {
    this.transformMergeFields = isOn;
    if (isOn) void this.loadUserData();
  }

  /** Tokens that stay in the text are filled in for each sender by the server. */
  protected override get needsValues(): boolean {
    return this.transformMergeFields;
  }
}
