/*
 * Describes the Constant Contact connection to the shared integration helpers and draws its
 * settings inside their common frame. The object from injectIntegration holds the current record,
 * and the template, the dashboard choice and the unsubscribe checkbox all work on that one object.
 * User actions pass through the dashboards helper, which is given the matching request of
 * ConstantContactApiService to run. The page keeps no copy of the settings itself.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { injectInstantDashboards } from '../pattern/instant-dashboards';
import { injectIntegration } from '../pattern/integration';
import { IntegrationDashboards } from '../pattern/integration-dashboards';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { ConstantContactApiService } from './constant-contact-api-service';

/** Brings the email lists of Constant Contact as groups. */
@Component({
  selector: 'vlm-constant-contact-page',
  imports: [FormsModule, IntegrationDashboards, IntegrationFrame, VlmCheckbox],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #connecting>
        <p>*Contacts must have entered a phone number based in the US or Canada.</p>
      </ng-template>
      <ng-template #settings>
        <div>
          <vlm-checkbox
            caption="Remove from group on unsubscribe"
            [ngModel]="!!integration.record()?.automaticallyArchiveUnsubscribed"
            (ngModelChange)="updateUnsubscribe($event)"
          />
          <p>
            You may choose to automatically remove recipients from a Group when they unsubscribe from the corresponding
            email list
          </p>
        </div>
        <vlm-integration-dashboards
          platform="CONSTANT CONTACT"
          [choice]="dashboards.choice()"
          (onAll)="dashboards.setAll($event)"
          (onToggle)="dashboards.toggle($event)"
        />
      </ng-template>
    </vlm-integration-frame>
  `,
  styles: `
    div p {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }
  `,
  providers: [ProviderWindow],
})
export class ConstantContactPageComponent {
  private readonly api = inject(ConstantContactApiService);
  /**
   * Reading, connecting and deleting are handed over as arrow functions, so a request starts only
   * when the helper calls one, not when the page is created.
   */
  protected readonly integration = injectIntegration({
    platform: 'constantContact',
    introduction:
      'This integration allows contacts within Constant Contact* to be synced with Velmora. Each email list will automatically create a corresponding Velmora Group, which is updated each night.',
    learnMore: '',
    loss: 'contacts will remain within Velmora, but no new contacts will be synced.',
    deletion: { postText: 'You may reconnect this integration at any time to begin syncing new messages again.' },
    completion: 'constant-contact-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Constant Contact integration status.',
    register: () => this.api.registerIntegration(),
    // A refused connection is recognised by its timestamp alone: null, undefined or an empty value
    // means that access still stands.
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.deleteIntegration(),
  });
  /**
   * This must stay below the integration field, because class fields are initialised from top to
   * bottom and the integration is passed here by value.
   */
  protected readonly dashboards = injectInstantDashboards(this.integration, {
    setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
    // Each call concerns one dashboard: an active one is added with a post, an inactive one is
    // removed with a delete on the same path.
    set: ({ locationId, isActive }) =>
      isActive ? this.api.addLocation(locationId) : this.api.deleteIntegrationLocation(locationId),
  });

  protected updateUnsubscribe(automaticallyArchiveUnsubscribed: boolean): void {
    // The first argument uses the record's own field name, the one from which the template's
    // checkbox takes its state; the second is the request that stores the same value.
    this.dashboards.change({ automaticallyArchiveUnsubscribed }, () =>
      this.api.automaticallyArchiveUnsubscribed(automaticallyArchiveUnsubscribed),
    );
  }
}
