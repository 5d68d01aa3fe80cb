/*
 * Sends the custom field requests through AuthApiService and passes each raw answer to the map
 * service, so callers get client models instead of server records. Reading and saving use the root
 * path, while deleting and the question before it use the contact path with a field's id. Nothing
 * is cached or caught here, so a failed request rejects the returned promise.
 */
import { inject, Service } from '@angular/core';
import type { CustomField } from '../../../business/contacts/custom-field';
import type { CustomFieldDto } from '../../../business/contacts/contact-dto';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { contactsApiPaths } from '../../contacts-api-paths';
import type { CustomFieldDeleteInfoDto, EditedCustomField } from './custom-fields-dto';
import type { CustomFieldDeleteInfo } from './custom-fields-map-service';
import { CustomFieldsMapService } from './custom-fields-map-service';

const { contact, customFields, customFieldsDeleteInfo, root } = contactsApiPaths;

/** A dashboard's custom fields, read and saved as one list. */
@Service()
export class CustomFieldsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(CustomFieldsMapService);

  async getCustomFields(phoneId: LocationId): Promise<CustomField[]> {
    return this.mapService.mapCustomFields(
      await this.authApiService.get<CustomFieldDto[]>([root, customFields], { phoneId }),
    );
  }

  /** Answers with the list as it is then. */
  async updateCustomFields(locationId: LocationId, list: readonly EditedCustomField[]): Promise<CustomField[]> {
    // The location travels inside the body together with the list, whereas the read sends it as a
    // query parameter.
    const body = this.mapService.mapCustomFieldDtos(locationId, list);
    return this.mapService.mapCustomFields(await this.authApiService.put<CustomFieldDto[]>([root, customFields], body));
  }

  /** Answers with the fields that are left. */
  async deleteCustomField(fieldId: number): Promise<CustomField[]> {
    // The remaining fields go through the same mapping as a read, so a caller can put them
    // straight in place of its old list.
    return this.mapService.mapCustomFields(
      await this.authApiService.delete<CustomFieldDto[]>([contact, customFields, fieldId]),
    );
  }

  async getDeleteCustomFieldInfo(fieldId: number): Promise<CustomFieldDeleteInfo> {
    return this.mapService.mapCustomFieldDeleteInfo(
      await this.authApiService.get<CustomFieldDeleteInfoDto>([contact, customFields, customFieldsDeleteInfo, fieldId]),
    );
  }
}
