/*
 * Turns each operation on the Constant Contact connection into one request through AuthApiService
 * and hands the promise straight back, so nothing here catches a failure or keeps a result. The
 * connection is read, created and deleted at one path, told apart only by the request method, and
 * a single dashboard is added or removed at a second path in the same way.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ConstantContactIntegration } from './constant-contact-dto';

const root = 'integrations/constantcontact';
const paths = {
  integration: `${root}/integration`,
  integrationLocation: `${root}/integrationLocation`,
  enableForAllLocations: `${root}/enableForAllLocations`,
  automaticallyArchiveUnsubscribed: `${root}/automaticallyArchiveUnsubscribed`,
};

@Service()
export class ConstantContactApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<ConstantContactIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  registerIntegration(): Promise<string> {
    return this.authApiService.postForText(paths.integration);
  }

  /**
   * The body stays undefined and the id goes in the third argument; both on/off settings below
   * pass their flag in that position too.
   */
  addLocation(locationId: LocationId): Promise<unknown> {
    return this.authApiService.post(paths.integrationLocation, undefined, { locationId });
  }

  deleteIntegrationLocation(locationId: LocationId): Promise<unknown> {
    return this.authApiService.delete(paths.integrationLocation, { locationId });
  }

  enableForAllLocations(activate: boolean): Promise<unknown> {
    return this.authApiService.post(paths.enableForAllLocations, undefined, { activate });
  }

  automaticallyArchiveUnsubscribed(automaticallyArchiveUnsubscribed: boolean): Promise<unknown> {
    return this.authApiService.post(paths.automaticallyArchiveUnsubscribed, undefined, {
      automaticallyArchiveUnsubscribed,
    });
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }
}
