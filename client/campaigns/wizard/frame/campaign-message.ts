/*
 * Holds the composer and moves its content into the request when the user goes on. Until then the
 * text, signature, media and time live in the composer alone. The way on passes a chain of checks:
 * the name, the composer's own validation, the recipients, fields of contacts, and last a check
 * over the message bus that is awaited. Whichever fails stops it, and the request keeps what it
 * had.
 */
import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { ComposeMessageService } from '../../../composer/bus/compose-message-service';
import type { ComposeConfig } from '../../../composer/compose-config';
import { MergeFieldsService } from '../../../composer/fields/merge-fields-service';
import { MergeDataComposer } from '../../../composer/merge-data/merge-data-composer';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { CampaignRequest } from '../campaign-request';
import type { CampaignStep } from './campaign-steps';

const config: ComposeConfig = {
  attachments: { pdfWarning: true },
  schedule: { notAllowReccuring: true, startDatePickerBottom: true },
  // Nothing is known of the recipients but what was uploaded with them.
  mergeFields: {
    enabled: false,
    hideMergeFieldTemplates: true,
    skipValidationCheck: true,
    transformUserMergeFields: true,
  },
  linkSharing: { enabled: true },
};

/** Where the text is written, under the recipients. The campaign gets it only with the way on. */
@Component({
  selector: 'vlm-campaign-message',
  imports: [MergeDataComposer, dialogParts],
  template: `
    <vlm-dialog3-body>
      <ng-content />
      <vlm-merge-data-composer
        isAllowVideo
        [config]="config"
        [fields]="request().mergeFields()"
        [isMerge]="request().mergeFields().length > 0"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      dismissiveText="Cancel Campaign"
      primaryText="Next"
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
export class CampaignMessage {
  readonly request = input.required<CampaignRequest>();
  readonly onStep = output<CampaignStep>();

  private readonly bus = inject(ComposeMessageService);
  private readonly mergeFieldsService = inject(MergeFieldsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly config = config;
  private readonly editor = viewChild.required(MergeDataComposer);
  readonly isSubmitted = signal(false);
  protected readonly isChecking = signal(false);

  /** Once the way on was tried, it opens again as soon as there is somebody to text, and something to say. */
  protected get isValid(): boolean {
    // Comes before the test for a first try: while a count is missing, Next stays shut even if
    // nobody has pressed it yet.
    if (!this.request().isCounted()) return false;
    const { invalidWithouSubmitCheck, isMessageAndAttachmentEmpty } = this.editor().composer();
    // Before the first try Next is open even with 0 recipients and no text, since the click is
    // what brings the errors up. After it, 0 recipients shut the button and 12 with a text open
    // it.
    return (
      !this.isSubmitted() ||
      (this.request().totalRecipients() > 0 && !isMessageAndAttachmentEmpty && !invalidWithouSubmitCheck)
    );
  }

  protected async next(): Promise<void> {
    const request = this.request();
    // Checked first, and before isSubmitted is set: the user is sent to the name step, and this
    // step shows no errors of its own yet.
    if (!request.isNamed()) {
      request.isNameMissed.set(true);
      this.onStep.emit('name');
      return;
    }
    this.isSubmitted.set(true);
    const composer = this.editor().composer();
    // The order matters, as each check runs only if those before it passed: the notice about
    // contact fields appears only for a valid message with recipients.
    if (!this.editor().validate() || !request.totalRecipients() || !this.isFreeOfContactFields()) return;
    this.isChecking.set(true);
    // The button shows as loading until the answer is there.
    const { isValid } = await this.bus.messageCheckValidation({ source: 'submit' });
    this.isChecking.set(false);
    if (!isValid) return;
    // From here on nothing can fail, so the request gets all of the values or none. Missing ones
    // become an empty text or null, and a null time means at once.
    request.messageToSend.set(composer.MessageToSend ?? '');
    request.signature.set(composer.selectedAutoSignature ?? null);
    request.mmsMedias.set(composer.mmsMedias);
    request.scheduledTime.set(composer.scheduledDateTime ?? null);
    request.messageHint.set(composer.numberOfMessages.message);
    // Must come last, because the confirmation reads the request as soon as it is shown.
    this.onStep.emit('confirm');
  }

  /** A pasted one would go out as its token. */
  private isFreeOfContactFields(): boolean {
    if (!this.mergeFieldsService.stringHasMergeFields(this.editor().composer().MessageToSend)) return true;
    this.vlmNotificationService.showError('Fields of contacts cannot be used here. Please take them out.');
    return false;
  }
}
