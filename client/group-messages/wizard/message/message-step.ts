import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { ThreadComposeComponent } from '../../../composer/box/thread-compose';
import { ComposeMessageService } from '../../../composer/bus/compose-message-service';
import type { ComposeConfig } from '../../../composer/compose-config';
import { MergeFieldsService } from '../../../composer/fields/merge-fields-service';
import { mergeDataEstimate } from '../../../composer/merge-data/merge-data-estimate';
import { MergeDataFields } from '../../../composer/merge-data/merge-data-fields';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmDialog3Body } from '../../../kit/dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../../../kit/dialogs/frame/vlm-dialog3-footer';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { GroupMessageMergeFieldSetting, GroupMessageRequest } from '../group-message-request';
import type { WizardStep } from '../wizard-steps';

const config: ComposeConfig = {
  attachments: { pdfWarning: true },
  schedule: { startDatePickerBottom: true },
  mergeFields: { enabled: true },
  reviewsFields: { enabled: true },
  linkSharing: { enabled: true },
};
/** The columns of the sheet take the place of what is known of contacts. */
const mergeConfig: ComposeConfig = { ...config, mergeFields: { enabled: false, hideMergeFieldTemplates: true } };

/** Where the text is written. The message gets it only with the way on. */
@Component({
  selector: 'vlm-gm-message',
  imports: [MergeDataFields, ThreadComposeComponent, VlmDialog3Body, VlmDialog3Footer],
  template: `
    <vlm-dialog3-body>
      @if (groupMessage().isMerge) {
        <h3>Merge Fields <small>– Click a field to insert it into your message.</small></h3>
        <vlm-merge-data-fields [fields]="groupMessage().mergeFields()" [text]="composer().MessageToSend" />
      }
      <h3>Message</h3>
      <vlm-thread-compose3
        [config]="groupMessage().isMerge ? mergeConfig : config"
        [externalMode]="groupMessage().isMerge"
        [inDialog]="true"
        [messageHint]="messageHint"
      />
      @if (groupMessage().isMerge) {
        <p>
          *This is based off the average character count in each merge field; number of texts is approximate, and long
          words may trigger additional texts to be sent.
        </p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      dismissiveText="Cancel Message"
      [primaryText]="objection() ?? 'Next'"
      [primaryDisabled]="!isValid"
      [primaryLoading]="isChecking()"
      (onSumbit)="next()"
    />
  `,
  styleUrl: './message-step.scss',
})
export class MessageStep {
  readonly groupMessage = input.required<GroupMessageRequest>();
  readonly onStep = output<WizardStep>();

  private readonly bus = inject(ComposeMessageService);
  private readonly mergeFieldsService = inject(MergeFieldsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly config = config;
  protected readonly mergeConfig = mergeConfig;
  protected readonly composer = viewChild.required(ThreadComposeComponent);
  private readonly mergeDataFields = viewChild(MergeDataFields);
  protected readonly messageHint = mergeDataEstimate(
    this.composer,
    computed(() => this.groupMessage().mergeFields()),
  );
  /** What the message still needs, in the words of whoever refused it. */
  protected readonly objection = signal<string | undefined>(undefined);
  protected readonly isChecking = signal(false);

  constructor() {
    this.subscriptions['check'] = this.bus.subscribeMessageCheckValidation(({ isValid, text }) =>
      this.objection.set(isValid ? undefined : text),
    );
  }

  /** Once the way on was tried, it opens again as soon as the message is in order. */
  protected get isValid(): boolean {
    const { externalValidation, invalidWithouSubmitCheck, isMessageAndAttachmentEmpty } = this.composer();
    return !externalValidation || !(isMessageAndAttachmentEmpty || invalidWithouSubmitCheck);
  }

  protected async next(): Promise<void> {
    const composer = this.composer();
    if (!composer.validate() || this.mergeDataFields()?.lost().length) return;
    this.isChecking.set(true);
    const { isValid } = await this.bus
      .messageCheckValidation({ source: 'submit' })
      .finally(() => this.isChecking.set(false));
    const text = composer.MessageToSend ?? '';
    const settings = this.readSettings();
    if (!isValid || !this.areKnown(text, settings)) return;

    const { schedule } = composer;
    const message = this.groupMessage();
    message.messageToSend.set(text);
    message.signature.set(composer.selectedAutoSignature ?? null);
    message.mmsMedias.set(composer.mmsMedias);
    message.scheduledTime.set(schedule?.scheduledDateTime ?? null);
    message.recurrence.set(schedule?.isRecurring ? schedule.recurrence : null);
    message.groupMessageMergeFields.set(settings);
    this.onStep.emit('scanner');
  }

  private readSettings(): GroupMessageMergeFieldSetting[] {
    return this.mergeFieldsService.selectedMergeFields().flatMap((item) => {
      const { customField, missingBehavior, replacementText } = item;
      const wrappedId = MergeFieldsService.wrapCustomFieldValue(customField);
      return missingBehavior ? { id: customField.id, wrappedId, missingBehavior, replacementText } : [];
    });
  }

  /** A field that could not be loaded, or was deleted, would go out as its token. */
  private areKnown(text: string, settings: GroupMessageMergeFieldSetting[]): boolean {
    const rest = settings.reduce((left, { wrappedId }) => left.replaceAll(wrappedId, ''), text);
    if (!this.mergeFieldsService.stringHasMergeFields(rest)) return true;
    this.vlmNotificationService.showError(
      'Your message has a field that could not be found. Please take it out, or try again.',
    );
    return false;
  }
}
