/*
 * Sends the two escalation changes to the server: the map service builds each body, and one
 * private method posts it and turns the answer into a reply with a success flag.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { EscalationReply } from './escalation-dto';
import { EscalationMapService } from './escalation-map-service';

const root = 'locationsettings';

/** Switches the forwarding of unresolved messages on and off. */
@Service()
export class EscalationApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly escalationMapService = inject(EscalationMapService);

  enableEscalation(
    dashboardId: LocationId,
    phoneNumber: string,
    minutes: number,
    isAutoResolve?: boolean,
  ): Promise<EscalationReply> {
    const body = this.escalationMapService.mapToEnableEscalationDto(dashboardId, phoneNumber, minutes, isAutoResolve);
    return this.replyTo('SaveEscalationMessage', body);
  }

  disableEscalation(dashboardId: LocationId): Promise<EscalationReply> {
    return this.replyTo('DisableEscalation', this.escalationMapService.mapToDisableEscalationDto(dashboardId));
  }

  /** Without a word against it the change was made. */
  private async replyTo(action: string, body: object): Promise<EscalationReply> {
    // Spreading null adds nothing, so an empty answer gives WasSuccessful true; a reply with
    // WasSuccessful false overrides the default, as it is spread last. A rejected post still
    // rejects.
    return { WasSuccessful: true, ...(await this.authApiService.post<EscalationReply | null>([root, action], body)) };
  }
}
