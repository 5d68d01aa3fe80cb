/*
 * Reads, registers, changes and deletes the account's Angi integration, with one HTTP verb for
 * each on the same path.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { AngiIntegration } from './angi-dto';

const path = 'integrations/angi/integration';

@Service()
export class AngiApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<AngiIntegration | null> {
    return this.authApiService.get(path);
  }

  registerIntegration(): Promise<AngiIntegration> {
    return this.authApiService.post(path);
  }

  /** Without both the texts stop. */
  updateIntegration(leadCreatedMessage?: string | null, locationId?: LocationId | null): Promise<AngiIntegration> {
    // The second argument stays undefined and the values go into the third. The Angi page clears
    // its texts by calling this without arguments.
    return this.authApiService.put(path, undefined, { leadCreatedMessage, locationId });
  }

  disconnect(): Promise<unknown> {
    return this.authApiService.delete(path);
  }
}
