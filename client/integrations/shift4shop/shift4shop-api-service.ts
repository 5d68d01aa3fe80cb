/*
 * Reads and changes the Shift4Shop connection through AuthApiService, one request per method and
 * without keeping state. The dashboard and the message have separate endpoints, so a caller that
 * changes both sends two requests and decides their order.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { Shift4ShopIntegration } from './shift4shop-dto';

const root = 'integrations/Cart3D/integration';
const paths = {
  integration: root,
  integrationLocation: `${root}/location`,
  integrationMessage: `${root}/notification-message`,
};

@Service()
export class Shift4ShopApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<Shift4ShopIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  registerIntegration(siteUrl: string): Promise<string> {
    // Answers with plain text instead of a record; the shop's address goes as the third argument,
    // with no body.
    return this.authApiService.postForText(paths.integration, undefined, { siteUrl });
  }

  disconnect(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  /** Without a dashboard the texts stop. */
  setLocation(locationId?: LocationId | null): Promise<unknown> {
    return this.authApiService.put(paths.integrationLocation, undefined, { locationId });
  }

  setMessage(notificationMessage: string): Promise<unknown> {
    return this.authApiService.put(paths.integrationMessage, undefined, { notificationMessage });
  }
}
