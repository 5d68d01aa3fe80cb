/*
 * Sends the Help Scout requests through AuthApiService and returns their promises without keeping
 * anything. Contacts are synced by dashboard, with one more request that switches all dashboards
 * at once, while conversations are set through changes to mailboxes. The two lists of changes go
 * as request bodies to separate paths.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { DashboardChange } from '../pattern/dashboard-choice';
import type { HelpScoutIntegration, HelpScoutMailbox, MailboxChange } from './help-scout-dto';

const paths = {
  integration: 'integrations/helpScout/integration',
  mailboxes: 'integrations/helpScout/mailboxes',
  contacts: 'integrations/helpScout/integration/contact-sync-locations',
  conversations: 'integrations/helpScout/integration/conversation-sync-locations',
  // The service spells this one in lower case.
  all: 'integrations/helpscout/integration/enable-contact-sync-for-all-locations',
};

@Service()
export class HelpScoutApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<HelpScoutIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  /**
   * A null answer becomes an empty list, so callers can loop over it directly; getIntegration
   * passes its null on, as it stands for having no connection.
   */
  async getMailboxes(): Promise<HelpScoutMailbox[]> {
    return (await this.authApiService.get<HelpScoutMailbox[] | null>(paths.mailboxes)) ?? [];
  }

  registerIntegration(): Promise<string> {
    return this.authApiService.postForText(paths.integration);
  }

  disconnect(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  setLocations(changes: readonly DashboardChange[]): Promise<unknown> {
    return this.authApiService.post(paths.contacts, changes);
  }

  setConversations(changes: readonly MailboxChange[]): Promise<unknown> {
    return this.authApiService.post(paths.conversations, changes);
  }

  /**
   * The flag travels in the third argument with an undefined body, unlike the two methods above,
   * which post a list.
   */
  setEnableForAllLocation(activate: boolean): Promise<unknown> {
    return this.authApiService.post(paths.all, undefined, { activate });
  }
}
