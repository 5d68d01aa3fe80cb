import { Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import type { AccountDetails, Location, UserPermissions } from './permissions';

/** A dashboard as the server sends it; the rest of a `Location` is the client's own. */
export type LocationDto = Omit<
  Location,
  'arrivedMessagesCount' | 'isFavorite' | 'descriptionOrPhone' | 'descriptionAndPhone'
>;

/** The permissions as the server sends them. */
export type UserPermissionsDto = Omit<UserPermissions, 'phoneNumbers'> & { phoneNumbers: LocationDto[] };

@Service()
export class PermissionsMapService {
  mapPermissions(dto: Answered<UserPermissionsDto>): UserPermissions {
    return {
      ...dto,
      phoneNumbers: (dto.phoneNumbers ?? []).map((location) => this.mapLocation(location)),
      enabledFeatures: dto.enabledFeatures ?? [],
    };
  }

  mapLocation(dto: LocationDto): Location {
    const { description, formattedPhoneNumber } = dto;
    return {
      ...dto,
      arrivedMessagesCount: 0,
      isFavorite: false,
      descriptionOrPhone: description || formattedPhoneNumber,
      descriptionAndPhone: [description, formattedPhoneNumber].filter(Boolean).join(' '),
    };
  }

  mapAccountDetails({ companyName }: AccountDetails): AccountDetails {
    return { companyName };
  }
}
