/*
 * Shows the state of the Mailchimp connection, with a form that asks for a web address before
 * connecting. Once connected, it offers the choice of syncing dashboards and one row for each
 * email list. The shared integration object holds the record with the triggers joined to it, and
 * the template and flags read from there. Opening a row starts the shared text editing, which is
 * told here how to read, find and save a trigger.
 */
import { Component, computed, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { ConnectForm } from '../pattern/connect-form';
import { choiceOf, hasDashboards, oneByOne } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { MailchimpApiService } from './mailchimp-api-service';
import type { MailchimpIntegration, MailchimpTriggerDto } from './mailchimp-dto';
import { MailchimpTriggerDialogComponent } from './mailchimp-trigger-dialog';

/**
 * The triggers come from a request of their own. Until they are there, the template's loop simply
 * has no rows.
 */
type MailchimpWithTriggers = MailchimpIntegration & { triggers?: MailchimpTriggerDto[] };

/** Brings the email lists of Mailchimp as groups, and texts whoever joins one. */
@Component({
  selector: 'vlm-mailchimp-page',
  imports: [ConnectForm, IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame hasEntries [integration]="integration">
      <ng-template #connecting>
        <vlm-connect-form
          [entries]="[{ name: 'url', label: 'Web address of your business' }]"
          [isConnecting]="integration.isConnecting()"
          (onConnect)="integration.connect($event)"
          >Connect to Mailchimp</vlm-connect-form
        >
      </ng-template>
      <ng-template #settings>
        <vlm-integration-features name="Contact Sync">
          <vlm-integration-feature [isSet]="contactSyncEnabled()" (onOpen)="setupContactSync()"
            >Mailchimp contacts</vlm-integration-feature
          >
        </vlm-integration-features>
        <vlm-integration-features name="New Subscriber Notifications" [heads]="['SMS ENABLED', 'NAME']">
          @for (trigger of integration.record()?.triggers; track trigger.mailChimpListId) {
            <vlm-integration-feature [isSet]="!!trigger.locationId" (onOpen)="setupAutomation(trigger)">{{
              trigger.name
            }}</vlm-integration-feature>
          }
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class MailchimpPageComponent {
  private readonly api = inject(MailchimpApiService);
  private readonly dialogService = inject(DialogService);

  /**
   * Has no steps text, unlike Help Scout and HubSpot: the connecting template supplies a form
   * instead.
   */
  protected readonly integration = injectIntegration<MailchimpWithTriggers>({
    platform: 'mailChimp',
    introduction:
      'This integration allows contacts within Mailchimp to be synced with Velmora in real time. Each email list will automatically create a corresponding Velmora Group. Users can also set up auto-responses to be triggered when a contact joins an email list.',
    loss: 'contacts will remain within Velmora, but no new contacts will be synced or texted.',
    completion: 'mailchimp-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading mailchimp integration status.',
    list: {
      field: 'triggers',
      read: () => this.api.getTriggers(),
      failure: 'There was error loading mailchimp integration groups.',
    },
    // Gets the values of the connect form by the names of its entries, so "url" here has to match
    // the entry's name in the template.
    register: ({ url }) => this.api.registerIntegration(url),
    // Null or a missing date gives false, so only a recorded refusal counts.
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.disconnect(),
  });
  /**
   * Takes the integration as an argument and so has to be initialised after it.
   */
  private readonly features = injectFeatureSettings(this.integration);
  /**
   * Follows the record by itself: after a new load the flag is worked out again, and no method has
   * to set it.
   */
  protected readonly contactSyncEnabled = computed(() => hasDashboards(choiceOf(this.integration.record())));

  protected setupContactSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'Mailchimp: Contact Sync',
        choiceOf,
        name: 'Contact Sync',
        loss: 'New subscribers will no longer be added to your contacts.',
      },
      {
        // Switches all dashboards with a single call, apart from the changes to single ones below.
        setAll: (isForAll) => this.api.setEnableForAllLocation(isForAll),
        set: oneByOne((id, isActive) => this.api.setLocation(isActive, id)),
      },
    );
  }

  /**
   * Takes only the list's id and name from the clicked row; the trigger itself is looked up by id,
   * so an outdated row isn't what gets edited. The name is outside text and is escaped before it
   * goes into the warning, so that a list called "A <b>" appears as written. The dialog's answer
   * isn't used, as saving runs through the functions passed in.
   */
  protected async setupAutomation({ mailChimpListId, name }: MailchimpTriggerDto): Promise<void> {
    await this.dialogService.ask(
      MailchimpTriggerDialogComponent,
      this.features.editText(this.integration.record()?.triggers, {
        name: 'this notification',
        loss: `Whoever joins "${escapeMarkup(name)}" will no longer be texted.`,
        sender: 'locationId',
        // Asks the server anew, in contrast to the triggers from the record that are passed in
        // above.
        read: () => this.api.getTriggers(),
        // Finds the trigger by its list id in whichever list it is given, and gives undefined if
        // the email list is gone. Names wouldn't do, since two lists can share one.
        textOf: (triggers) => triggers.find((each) => each.mailChimpListId === mailChimpListId),
        // Writes this one trigger only; those of the other email lists aren't part of the request.
        save: (trigger) => this.api.updateTrigger(trigger),
      }),
      { size: 'l' },
    );
  }
}
