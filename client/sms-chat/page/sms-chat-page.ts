/*
 * Loads the chat settings of the current dashboard, hands them to the sections through
 * SmsChatService and publishes what the user has edited. The sections write into one shared
 * object, so edits are found by comparing a mapped copy of it with pristine, a copy taken right
 * after the sections were told. A publish reads the server's state again and merges three
 * versions: what was loaded, what is edited here and what is stored by now. Leaving the page and
 * the preview dialog both start from the same opened record.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { linkTo } from '../../core/navigation/page-links';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { attempt } from '../../kit/requests/attempt';
import { changesOf, readLatest, refusal, withChanges } from '../../kit/requests/latest';
import type { RowKeys } from '../../kit/requests/latest';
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
import { maxFields, SmsChatCustomFields } from '../form/sms-chat-custom-fields';
import { SmsChatMessagePrefill } from '../form/sms-chat-message-prefill';
import { SmsChatMessageRouting } from '../form/sms-chat-message-routing';
import { SmsChatCodeSnippet } from '../preview/sms-chat-code-snippet';
import { SmsChatPreview } from '../preview/sms-chat-preview';
import { SmsChatAnalytics } from '../reach/sms-chat-analytics';
import { SmsChatDisplayOptions } from '../reach/sms-chat-display-options';
import { SmsChatHubspot } from '../reach/sms-chat-hubspot';
import { SmsChatService } from '../sms-chat-service';
import type { SmsChatSettings } from '../sms-chat-settings';
import { findRefusal } from './publish-check';
import { SmsChatArea } from './sms-chat-area';
import { SmsChatMasterControls } from './sms-chat-master-controls';

const tabs = [linkTo('integrations'), linkTo('sms-chat')];

/** The icon's distances are those of its size. */
const placeOfIcon = ['iconSize', 'iconXOffset', 'iconYOffset'] as const;

/**
 * The value by which a row is recognised in each list, so that lists can be merged row by row: a
 * page added here and another one added elsewhere are two rows, not two rival lists.
 */
const rows: RowKeys<SmsChatSettingsDto> = {
  customFields: ({ fieldName }) => fieldName,
  excludedPages: ({ page }) => page,
  includedDashboards: ({ id }) => id,
};

/** A dashboard's record, which the sections change in place, and what its edits are told by. */
interface OpenedChat {
  locationId: LocationId;
  /**
   * The live object that the sections write into. Sections tell records apart by identity, so a
   * replacement is another record to them even with equal contents.
   */
  settings: SmsChatSettings;
  /** As the server had it. */
  loaded: SmsChatSettingsDto;
  /** With what the sections have completed in it right away, which is no edit. */
  pristine: SmsChatSettingsDto;
}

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
  private readonly locationId = computed(() => this.permissionsService.pageLocationId);
  protected readonly chat = loadedRecord<OpenedChat, LocationId>({
    owner: this.locationId,
    load: async (id) => this.open(id, await this.smsChatApiService.getSmsChatSettings(id)),
    failure: 'Error loading SMS Chat Setting.',
  });
  protected readonly publishing = attempt('Manager');
  private isAsking = false;

  constructor() {
    // The sections would begin with the record of the last visit.
    this.smsChatService.notifySettingsChanged(undefined);
    // Runs when the held record is replaced, not when its fields are edited. The call is untracked
    // because the handlers it reaches may read signals; a change in one of those would otherwise
    // run it again and turn unpublished edits into the pristine state.
    effect(() => {
      const opened = this.chat.value();
      untracked(() => this.share(opened));
    });
    this.subscriptions.location = this.permissionsService.subscribeLocationChanged(() => {
      if (!this.chat.isLoading()) this.chat.reload();
    });
    this.subscriptions.needMove = this.hasChangesService.subscribeNeedMove(() => void this.answerMove());
    this.subscriptions.publish = this.smsChatService.subscribeSmsChatSettingsPublish(() => void this.publishSettings());
  }

  /** Answers whether the settings are published. */
  async publishSettings(): Promise<boolean> {
    const opened = this.chat.value();
    if (!opened) return false;
    // Checked before anything is sent. The refusal is itself the text for the user.
    const refusal = findRefusal(opened.settings);
    if (refusal) {
      this.vlmNotificationService.showError(refusal);
      return false;
    }
    // What publish throws, the conflict over custom fields included, ends up in this attempt
    // together with its headline; the caller gets a boolean.
    const isPublished = await this.publishing.run('Error publishing SMS Chat Settings.', () => this.publish(opened));
    if (isPublished) this.vlmNotificationService.showSuccess('SMS Chat settings published successfully');
    return isPublished;
  }

  /**
   * Comparing as text works because both sides come from the same mapping and so have their fields
   * in the same order. A value that is edited and then typed back counts as no change.
   */
  hasChanges(): boolean {
    const opened = this.chat.value();
    return !!opened && JSON.stringify(this.copyOf(opened.settings)) !== JSON.stringify(opened.pristine);
  }

  /** Answers whether the user may go. */
  async displayWarningIfHasChanges(): Promise<boolean> {
    if (!this.hasChanges()) return true;
    const answer = await this.standardDialogService.showWarningChanges({
      text: "Wait! You haven't published the edits to your widget.",
      hint: "You will lose any changes you haven't published.",
      saveText: 'PUBLISH SETTINGS',
    });
    // The outcome of publishing becomes the answer, so a refused or failed publish keeps the user
    // and the edits here.
    if (answer?.save) return this.publishSettings();
    if (answer?.discard) this.discardChanges();
    return false;
  }

  protected async openPreview(): Promise<void> {
    const opened = this.chat.value();
    if (!opened) return;
    const load = async () => (await import('../preview/sms-chat-preview-dialog')).SmsChatTextPreviewDialogComponent;
    // Passes the bare publish instead of publishSettings, since the preview makes its own check
    // and shows its own messages. Both would otherwise appear twice.
    await this.dialogService.ask(load, { settings: opened.settings, publish: () => this.publish(opened) });
  }

  private async answerMove(): Promise<void> {
    // A second attempt to leave waits for the same answer.
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      this.hasChangesService.notifyCanMoveChanges(await this.displayWarningIfHasChanges());
    } finally {
      // Released after a failure too, or later attempts to leave would go unanswered.
      this.isAsking = false;
    }
  }

  /**
   * Puts a clone of pristine in place of the edited record. Without the clone, the sections would
   * go on to edit pristine itself, and hasChanges would have nothing to compare with.
   */
  private discardChanges(): void {
    const opened = this.chat.value();
    if (!opened) return;
    // At once, so that nobody is kept here by edits when the server does not answer.
    this.chat.keep(opened.locationId, { ...opened, settings: structuredClone(opened.pristine) });
    // The clone is only as new as the last load or publish, so the server is asked as well.
    this.chat.reload();
  }

  /** Puts the edits over what the server has by now. */
  private async publish({ locationId, settings, loaded, pristine }: OpenedChat): Promise<void> {
    // Copied before waiting for the server, so that the merge works with one fixed state of the
    // record.
    const edited = this.copyOf(settings);
    const latest = await readLatest(this.smsChatApiService.getSmsChatSettings(locationId));
    // What nobody has changed goes out as the sections have completed it.
    const stored = { ...edited, ...changesOf(loaded, this.copyOf(latest)) };
    // A field changed on both sides has the other user's value in stored, and the edit made here
    // goes over it. A field changed only elsewhere, say prefillMessage, keeps the value from
    // stored. The icon's size and distances are merged as one group, because a distance that suits
    // one size is wrong for another.
    const published = withChanges(pristine, edited, stored, { rows, together: placeOfIcon });
    // The larger of the two numbers is the limit, so that a record already above maxFields can
    // still be published. With room for two, a merge that turns two fields into three is refused,
    // while a record opened with three passes with three.
    if (published.customFields.length > Math.max(maxFields, edited.customFields.length)) {
      throw refusal(
        HttpStatusCode.conflict,
        'Somebody else has added a custom field meanwhile, and there is room for two. Please remove yours.',
      );
    }
    await this.smsChatApiService.saveSmsChatSettings(published);
    // What was published becomes the new starting point, with fresh copies to compare against. It
    // is kept under the id it was published for, since the current dashboard may have changed
    // during the wait.
    this.chat.keep(locationId, this.open(locationId, published));
  }

  /**
   * Both names begin with the same copy. That is harmless to loaded because share replaces
   * pristine with a new object and does not write into it.
   */
  private open(locationId: LocationId, settings: SmsChatSettings): OpenedChat {
    const loaded = this.copyOf(settings);
    return { locationId, settings, loaded, pristine: loaded };
  }

  /**
   * The order matters: telling the sections runs their handlers at once, and these may complete
   * fields in the record. Copied any earlier, pristine would lack those completions and hasChanges
   * would report edits that nobody made.
   */
  private share(opened: OpenedChat | undefined): void {
    this.smsChatService.notifySettingsChanged(opened?.settings);
    if (opened) opened.pristine = this.copyOf(opened.settings);
  }

  /**
   * The clone cuts any list or row that the mapped object may still share with the record.
   * Sections change rows in place, so a shared row would change in the copy too.
   */
  private copyOf(settings: SmsChatSettings): SmsChatSettingsDto {
    return structuredClone(this.smsChatMapService.mapSmsChatSettingsDto(settings));
  }
}
