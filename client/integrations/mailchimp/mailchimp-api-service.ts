/*
 * Wraps the server's Mailchimp endpoints, all under one root: the connection, the dashboards that
 * sync and the triggers, which are email lists with their texts. It holds no state and leaves
 * failures to its callers.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { MailchimpIntegration, MailchimpTriggerDto } from './mailchimp-dto';

const root = 'integrations/mailchimp/integration';
const paths = {
  integration: root,
  triggers: `${root}/triggers`,
  location: `${root}/location`,
  all: `${root}/enable-for-all-locations`,
};

@Service()
export class MailchimpApiService {
  private readonly authApiService = inject(AuthApiService);

  /**
   * Null means that there is no connection; it is handed on as it is.
   */
  getIntegration(): Promise<MailchimpIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  async getTriggers(): Promise<MailchimpTriggerDto[]> {
    // A null answer becomes an empty list, so callers can search it without a check.
    return (await this.authApiService.get<MailchimpTriggerDto[] | null>(paths.triggers)) ?? [];
  }

  registerIntegration(url: string): Promise<string> {
    return this.authApiService.postForText(paths.integration, undefined, { url });
  }

  disconnect(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  /**
   * The flag comes before the id, the other way round than in HubSpot's service. Callers that pass
   * on (id, flag) pairs have to swap them.
   */
  setLocation(isActive: boolean, locationId: LocationId): Promise<unknown> {
    return this.authApiService.put(paths.location, undefined, { isActive, locationId });
  }

  setEnableForAllLocation(activate: boolean): Promise<unknown> {
    return this.authApiService.post(paths.all, undefined, { activate });
  }

  /**
   * Sends one whole trigger as the body, so the caller has to fill in the fields that it didn't
   * change too.
   */
  updateTrigger(trigger: MailchimpTriggerDto): Promise<unknown> {
    return this.authApiService.post(paths.triggers, trigger);
  }
}
