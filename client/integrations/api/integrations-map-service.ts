/*
 * Turns raw integration records into definitions: a missing flag becomes false, missing locations
 * become an empty array, and the time goes through DateTimeService. The list is mapped record by
 * record with the method for a single one.
 */
import { inject, Service } from '@angular/core';
import { DateTimeService } from '../../core/time/date-time-service';
import type { IntegrationDefinition } from '../integration-records';
import type { IntegrationDto } from './integrations-dto';

/** Reads the records that all integrations share. */
@Service()
export class IntegrationsMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /** None for an account that has not connected the platform. */
  mapIntegration(dto: IntegrationDto | null | undefined): IntegrationDefinition | undefined {
    if (!dto) return undefined;
    const { platform, state, isEnabledForAllLocations, locations, lastUnauthorizedAccess } = dto;
    // Of each location only the id is kept. Without a time of refusal the key
    // lastUnauthorizedAccess is absent, not undefined.
    return {
      platform,
      state,
      isEnabledForAllLocations: Boolean(isEnabledForAllLocations),
      integrationLocations: (locations ?? []).map(({ locationId }) => ({ locationId })),
      ...(lastUnauthorizedAccess
        ? { lastUnauthorizedAccess: this.dateTimeService.convertFromDateTimeDTO(lastUnauthorizedAccess) }
        : {}),
    };
  }

  mapIntegrationDefinitions(dtos: readonly IntegrationDto[] | null | undefined): IntegrationDefinition[] {
    // flatMap removes the empty arrays, so two records and a null give two definitions.
    return (dtos ?? []).flatMap((dto) => this.mapIntegration(dto) ?? []);
  }
}
