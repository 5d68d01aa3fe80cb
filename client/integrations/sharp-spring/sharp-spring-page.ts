/*
 * Connects an account with SharpSpring and edits what the connection does: contact sync, archiving
 * and texts for workflows. Everything hangs on one shared record in integration, which is filled
 * from two requests, one for the connection and one for its webhooks. The feature helper is built
 * on that same object, and the dialogs start from its record and save through the API service.
 */
import { Component, computed, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { attempt } from '../../kit/requests/attempt';
import { ConnectForm } from '../pattern/connect-form';
import { choiceOf, hasDashboards } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { TextWebhookDialogComponent } from '../text/text-webhook-dialog';
import type { TextWebhookDto } from '../text/text-webhook-dto';
import { SharpSpringApiService } from './sharp-spring-api-service';
import type { SharpSpringIntegration } from './sharp-spring-dto';

const fields = [
  { text: 'Lead First Name', value: '[LEAD FIRST NAME]' },
  { text: 'Lead Last Name', value: '[LEAD LAST NAME]' },
  { text: 'Lead Company', value: '[LEAD COMPANY]' },
];

/**
 * Webhooks come from their own endpoint and are joined to the record under webHooks; the list
 * field given to injectIntegration has to bear this same name.
 */
type SharpSpringWithWebhooks = SharpSpringIntegration & { webHooks?: TextWebhookDto[] };

/** Brings the email lists of SharpSpring as groups, and lets its workflows text. */
@Component({
  selector: 'vlm-sharp-spring-page',
  imports: [ConnectForm, FormsModule, IntegrationFeature, IntegrationFeatures, IntegrationFrame, VlmCheckbox],
  templateUrl: './sharp-spring-page.html',
  styles: `
    div p {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }
  `,
  providers: [ProviderWindow],
})
export class SharpSpringPageComponent {
  private readonly api = inject(SharpSpringApiService);
  private readonly dialogService = inject(DialogService);

  protected readonly integration = injectIntegration<SharpSpringWithWebhooks>({
    platform: 'sharpspring',
    learnMore: '',
    loss: 'contacts will remain within Velmora, but no new contacts will be synced, and its workflows will not text.',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Sharp Spring integration status.',
    list: {
      field: 'webHooks',
      read: () => this.api.getWebhooks(),
      failure: 'There was error loading Sharp Spring webhooks.',
    },
    // Any non-empty date counts as refused; null, undefined and a missing field don't.
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.deleteIntegration(),
  });
  /**
   * Has to stand below integration, since field initializers run in order and this one reads it.
   */
  private readonly features = injectFeatureSettings(this.integration);
  protected readonly contactSyncEnabled = computed(() => hasDashboards(choiceOf(this.integration.record())));

  protected readonly registering = attempt();

  protected async connect({ sharpSpringAccountId, sharpSpringSecretKey }: Record<string, string>): Promise<void> {
    // The form's values arrive keyed by entry name, so its entries must be named
    // sharpSpringAccountId and sharpSpringSecretKey for both to be passed on.
    const connected = await this.registering.run('There was error register integration request.', () =>
      this.api.registerIntegration({ sharpSpringAccountId, sharpSpringSecretKey }),
    );
    if (!connected) return;
    // The answer's type carries no webhooks, so those of the present record are added before it is
    // kept; without a record the field is simply undefined. The load that follows then reads the
    // stored state.
    this.integration.keep({ ...connected, webHooks: this.integration.record()?.webHooks });
    await this.integration.load();
  }

  protected archive(automaticallyArchiveUnsubscribed: boolean): Promise<void> {
    // The last argument repeats the change under the record's own field name, which is why the
    // parameter bears that name too.
    return this.features.save(
      'There was error update contact sync settings',
      () => this.api.archiveUnsubscribed(automaticallyArchiveUnsubscribed),
      { automaticallyArchiveUnsubscribed },
    );
  }

  protected setupContactSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'SharpSpring',
        choiceOf,
        name: 'Contact Sync',
        loss: 'New contacts of SharpSpring will no longer be added.',
        isUnwarned: true,
      },
      { setAll: (isForAll) => this.api.enableForAll(isForAll), set: (changes) => this.api.setLocations(changes) },
    );
  }

  /**
   * Without an argument a new automation is begun. The default is evaluated at each call, so each
   * new one gets its own requestUid; browsers offer randomUUID only in secure contexts such as
   * HTTPS or localhost.
   */
  protected async setupAutomation(
    webhook: TextWebhookDto = { name: '', message: '', requestUid: crypto.randomUUID() },
  ): Promise<void> {
    await this.dialogService.ask(
      TextWebhookDialogComponent,
      {
        title: 'SharpSpring',
        place: 'SharpSpring',
        fields,
        ...this.features.editText(this.integration.record()?.webHooks, {
          name: 'this automation',
          loss: 'The workflow will no longer text your leads.',
          sender: 'locationId',
          read: () => this.api.getWebhooks(),
          // A stored webhook is looked up by id in the list, so one that has been deleted gives
          // undefined. A new one has no id to look for and serves as its own text.
          textOf: (webhooks) => (webhook.id ? webhooks.find(({ id }) => id === webhook.id) : webhook),
          save: (changed) => this.api.saveWebhook(changed),
        }),
      },
      { size: 'l' },
    );
  }
}
