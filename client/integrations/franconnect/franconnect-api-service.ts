/*
 * Builds the paths and arguments of the FranConnect requests and sends them through
 * AuthApiService. The connection, its franchises, its contact mapping and its webhooks have fixed
 * paths, while conversations and sales leads share one pair of methods that put the feature's name
 * in the path. No state is kept between calls, so callers decide when to read again.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { DashboardChange } from '../pattern/dashboard-choice';
import type { TextWebhookDto } from '../text/text-webhook-dto';
import type {
  FranconnectCredentials,
  FranconnectFranchise,
  FranconnectIntegration,
  FranconnectMappingChange,
  FranconnectSync,
} from './franconnect-dto';

const root = 'integrations/franconnect';
const paths = {
  integration: `${root}/integration`,
  franchises: `${root}/franchises`,
  contacts: `${root}/contacts`,
  webhooks: `${root}/webhooks`,
  // The union's values are path segments themselves: "sales-leads" gives
  // "integrations/franconnect/sales-leads/enable-for-all". Renaming one in the type changes the
  // address that is called.
  all: (sync: FranconnectSync) => `${root}/${sync}/enable-for-all`,
  locations: (sync: FranconnectSync) => `${root}/${sync}/locations`,
};

@Service()
export class FranconnectApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<FranconnectIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  registerIntegration(credentials: FranconnectCredentials): Promise<string> {
    return this.authApiService.postForText(paths.integration, credentials);
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  /**
   * A null answer becomes an empty list. The CRM setup depends on this, because it stops on a
   * falsy result, and an account with no franchises must still get its dialog.
   */
  async getFranchises(): Promise<FranconnectFranchise[]> {
    return (await this.authApiService.get<FranconnectFranchise[] | null>(paths.franchises)) ?? [];
  }

  setAll(sync: FranconnectSync, isEnabled: boolean): Promise<unknown> {
    // The flag goes in the third argument with no body, whereas setLocations sends its list of
    // changes as the body.
    return this.authApiService.put(paths.all(sync), undefined, { isEnabled });
  }

  setLocations(sync: FranconnectSync, changes: readonly DashboardChange[]): Promise<unknown> {
    return this.authApiService.post(paths.locations(sync), changes);
  }

  /** Answers with the changed connection. */
  setMapping(change: FranconnectMappingChange): Promise<FranconnectIntegration> {
    return this.authApiService.post(paths.contacts, change);
  }

  /**
   * Null becomes an empty list here too, so callers can search the result directly.
   */
  async getWebhooks(): Promise<TextWebhookDto[]> {
    return (await this.authApiService.get<TextWebhookDto[] | null>(paths.webhooks)) ?? [];
  }

  saveWebhook(webhook: TextWebhookDto): Promise<unknown> {
    return this.authApiService.post(paths.webhooks, webhook);
  }
}
