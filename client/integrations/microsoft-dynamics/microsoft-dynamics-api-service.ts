/*
 * Sends the requests that read, create, change and delete an account's connection with Microsoft
 * Dynamics. All addresses are built from one root, and the service keeps no state, so callers have
 * to bring their own record up to date after a write. Failures are not caught here and reach the
 * caller as rejected promises.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { MicrosoftDynamicsIntegration } from './microsoft-dynamics-dto';

const root = 'integrations/microsoftDynamics/integration';
const paths = {
  integration: root,
  location: `${root}/contact-sync-location`,
  all: `${root}/enable-contact-sync-for-all-locations`,
  withoutContacts: `${root}/conversation-sync-without-contacts`,
};

@Service()
export class MicrosoftDynamicsApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<MicrosoftDynamicsIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  /** Answers with the address at which the organisation asks. */
  registerIntegration(organizationDomain: string): Promise<string> {
    // The second argument stays undefined and the values travel in the third, as in the writes
    // below.
    return this.authApiService.postForText(paths.integration, undefined, { organizationDomain });
  }

  /**
   * The flag comes before the location here, while the page's callback receives both by name.
   */
  setLocation(isActive: boolean, locationId: LocationId): Promise<unknown> {
    return this.authApiService.put(paths.location, undefined, { isActive, locationId });
  }

  enableForAllLocations(activate: boolean): Promise<unknown> {
    return this.authApiService.post(paths.all, undefined, { activate });
  }

  syncWithoutContacts(activate: boolean): Promise<unknown> {
    return this.authApiService.post(paths.withoutContacts, undefined, { activate });
  }
}
