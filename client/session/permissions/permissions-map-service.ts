import { Service, signal } from '@angular/core';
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
    // These change while screens show the record, so they have to be heard of.
    const arrivedMessagesCount = signal(0);
    const isFavorite = signal(false);
    const authViaEnabled = signal(dto.authViaEnabled);
    return {
      ...dto,
      get arrivedMessagesCount() {
        return arrivedMessagesCount();
      },
      set arrivedMessagesCount(count) {
        arrivedMessagesCount.set(count);
      },
      get isFavorite() {
        return isFavorite();
      },
      set isFavorite(value) {
        isFavorite.set(value);
      },
      get authViaEnabled() {
        return authViaEnabled();
      },
      set authViaEnabled(isEnabled) {
        authViaEnabled.set(isEnabled);
      },
      descriptionOrPhone: description || formattedPhoneNumber,
      descriptionAndPhone: [description, formattedPhoneNumber].filter(Boolean).join(' '),
    };
  }

  mapAccountDetails({ companyName }: AccountDetails): AccountDetails {
    return { companyName };
  }
}
