/*
 * Hosts the composer for the text of a group message and, on Next, copies the result into the
 * shared `GroupMessageRequest`. Until then everything lives in the composer, which is read through
 * the view child. The way on has a fixed order: the editor's own validation, the check over the
 * message bus, the search for unknown fields, then the copy and the step to the scanner. A refusal
 * told on the bus arrives by subscription and takes the place of the button's text.
 */
import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { ComposeMessageService } from '../../../composer/bus/compose-message-service';
import type { ComposeConfig } from '../../../composer/compose-config';
import { MergeFieldsService } from '../../../composer/fields/merge-fields-service';
import { MergeDataComposer } from '../../../composer/merge-data/merge-data-composer';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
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
  imports: [MergeDataComposer, dialogParts],
  template: `
    <vlm-dialog3-body>
      <vlm-merge-data-composer
        [config]="groupMessage().isMerge ? mergeConfig : config"
        [fields]="groupMessage().mergeFields()"
        [isMerge]="groupMessage().isMerge"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      dismissiveText="Cancel Message"
      [primaryText]="objection() ?? 'Next'"
      [primaryDisabled]="!isValid"
      [primaryLoading]="isChecking()"
      (onSumbit)="next()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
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
  private readonly editor = viewChild.required(MergeDataComposer);
  /** What the message still needs, in the words of whoever refused it. */
  protected readonly objection = signal<string | undefined>(undefined);
  protected readonly isChecking = signal(false);

  constructor() {
    // A valid answer clears the objection, so that the button says "Next" again.
    this.subscriptions['check'] = this.bus.subscribeMessageCheckValidation(({ isValid, text }) =>
      this.objection.set(isValid ? undefined : text),
    );
  }

  /** Once the way on was tried, it opens again as soon as the message is in order. */
  protected get isValid(): boolean {
    // While `externalValidation` is not set, the button stays open even for an empty message, so
    // that a click can bring out what is missing.
    const { externalValidation, invalidWithouSubmitCheck, isMessageAndAttachmentEmpty } = this.editor().composer();
    return !externalValidation || !(isMessageAndAttachmentEmpty || invalidWithouSubmitCheck);
  }

  protected async next(): Promise<void> {
    const composer = this.editor().composer();
    if (!this.editor().validate()) return;
    this.isChecking.set(true);
    // `finally` ends the loading state even when the check rejects; the error then leaves this
    // method before anything is copied.
    const { isValid } = await this.bus
      .messageCheckValidation({ source: 'submit' })
      .finally(() => this.isChecking.set(false));
    // Text and settings are read after the check, so they are what the composer holds at that
    // moment.
    const text = composer.MessageToSend ?? '';
    const settings = this.readSettings();
    if (!isValid || !this.areKnown(text, settings)) return;

    const { schedule } = composer;
    const message = this.groupMessage();
    // Nothing is written to the request before this point, so a refused try leaves the values of
    // an earlier pass as they were.
    message.messageToSend.set(text);
    message.signature.set(composer.selectedAutoSignature ?? null);
    message.mmsMedias.set(composer.mmsMedias);
    message.scheduledTime.set(schedule?.scheduledDateTime ?? null);
    // Null also clears a recurrence from an earlier pass, once the writer has come back and made
    // the message a single one.
    message.recurrence.set(schedule?.isRecurring ? schedule.recurrence : null);
    message.groupMessageMergeFields.set(settings);
    this.onStep.emit('scanner');
  }

  /**
   * Fields without a chosen `missingBehavior` drop out through the empty array. If such a field is
   * still in the text, `areKnown` finds its token left over.
   */
  private readSettings(): GroupMessageMergeFieldSetting[] {
    return this.mergeFieldsService.selectedMergeFields().flatMap((item) => {
      const { customField, missingBehavior, replacementText } = item;
      const wrappedId = MergeFieldsService.wrapCustomFieldValue(customField);
      return missingBehavior ? { id: customField.id, wrappedId, missingBehavior, replacementText } : [];
    });
  }

  /** A field that could not be loaded, or was deleted, would go out as its token. */
  private areKnown(text: string, settings: GroupMessageMergeFieldSetting[]): boolean {
    // Takes out each token that has a setting and looks at what is left. With a setting for the
    // first name alone, "Hi $[MF_static.firstName] $[MF_static.lastName]" keeps the token of the
    // last name, and the message is held back.
    const rest = settings.reduce((left, { wrappedId }) => left.replaceAll(wrappedId, ''), text);
    if (!this.mergeFieldsService.stringHasMergeFields(rest)) return true;
    this.vlmNotificationService.showError(
      'Your message has a field that could not be found. Please take it out, or try again.',
    );
    return false;
  }
}
