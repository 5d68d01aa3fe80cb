import { Component, computed, effect, inject, untracked } from '@angular/core';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { AreaTab } from '../../kit/displays/vlm-area-header';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { attempt } from '../../kit/requests/attempt';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { SmsChatApiService } from '../api/sms-chat-api-service';
import type { SmsChatSettingsDto } from '../api/sms-chat-dto';
import { SmsChatMapService } from '../api/sms-chat-map-service';
import { SmsChatHeader } from '../appearance/sms-chat-header';
import { SmsChatIcon } from '../appearance/sms-chat-icon';
import { SmsChatLanguage } from '../appearance/sms-chat-language';
import { SmsChatPrompt } from '../appearance/sms-chat-prompt';
import { SmsChatSendButton } from '../appearance/sms-chat-send-button';
import { SmsChatCustomFields } from '../form/sms-chat-custom-fields';
import { SmsChatMessagePrefill } from '../form/sms-chat-message-prefill';
import { SmsChatMessageRouting } from '../form/sms-chat-message-routing';
import { SmsChatCodeSnippet } from '../preview/sms-chat-code-snippet';
import { SmsChatPreview } from '../preview/sms-chat-preview';
import { SmsChatAnalytics } from '../reach/sms-chat-analytics';
import { SmsChatDisplayOptions } from '../reach/sms-chat-display-options';
import { SmsChatHubspot } from '../reach/sms-chat-hubspot';
import { SmsChatService } from '../sms-chat-service';
import type { SmsChatSettings } from '../sms-chat-settings';
import { publishCheck } from './publish-check';
import { SmsChatArea } from './sms-chat-area';
import { SmsChatMasterControls } from './sms-chat-master-controls';

const tabs: AreaTab[] = [
  { key: 'integrations', name: 'Integrations', link: '/app/integrations' },
  { key: 'sms-chat', name: 'Website Chat', link: '/app/integrations/sms-chat' },
];

/** Sets up the chat window that the current dashboard offers on the business's website. */
@Component({
  selector: 'vlm-sms-chat-page',
  imports: [
    SmsChatAnalytics,
    SmsChatArea,
    SmsChatCodeSnippet,
    SmsChatCustomFields,
    SmsChatDisplayOptions,
    SmsChatHeader,
    SmsChatHubspot,
    SmsChatIcon,
    SmsChatLanguage,
    SmsChatMasterControls,
    SmsChatMessagePrefill,
    SmsChatMessageRouting,
    SmsChatPreview,
    SmsChatPrompt,
    SmsChatSendButton,
    VlmAreaHeader,
    VlmButton,
    VlmContentSpinner,
    VlmLoadFailed,
  ],
  templateUrl: './sms-chat-page.html',
  styleUrl: './sms-chat-page.scss',
})
export class SmsChatPageComponent {
  private readonly dialogService = inject(DialogService);
  private readonly hasChangesService = inject(HasChangesService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly smsChatApiService = inject(SmsChatApiService);
  private readonly smsChatMapService = inject(SmsChatMapService);
  private readonly smsChatService = inject(SmsChatService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll<'location' | 'needMove' | 'publish'>();

  protected readonly tabs = tabs;
  private readonly locationId = computed(() => this.permissionsService.currentLocation?.id);
  protected readonly settings = loadedRecord<SmsChatSettings, number>({
    owner: this.locationId,
    load: (id) => this.smsChatApiService.getSmsChatSettings(id),
    failure: 'Error loading SMS Chat Setting.',
  });
  private readonly findRefusal = publishCheck();
  protected readonly publishing = attempt();
  /** What was last loaded or published, as a text. */
  private pristineSettings = '';
  private isAsking = false;

  constructor() {
    // The sections would begin with the record of the last visit.
    this.smsChatService.notifySettingsChanged(undefined);
    effect(() => {
      const settings = this.settings.value();
      untracked(() => this.share(settings));
    });
    this.subscriptions.location = this.permissionsService.subscribeLocationChanged(() => {
      if (!this.settings.isLoading()) this.settings.reload();
    });
    this.subscriptions.needMove = this.hasChangesService.subscribeNeedMove(() => void this.answerMove());
    this.subscriptions.publish = this.smsChatService.subscribeSmsChatSettingsPublish(() => void this.publishSettings());
  }

  /** Answers whether the settings are published. */
  async publishSettings(): Promise<boolean> {
    const settings = this.settings.value();
    if (!settings) return false;
    const refusal = this.findRefusal(settings);
    if (refusal) {
      this.vlmNotificationService.showError(refusal);
      return false;
    }
    const text = this.textOf(settings);
    const isPublished = await this.publishing.run('Error publishing SMS Chat Settings.', () =>
      this.smsChatApiService.saveSmsChatSettings(settings),
    );
    if (!isPublished) return false;
    if (settings === this.settings.value()) this.pristineSettings = text;
    this.vlmNotificationService.showSuccess('SMS Chat settings published successfully');
    return true;
  }

  hasChanges(): boolean {
    const settings = this.settings.value();
    return !!settings && this.textOf(settings) !== this.pristineSettings;
  }

  /** Answers whether the user may go. */
  async displayWarningIfHasChanges(): Promise<boolean> {
    if (!this.hasChanges()) return true;
    const answer = await this.standardDialogService.showWarningChanges({
      text: "Wait! You haven't published the edits to your widget.",
      hint: "You will lose any changes you haven't published.",
      saveText: 'PUBLISH SETTINGS',
    });
    if (answer?.save) return this.publishSettings();
    if (answer?.discard) this.discardChanges();
    return false;
  }

  protected async openPreview(): Promise<void> {
    const settings = this.settings.value();
    const load = async () => (await import('../preview/sms-chat-preview-dialog')).SmsChatTextPreviewDialogComponent;
    if (settings) await this.dialogService.ask(load, settings);
  }

  private async answerMove(): Promise<void> {
    // A second attempt to leave waits for the same answer.
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      this.hasChangesService.notifyCanMoveChanges(await this.displayWarningIfHasChanges());
    } finally {
      this.isAsking = false;
    }
  }

  private discardChanges(): void {
    const id = this.locationId();
    if (id === undefined) return;
    // At once, so that nobody is kept here by edits when the server does not answer.
    const pristine = JSON.parse(this.pristineSettings) as SmsChatSettingsDto;
    this.settings.keep(id, this.smsChatMapService.mapSmsChatSettings(pristine));
    this.settings.reload();
  }

  private share(settings: SmsChatSettings | undefined): void {
    this.smsChatService.notifySettingsChanged(settings);
    // What the sections have just completed in it is no edit.
    if (settings) this.pristineSettings = this.textOf(settings);
  }

  private textOf(settings: SmsChatSettings): string {
    return JSON.stringify(this.smsChatMapService.mapSmsChatSettingsDto(settings));
  }
}
