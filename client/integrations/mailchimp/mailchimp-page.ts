import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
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

type MailchimpWithTriggers = MailchimpIntegration & { triggers?: MailchimpTriggerDto[] };

/** Brings the email lists of Mailchimp as groups, and texts whoever joins one. */
@Component({
  selector: 'vlm-mailchimp-page',
  imports: [
    FormsModule,
    IntegrationFeature,
    IntegrationFeatures,
    IntegrationFrame,
    VlmButton2,
    VlmErrorsSlot,
    VlmMdInput,
  ],
  template: `
    <vlm-integration-frame hasEntries [integration]="integration">
      <ng-template #connecting>
        <vlm-md-input
          label="Web address of your business"
          required
          smaxlength="500"
          [supressErrors]="!isSubmitted()"
          [(ngModel)]="url"
          (keydown.enter)="connect()"
        >
          <ng-template vlmErrorsSlot>Required field</ng-template>
        </vlm-md-input>
        <vlm-button2
          class="vlm-solid"
          [disabled]="isSubmitted() && !url()"
          [loading]="integration.isConnecting()"
          (onClick)="connect()"
          >Connect to Mailchimp</vlm-button2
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
  styles: `
    vlm-md-input {
      width: 100%;
      max-width: 440px;
    }
  `,
  providers: [ProviderWindow],
})
export class MailchimpPageComponent {
  private readonly api = inject(MailchimpApiService);
  private readonly dialogService = inject(DialogService);
  protected readonly url = signal('');
  protected readonly isSubmitted = signal(false);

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
    register: () => this.api.registerIntegration(this.url()),
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.disconnect(),
  });
  private readonly features = injectFeatureSettings(this.integration);
  protected readonly contactSyncEnabled = computed(() => hasDashboards(choiceOf(this.integration.record())));

  protected async connect(): Promise<void> {
    this.isSubmitted.set(true);
    if (this.url()) await this.integration.connect();
  }

  protected setupContactSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'Mailchimp: Contact Sync',
        choiceOf,
        name: 'Contact Sync',
        loss: 'New subscribers will no longer be added to your contacts.',
      },
      {
        setAll: (isForAll) => this.api.setEnableForAllLocation(isForAll),
        set: oneByOne((id, isActive) => this.api.setLocation(isActive, id)),
      },
    );
  }

  protected async setupAutomation({ mailChimpListId, name }: MailchimpTriggerDto): Promise<void> {
    await this.dialogService.ask(
      MailchimpTriggerDialogComponent,
      this.features.editText(this.integration.record()?.triggers, {
        name: 'this notification',
        loss: `Whoever joins "${escapeMarkup(name)}" will no longer be texted.`,
        sender: 'locationId',
        read: () => this.api.getTriggers(),
        textOf: (triggers) => triggers.find((each) => each.mailChimpListId === mailChimpListId),
        save: (trigger) => this.api.updateTrigger(trigger),
      }),
      { size: 'l' },
    );
  }
}
