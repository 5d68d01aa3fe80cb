/*
 * Fills the integration frame with two templates: one gives the CRM key and a sample email, the
 * other opens the text for new leads. The record comes from injectIntegration, whose callbacks
 * read, register and delete through AngiApiService. The page wraps that result so that a
 * disconnect is followed by a new load, and both the frame and the feature settings get the
 * wrapped object. The dialog for the text reads and saves through the same service.
 */
import { Component, computed, inject } from '@angular/core';
import { deployment } from '../../core/config/deployment';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { injectFeatureSettings } from '../pattern/feature-settings';
import type { Integration } from '../pattern/integration';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { CopiedText } from '../text/copied-text';
import { NotificationDialogComponent } from '../text/notification-dialog';
import { AngiApiService } from './angi-api-service';
import type { AngiIntegration } from './angi-dto';

const fields = [
  { text: 'Lead’s First Name', value: '[FIRST NAME]' },
  { text: 'Lead’s Full Name', value: '[FULL NAME]' },
  { text: 'Company Name', value: '[COMPANY NAME]' },
];

/** Texts the leads that Angi passes on. Angi itself is asked by email. */
@Component({
  selector: 'vlm-angi-page',
  imports: [CopiedText, IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #connecting>
        <p>This integration allows Angi lead notification messages to be automatically sent to leads via SMS.</p>
        <p>
          To set up the Angi integration, email your CRM Key (below) to
          <a href="mailto:{{ address }}">{{ address }}</a>. Angi will send a confirmation email when your setup is
          complete.
        </p>
        @if (integration.record(); as record) {
          <div>
            <b>CRM Key</b>
            <vlm-copied-text [text]="record.crmKey" />
          </div>
          <p>Here’s a sample message to get you started:</p>
          <blockquote>
            <b>Subject:</b> Velmora CRM Key<br />
            <b>Body:</b> Hello! I’m a Velmora customer that would like to set up the Angi integration. My CRM Key is
            {{ record.crmKey }}.<br />
            Thanks,<br />
            {{ sender() }}
            <span class="vlm-numbers">{{ permissionsService.currentLocation?.formattedPhoneNumber }}</span>
          </blockquote>
        }
      </ng-template>
      <ng-template #settings>
        <vlm-integration-features>
          <vlm-integration-feature [isSet]="!!integration.record()?.locationId" (onOpen)="setup()"
            >Lead Notifications</vlm-integration-feature
          >
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  styles: `
    div {
      width: 100%;
    }

    blockquote {
      margin: 0;
      padding: var(--space-3) var(--space-4);
      border-inline-start: 3px solid var(--line-strong);
      overflow-wrap: anywhere;
    }
  `,
  providers: [ProviderWindow],
})
export class AngiPageComponent {
  private readonly api = inject(AngiApiService);
  private readonly dialogService = inject(DialogService);
  protected readonly permissionsService = inject(PermissionsService);
  protected readonly address = deployment.angiMail;

  private readonly registration = injectIntegration<AngiIntegration>({
    platform: 'angi',
    loss: 'no new lead notification messages will be sent.',
    // An account without a registration reads as null and is registered on the spot, so the first
    // load already brings the key to show. When the read itself fails, the error passes on and
    // nothing is registered.
    read: async () => (await this.api.getIntegration()) ?? this.api.registerIntegration(),
    loadFailure: 'There was error loading Angi integration status.',
    // A record exists from the first load on, so its presence says nothing about the setup. A
    // missing or null firstLeadSent counts as false.
    isComplete: ({ firstLeadSent }) => Boolean(firstLeadSent),
    // The record has no field that tells of a refusal, unlike the one for Clio.
    isRefused: () => false,
    delete: () => this.api.disconnect(),
  });
  /**
   * Only disconnect is replaced. The spread copies own properties only, so what injectIntegration
   * returns must carry its members itself and not on a prototype.
   */
  protected readonly integration: Integration<AngiIntegration> = {
    ...this.registration,
    /** The next load registers the account anew. */
    disconnect: async () => {
      // The deletion has to be over first, or the load could still find the old registration and
      // would not make a new one. If it rejects, the load is not reached.
      await this.registration.disconnect();
      await this.registration.load();
    },
  };
  /**
   * Stands below integration because fields are initialised from top to bottom.
   */
  private readonly features = injectFeatureSettings(this.integration);

  protected readonly sender = computed(() => {
    // Missing permissions or names become empty texts, which keeps the word "undefined" out of the
    // sample email. Ann, Lee and Acme give "Ann Lee at Acme".
    const { firstName = '', lastName = '', companyName = '' } = this.permissionsService.permissions ?? {};
    return `${firstName} ${lastName} at ${companyName}`;
  });

  protected async setup(): Promise<void> {
    // The parameters from editText are spread last, so they would win over an entry of the same
    // name above them.
    await this.dialogService.ask(
      NotificationDialogComponent,
      {
        title: 'Lead Notifications',
        placeholder: 'Compose your Lead Notification message',
        fields,
        failure: 'There was error update notifications',
        ...this.features.editText(this.integration.record(), {
          name: 'Lead Notifications',
          loss: 'New leads will no longer be texted.',
          unlinkWords: { failure: 'There was error unlink notifications.' },
          sender: 'locationId',
          // Does not register, unlike the load of the page, so null stays null here.
          read: () => this.api.getIntegration(),
          // The dialog calls the text message, so it is renamed here, while locationId keeps the
          // name that sender refers to.
          textOf: ({ locationId, leadCreatedTextMessage: message }) => ({ locationId, message }),
          // The service takes the message first and the location second.
          save: ({ locationId, message }) => this.api.updateIntegration(message, locationId),
          // An update without values and not a delete, so it does not go the way of disconnect,
          // which gives up the registration.
          clear: () => this.api.updateIntegration(),
        }),
      },
      { size: 'l' },
    );
  }
}
