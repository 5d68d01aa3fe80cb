/*
 * Turns each setting of the SharpSpring connection into one request to AuthApiService and hands
 * back its promise, so a failed request reaches the caller as a rejection. Nothing is cached here.
 * Apart from registering, the writes are typed as answering something unknown, so a caller has to
 * read again to see the stored state.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { DashboardChange } from '../pattern/dashboard-choice';
import type { TextWebhookDto } from '../text/text-webhook-dto';
import type { SharpSpringCredentials, SharpSpringIntegration } from './sharp-spring-dto';

const root = 'integrations/sharpspring';
const paths = {
  integration: `${root}/integration`,
  locations: `${root}/integration/locations`,
  all: `${root}/integration/enable-for-all`,
  unsubscribed: `${root}/integration/archive-unsubscribed`,
  webhooks: `${root}/webhooks`,
};

@Service()
export class SharpSpringApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<SharpSpringIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  /** Answers with the new connection. */
  registerIntegration(credentials: SharpSpringCredentials): Promise<SharpSpringIntegration> {
    return this.authApiService.post(paths.integration, credentials);
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  enableForAll(isEnabled: boolean): Promise<unknown> {
    // The flag travels as the third argument; the second, where other calls here put their body,
    // stays undefined.
    return this.authApiService.put(paths.all, undefined, { isEnabled });
  }

  setLocations(changes: readonly DashboardChange[]): Promise<unknown> {
    return this.authApiService.post(paths.locations, changes);
  }

  archiveUnsubscribed(isEnabled: boolean): Promise<unknown> {
    return this.authApiService.put(paths.unsubscribed, undefined, { isEnabled });
  }

  async getWebhooks(): Promise<TextWebhookDto[]> {
    // Null from the server becomes an empty list, so callers can search it at once; a rejected
    // request still rejects.
    return (await this.authApiService.get<TextWebhookDto[] | null>(paths.webhooks)) ?? [];
  }

  /** One without an id is new. */
  saveWebhook(webhook: TextWebhookDto): Promise<unknown> {
    return this.authApiService.post(paths.webhooks, webhook);
  }
}
