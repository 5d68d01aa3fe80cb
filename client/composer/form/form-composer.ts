import type { OnInit } from '@angular/core';
import { Component, computed, inject, input, model, viewChild } from '@angular/core';
import type { UploadedMedia } from '../../business/media/media-item';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { MergeFieldType } from '../../kit/inputs/tagify/merge-tag';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { ThreadComposeComponent } from '../box/thread-compose';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeMessageChange } from '../bus/compose-records';
import type { ComposeConfig } from '../compose-config';
import { composerProviders } from '../composer-providers';
import type { FormMessage } from './form-message';
import { emptyFormMessage } from './form-message';

/** The composer as a field of a form. It is filled with the message that it opens with; from then on that is the user's. */
@Component({
  selector: 'vlm-form-composer',
  imports: [ThreadComposeComponent],
  template: '<vlm-thread-compose3 [tabNum]="0" [config]="config()" />',
  styles: ':host { display: block }',
  providers: [composerProviders],
})
export class FormComposer<Stored extends UploadedMedia> implements OnInit {
  readonly message = model.required<FormMessage<Stored>>();
  readonly isAttachmentsAllowed = input(true);
  readonly hasMergeFields = input(true);

  private readonly composer = viewChild.required(ThreadComposeComponent);
  private readonly composeMessageService = inject(ComposeMessageService);
  private readonly subscriptions = unsubscribeAll();
  /** Whether the composer holds what the record holds. */
  private isFilled = false;
  /** The files that the record came with. */
  private before!: Pick<FormMessage<Stored>, 'addedAttachments' | 'removedAttachments'>;

  protected readonly config = computed<ComposeConfig>(() => ({
    hideSignature: true,
    hideTemplates: true,
    hasLocationRequest: true,
    hasPayments: false,
    schedule: { hidden: true },
    attachments: {
      hidden: !this.isAttachmentsAllowed(),
      useImageLoader: true,
      imageLoaderSupportNative: true,
      pdfWarning: true,
    },
    // The record keeps the fields; each message gets the values of its own contact.
    mergeFields: {
      enabled: this.hasMergeFields(),
      transformMergeFields: false,
      transformUserMergeFields: false,
      skipValidationCheck: true,
    },
    reviewsFields: { enabled: true },
    linkSharing: { enabled: true },
  }));

  constructor() {
    this.subscriptions['tags'] = this.composeMessageService.subscribeTagsLoaded(({ type }) => {
      if (type === MergeFieldType.mergeField) this.fill();
    });
    this.subscriptions['message'] = this.composeMessageService.subscribeMessageChanged((change) => this.take(change));
  }

  ngOnInit(): void {
    const { text, attachments, addedAttachments, removedAttachments } = this.message();
    this.isFilled = !text && !attachments.length && !addedAttachments.length;
    this.before = { addedAttachments, removedAttachments };
  }

  get isEmpty(): boolean {
    return this.composer().isMessageAndAttachmentEmpty;
  }

  /** The text or the attachments can't be saved, whether or not anything was submitted. */
  get invalidWithouSubmitCheck(): boolean {
    return this.composer().invalidWithouSubmitCheck;
  }

  get isValid(): boolean {
    return this.composer().isValid;
  }

  /** Makes the composer show what is missing, too. */
  validate(): boolean {
    return this.composer().validate();
  }

  focus(): void {
    this.composer().messageToSendElement.focus();
  }

  clear(): void {
    this.before = emptyFormMessage;
    this.message.set(emptyFormMessage);
    this.composer().cancelReply();
    this.closePanels();
  }

  closePanels(): void {
    this.composeMessageService.closePanels();
  }

  /** The composer can show a text with fields only once it knows them. Later on the text is the user's. */
  private fill(): void {
    if (this.isFilled) return;
    this.isFilled = true;
    const { text, attachments, addedAttachments, removedAttachments } = this.message();
    const stored = attachments.filter((item) => !removedAttachments.includes(item));
    this.composeMessageService.setInitialMessage({
      message: text,
      mmsAttachments: [...stored, ...addedAttachments].map((item) => ({ ...item, shouldBeCopied: true })),
    });
  }

  private take({ message, medaChanges }: ComposeMessageChange): void {
    const text = message ?? '';
    // The composer also reports its empty start.
    if (!this.isFilled || (text === this.message().text && !medaChanges)) return;
    this.message.update((before) => ({ ...before, text, ...(medaChanges ? this.filesAfter(medaChanges) : {}) }));
  }

  /** The composer takes all that it was filled with for stored, also the files of a save that has failed. */
  private filesAfter({ added, deleted }: AttachmentChanges): typeof this.before {
    const deletedUrls = deleted.map(({ url }) => url);
    const isKept = ({ url = '' }: UploadedMedia) => !deletedUrls.includes(url);
    return {
      addedAttachments: [...this.before.addedAttachments.filter(isKept), ...added],
      removedAttachments: [
        ...this.before.removedAttachments,
        ...this.message().attachments.filter((item) => !isKept(item)),
      ],
    };
  }
}
