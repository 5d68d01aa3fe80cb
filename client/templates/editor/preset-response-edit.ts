import type { OnInit } from '@angular/core';
import { Component, computed, inject, model, output, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { PresetResponseMms } from '../../business/lookups/templates';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { MergeFieldType } from '../../kit/inputs/tagify/merge-tag';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ComposeMessageChange } from '../../composer/bus/compose-records';
import type { ComposeConfig } from '../../composer/compose-config';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { composerProviders } from '../../composer/composer-providers';
import type { EditingTemplate } from '../editing-template';
import { newEditingTemplate } from '../editing-template';

/** The name, the text and the attachments of one template. What is typed goes into the record at once. */
@Component({
  selector: 'vlm-preset-response-edit',
  imports: [FormsModule, ThreadComposeComponent, VlmErrorsSlot, VlmMdInput],
  template: `
    <vlm-md-input
      label="Template Name"
      focusId="template-name"
      smaxlength="32"
      editIcon
      required
      [supressErrors]="!submitted()"
      [(ngModel)]="editingTemplate().template.name"
      (ngModelChange)="change()"
    >
      <ng-template vlmErrorsSlot>Please enter a name</ng-template>
    </vlm-md-input>
    <vlm-thread-compose3 [tabNum]="0" [config]="config()" />
  `,
  styles: `
    :host {
      display: block;
    }

    vlm-thread-compose3 {
      margin-top: var(--space-1);
    }
  `,
  providers: [composerProviders],
})
export class PresetResponseEditComponent implements OnInit {
  readonly editingTemplate = model.required<EditingTemplate>();
  /** Shows what is missing. */
  readonly submitted = model(false);
  readonly onChange = output();

  private readonly composer = viewChild.required(ThreadComposeComponent);
  private readonly composeMessageService = inject(ComposeMessageService);
  private readonly subscriptions = unsubscribeAll();
  /** Whether the composer holds what the record holds. */
  private isFilled = false;
  /** The files that the record came with. */
  private before!: Pick<EditingTemplate, 'addedAttachments' | 'removedAttachments'>;

  protected readonly config = computed<ComposeConfig>(() => ({
    hideSignature: true,
    hideTemplates: true,
    hasLocationRequest: true,
    hasPayments: false,
    schedule: { hidden: true },
    attachments: {
      hidden: !this.editingTemplate().isAttachmentsAllowed,
      useImageLoader: true,
      imageLoaderSupportNative: true,
      pdfWarning: true,
    },
    // A template keeps the fields; each message gets the values of its own contact.
    mergeFields: {
      enabled: true,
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
    const { template, addedAttachments, removedAttachments } = this.editingTemplate();
    this.isFilled = !template.response && !template.attachments?.length && !addedAttachments.length;
    this.before = { addedAttachments, removedAttachments };
  }

  /** The text or the attachments can't be saved, whether or not anything was submitted. */
  get invalidWithouSubmitCheck(): boolean {
    return this.composer().invalidWithouSubmitCheck;
  }

  get isValid(): boolean {
    return this.hasName && this.composer().isValid;
  }

  /** Makes the composer show what is missing, too. */
  validate(): boolean {
    return this.composer().validate() && this.hasName;
  }

  cancel(): void {
    this.submitted.set(false);
    this.clear();
  }

  clear(): void {
    this.editingTemplate.set(newEditingTemplate(this.editingTemplate().isAttachmentsAllowed));
    this.composer().cancelReply();
    this.closePanels();
  }

  closePanels(): void {
    this.composeMessageService.closePanels();
  }

  change(): void {
    this.onChange.emit();
  }

  private get hasName(): boolean {
    return Boolean(this.editingTemplate().template.name);
  }

  /** The composer can show a text with fields only once it knows them. Later on the text is the user's. */
  private fill(): void {
    if (this.isFilled) return;
    this.isFilled = true;
    const { template, addedAttachments, removedAttachments } = this.editingTemplate();
    const stored = (template.attachments ?? []).filter((item) => !removedAttachments.includes(item));
    this.composeMessageService.setInitialMessage({
      message: template.response ?? '',
      mmsAttachments: [...stored, ...addedAttachments].map((item) => ({ ...item, shouldBeCopied: true })),
    });
  }

  private take({ message, medaChanges }: ComposeMessageChange): void {
    const { template } = this.editingTemplate();
    const isSame = (message ?? '') === (template.response ?? '') && !medaChanges;
    // The composer also reports its empty start.
    if (!this.isFilled || isSame) return;
    template.response = message ?? '';
    if (medaChanges) this.takeAttachments(medaChanges);
    this.change();
  }

  /** The composer takes all that it was filled with for stored, also the files of a save that has failed. */
  private takeAttachments({ added, deleted }: AttachmentChanges): void {
    const editing = this.editingTemplate();
    const deletedUrls = deleted.map(({ url }) => url);
    const isKept = ({ url }: PresetResponseMms) => !deletedUrls.includes(url);
    editing.addedAttachments = [
      ...this.before.addedAttachments.filter(isKept),
      ...added.map((item) => ({ ...item, id: 0 })),
    ];
    editing.removedAttachments = [
      ...this.before.removedAttachments,
      ...(editing.template.attachments ?? []).filter((item) => !isKept(item)),
    ];
  }
}
