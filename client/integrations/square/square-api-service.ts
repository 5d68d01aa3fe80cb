/*
 * Reads and changes the Square connection through AuthApiService, keeping no state. Group sync is
 * switched per dashboard, or off for all of them at once, while invoice texts are stored per
 * Square location.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { SquareIntegration, SquareIntegrationLocation } from './square-dto';

const paths = {
  integration: 'integrations/square/integration',
  loyalty: 'integrations/square/loyalty',
  location: 'integrations/square/location',
};

@Service()
export class SquareApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<SquareIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  registerIntegration(): Promise<string> {
    return this.authApiService.postForText(paths.integration);
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  setCustomerLoyaltyLocation(locationId: LocationId, isActive: boolean): Promise<unknown> {
    // The dashboard is part of the path and the flag is the third argument, so one call switches
    // one dashboard.
    return this.authApiService.post(`${paths.loyalty}/${locationId}`, undefined, { isActive });
  }

  disableContactSync(): Promise<unknown> {
    return this.authApiService.post(`${paths.loyalty}/disableAll`);
  }

  putIntegration({ locationId, squareLocationId, invoiceMessage }: SquareIntegrationLocation): Promise<unknown> {
    // Builds the body from three named fields, so other properties of the object passed in aren't
    // sent.
    return this.authApiService.put(paths.location, { locationId, squareLocationId, invoiceMessage });
  }
}
