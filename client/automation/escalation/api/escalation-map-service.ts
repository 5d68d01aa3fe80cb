/*
 * Builds the request bodies for switching escalation on and off, without asking or storing
 * anything.
 */
import { Service } from '@angular/core';
import type { DisableEscalationDto, EnableEscalationDto } from './escalation-dto';

@Service()
export class EscalationMapService {
  mapToEnableEscalationDto(
    id: LocationId,
    phoneNumber: string,
    minutes: number,
    isAutoResolve?: boolean,
  ): EnableEscalationDto {
    // A flag left out is sent as false, so the body carries a plain boolean.
    return {
      Id: id,
      EscalationPhoneNumber: phoneNumber,
      MinutesUntilEscalation: minutes,
      IsAutoResolveEscalatedMessages: Boolean(isAutoResolve),
    };
  }

  mapToDisableEscalationDto(id: LocationId): DisableEscalationDto {
    return { Id: id };
  }
}
