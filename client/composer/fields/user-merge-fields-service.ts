/*
 * Supplies three fixed merge fields for the writing user and takes their values from the user's
 * permissions record. The base class receives the field type, the token wrapper and the fixed
 * fields; this class decides when fields are created and values fetched. Turning transform mode on
 * starts loadUserData, which registers its request, stores the values and then has the fields
 * checked.
 */
import { inject, Service } from '@angular/core';
import type { UserPermissions } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { BuiltInField, MergeFieldDefinition } from './merge-field-item';
import { MergeFieldsBase } from './merge-fields-base';

const builtIn: readonly BuiltInField<'firstName' | 'lastName' | 'userName'>[] = [
  { id: 'static.userFirstName', fieldName: 'My First Name', sortIndex: 1, property: 'firstName' },
  { id: 'static.userLastName', fieldName: 'My Last Name', sortIndex: 2, property: 'lastName' },
  { id: 'static.userEmail', fieldName: 'My Email', sortIndex: 3, property: 'userName' },
];

/** The fields of the user who writes. */
@Service({ autoProvided: false })
export class UserMergeFieldsService extends MergeFieldsBase {
  private readonly permissionsService = inject(PermissionsService);

  constructor() {
    // Nothing can be read from the instance before super returns, so the wrapper is static. The id
    // static.userEmail becomes $[UMF_static.userEmail].
    super('userMergeField', UserMergeFieldsService.wrapCustomFieldValue, builtIn);
    this.subscriptions['dashboard'] = this.bus?.subscribeDashboardChanged(() => void this.loadCustomFields());
  }

  static wrapCustomFieldValue({ id }: Pick<MergeFieldDefinition, 'id'>): string {
    return `$[UMF_${id}]`;
  }

  static createStaticUserFields(): MergeFieldDefinition[] {
    // Each call gives a new array, so a caller can reorder it without touching builtIn; the field
    // objects are shared.
    return [...builtIn];
  }

  async loadCustomFields(): Promise<void> {
    // Fields that exist are kept, so a changed dashboard creates them only if there are none yet.
    if (!this.customFields().length) this.createMergeFields(UserMergeFieldsService.createStaticUserFields());
  }

  /** Fills the fields with the user's own data. */
  async loadUserData(): Promise<UserPermissions> {
    const request = this.permissionsService.getPermissionsAsync();
    // Stored before the await, so the request can be found while it is still pending.
    this.requests.values = request;
    const permissions = await request;
    const values = builtIn.map(({ id, property }) => [id, { id, fieldValue: permissions[property] }] as const);
    this.setValues(Object.fromEntries(values));
    // Comes after setValues, so that the check meets the new values.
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
