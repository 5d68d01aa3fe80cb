/*
 * Connects the account with Zoho CRM and sets up contact sync, calendar notifications and workflow
 * actions. One integration record drives the page: the template reads from it which features are
 * set, and the setup methods pass it to shared helpers, together with callbacks that read and save
 * through the API service. Contact sync is a choice of dashboards, whereas the other two edit a
 * text in a dialog. After the workflow dialog the record is loaded again.
 */
import { Component, computed, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { choiceOf, hasDashboards, oneByOne } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { AppointmentDialogComponent } from '../text/appointment-dialog';
import { appointmentTextsOf } from '../text/appointment-texts';
import { ZohoApiService } from './zoho-api-service';
import type { ZohoWorkflowKey } from './zoho-dto';
import { ZohoWorkflowKeyDialogComponent } from './zoho-workflow-key-dialog';

/**
 * Handed to the appointment dialog along with the shorter list below. That list is picked by
 * `text`, so First Name, Last Name, Full Name and Title are in it, while times, description and
 * venue are not.
 */
const fields = [
  { text: 'First Name', value: '[CUSTOMER FIRST NAME]' },
  { text: 'Last Name', value: '[CUSTOMER LAST NAME]' },
  { text: 'Full Name', value: '[CUSTOMER FULL NAME]' },
  { text: 'Start Time', value: '[START TIME]' },
  { text: 'Description', value: '[DESCRIPTION]' },
  { text: 'Title', value: '[TITLE]' },
  { text: 'End Time', value: '[END TIME]' },
  { text: 'Venue', value: '[VENUE]' },
];
/** Of an appointment that no longer takes place, Zoho tells no more than these. */
const fieldsOfCancelled = fields.filter(({ text }) => /Name|Title/.test(text));

/** Syncs contacts with Zoho CRM, texts about its appointments, and lets its workflows text. */
@Component({
  selector: 'vlm-zoho-page',
  imports: [IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #settings>
        <vlm-integration-features name="Contact Sync">
          <vlm-integration-feature [isSet]="isTextSyncEnabed()" (onOpen)="setupTextSync()"
            >Sync Zoho contacts</vlm-integration-feature
          >
        </vlm-integration-features>
        <vlm-integration-features name="Calendar Notifications">
          <vlm-integration-feature [isSet]="!!integration.record()?.calendarLocationId" (onOpen)="setupCalendar()"
            >Send calendar notifications via SMS</vlm-integration-feature
          >
        </vlm-integration-features>
        <vlm-integration-features name="Workflow Actions">
          @for (key of keys(); track key.primaryKey) {
            <vlm-integration-feature [isSet]="!!key.locationId" (onOpen)="setupWorkflowAction(key)">{{
              key.name || '(No name)'
            }}</vlm-integration-feature>
          }
          <vlm-integration-feature (onOpen)="setupWorkflowAction()">NEW AUTOMATION</vlm-integration-feature>
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class ZohoPageComponent {
  private readonly api = inject(ZohoApiService);
  private readonly dialogService = inject(DialogService);

  /**
   * Has to stand above `features`, which receives it while the fields are being initialized.
   */
  protected readonly integration = injectIntegration({
    platform: 'zoho',
    provider: 'Zoho',
    introduction: 'This integration includes Contact Sync, Calendar Notifications, and Workflow Actions.',
    learnMore: 'Learn more here.',
    loss: 'contacts stay where they are, but none will be synced and no texts will be sent.',
    completion: 'zoho-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading zoho integration status.',
    register: () => this.api.registerIntegration(),
    // Null, undefined and an empty text mean that the access still holds; any other text counts as
    // refused.
    isRefused: ({ lastUnauthorizedAccess }) => Boolean(lastUnauthorizedAccess),
    delete: () => this.api.deleteIntegration(),
  });
  private readonly features = injectFeatureSettings(this.integration);
  /** Without those that were never set up, since something has failed right after they had got their keys. */
  protected readonly keys = computed(() =>
    (this.integration.record()?.keys ?? []).filter(({ name, locationId }) => name || locationId),
  );
  /**
   * Goes by the same choiceOf that setupTextSync passes on, so the mark on the page and the choice
   * in the dialog come from one reading of the record.
   */
  protected readonly isTextSyncEnabed = computed(() => hasDashboards(choiceOf(this.integration.record())));

  protected setupTextSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'Zoho: Conversation Sync',
        choiceOf,
        name: 'Contact Sync',
        loss: 'Contacts will no longer be synced with Zoho.',
      },
      {
        // Both writers use the same address: this one sends the switch for all dashboards, the
        // next one a single dashboard and whether it is active.
        setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
        set: oneByOne((id, isActive) => this.api.updateLocation(id, isActive)),
      },
    );
  }

  /**
   * The dialog's data are the words and fields given here plus whatever editText adds. That is
   * spread last, so it would win over an entry of the same name.
   */
  protected async setupCalendar(): Promise<void> {
    await this.dialogService.ask(
      AppointmentDialogComponent,
      {
        title: 'Zoho CRM: Calendar Notifications',
        fields,
        fieldsOfCancelled,
        failure: 'There was error update notifications settings',
        ...this.features.editText(this.integration.record(), {
          name: 'Calendar Notifications',
          loss: 'Nobody will be texted about appointments any more.',
          sender: 'calendarLocationId',
          // Asks the server instead of reusing the page's record, which may be older by then.
          read: () => this.api.getIntegration(),
          textOf: appointmentTextsOf,
          // The request takes the whole connection, so the edited texts are laid over the record.
          // They come last, or the stored texts would overwrite them.
          save: (texts, record) => this.api.updateCalendar({ ...record, ...texts }),
        }),
      },
      { size: 'l' },
    );
  }

  /**
   * Edits the given action, or a new one when called without a key. The server creates a new one
   * only once `read` is called, not when the dialog is opened.
   */
  protected async setupWorkflowAction(key?: ZohoWorkflowKey): Promise<void> {
    await this.dialogService.ask(
      ZohoWorkflowKeyDialogComponent,
      this.features.editText(this.integration.record(), {
        name: 'this workflow action',
        loss: 'Workflows in Zoho that use its keys will no longer text.',
        sender: 'locationId',
        // Has to run before textOf can find a new action, because it fills in the `key` that
        // textOf compares with. The first call creates the action and remembers it; a second call
        // finds `key` set and only reads.
        read: async () => {
          // Kept, so that another try does not create a second one.
          key ??= await this.api.createWorkflowKey();
          // The action is taken from the whole connection; of the one just created, only its
          // secondary key is used to find it there.
          return this.api.getIntegration();
        },
        // The primary key may have been replaced.
        textOf: ({ keys }) => keys?.find(({ secondaryKey }) => secondaryKey === key?.secondaryKey),
        // Sends the whole action, not just the changed fields.
        save: (changed) => this.api.updateWorkflowKey(changed),
      }),
      { size: 'l' },
    );
    // Also after Cancel: the keys may have been replaced.
    await this.integration.load();
  }
}
