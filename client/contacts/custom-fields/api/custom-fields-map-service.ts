/*
 * Stands between the custom field requests and the screens that use their answers. Incoming lists
 * are mapped by the shared lookup mapper, while outgoing ones are copied, sorted and wrapped here
 * with their location.
 */
import { inject, Service } from '@angular/core';
import { LookupMapService } from '../../../business/lookups/lookup-map-service';
import type { CustomField } from '../../../business/contacts/custom-field';
import type { CustomFieldDto } from '../../../business/contacts/contact-dto';
import type { Answered } from '../../../core/api/answered';
import type { CustomFieldDeleteInfoDto, CustomFieldsDto, EditedCustomField } from './custom-fields-dto';

export type CustomFieldDeleteInfo = CustomFieldDeleteInfoDto;

/** Turns the server's records of custom fields into the client's and back. */
@Service()
export class CustomFieldsMapService {
  private readonly lookupMapService = inject(LookupMapService);

  mapCustomFields(list: Answered<CustomFieldDto[]>): CustomField[] {
    return this.lookupMapService.mapCustomFields(list);
  }

  /**
   * Copies just these five properties, so anything else on the object stays out of the request. A
   * new field's id remains undefined, which JSON leaves out.
   */
  mapCustomFieldDto({ id, sortIndex, locationId, accountId, fieldName }: EditedCustomField): EditedCustomField {
    return { id, sortIndex, locationId, accountId, fieldName };
  }

  mapCustomFieldDtos(locationId: LocationId, list: readonly EditedCustomField[]): CustomFieldsDto {
    // Sorting in place is fine because map has already made a new array; the caller's list keeps
    // its order. Indexes 2, 0, 1 go out as 0, 1, 2.
    const customFields = list.map((field) => this.mapCustomFieldDto(field)).sort((a, b) => a.sortIndex - b.sortIndex);
    return { locationId, customFields };
  }

  mapCustomFieldDeleteInfo(r: Answered<CustomFieldDeleteInfoDto>): CustomFieldDeleteInfo {
    const { id, canBeDeleted, isUsedByAnyContact, templates } = r;
    // Templates may be absent from the answer; the empty list lets callers map over it without a
    // check.
    return { id, canBeDeleted, isUsedByAnyContact, templates: templates ?? [] };
  }
}
