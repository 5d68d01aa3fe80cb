/*
 * Connects the shared integration pattern with the requests for Microsoft Dynamics.
 * `injectIntegration` gets the callbacks that read, register, judge and delete the connection, and
 * the resulting `integration` holds the record that the rest works on. The dashboards build on
 * that same object, and the switch for conversations without contacts goes through them too, so
 * its change and its request are handed over together.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { ConnectForm } from '../pattern/connect-form';
import { injectInstantDashboards } from '../pattern/instant-dashboards';
import type { Integration } from '../pattern/integration';
import { injectIntegration } from '../pattern/integration';
import { IntegrationDashboards } from '../pattern/integration-dashboards';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { MicrosoftDynamicsApiService } from './microsoft-dynamics-api-service';
import type { MicrosoftDynamicsIntegration } from './microsoft-dynamics-dto';

/** Keeps contacts and conversations in Dynamics 365 too, once its organisation has the add-on. */
@Component({
  selector: 'vlm-microsoft-dynamics-page',
  imports: [ConnectForm, FormsModule, IntegrationDashboards, IntegrationFrame, VlmButton2, VlmCheckbox],
  templateUrl: './microsoft-dynamics-page.html',
  styleUrl: './microsoft-dynamics-page.scss',
  providers: [ProviderWindow],
})
export class MicrosoftDynamicsPageComponent {
  private readonly api = inject(MicrosoftDynamicsApiService);
  protected readonly marketplace = 'appsource.microsoft.com';

  protected readonly integration: Integration<MicrosoftDynamicsIntegration> = injectIntegration({
    platform: 'microsoftDynamics',
    provider: 'Microsoft Dynamics',
    loss: 'no new contacts or conversations will be synced.',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Microsoft Dynamics integration status.',
    // Picks `domain` out of the submitted entries by name, so the form's entry has to be called
    // exactly that.
    register: ({ domain }) => this.api.registerIntegration(domain),
    // A connection alone is not complete: until the add-on is reported, null and undefined count
    // as not installed.
    isComplete: ({ isSolutionInstalled }) => Boolean(isSolutionInstalled),
    // Any date that is set means refused; the date itself is not compared with anything.
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.deleteIntegration(),
  });
  /**
   * Needs `integration` to be initialised already, so it has to stay below it.
   */
  protected readonly dashboards = injectInstantDashboards(this.integration, {
    setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
    set: ({ locationId, isActive }) => this.api.setLocation(isActive, locationId),
  });

  /**
   * The same value is passed twice: as the changed part of the record, under the record's own
   * field name, and in the request that stores it.
   */
  protected updateSyncContacts(isCreateTaskForNewConversations: boolean): void {
    this.dashboards.change({ isCreateTaskForNewConversations }, () =>
      this.api.syncWithoutContacts(isCreateTaskForNewConversations),
    );
  }
}
