import { Component, linkedSignal, model, output, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { PresetResponseMms } from '../../business/lookups/templates';
import { FormComposer } from '../../composer/form/form-composer';
import type { FormMessage } from '../../composer/form/form-message';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import type { EditingTemplate } from '../editing-template';
import { newEditingTemplate } from '../editing-template';

/** The name, the text and the attachments of one template. What is typed goes into the record at once. */
@Component({
  selector: 'vlm-preset-response-edit',
  imports: [FormComposer, FormsModule, VlmMdInput],
  template: `
    <vlm-md-input
      label="Template Name"
      focusId="template-name"
      smaxlength="32"
      editIcon
      required
      errorText="Please enter a name"
      [supressErrors]="!submitted()"
      [(ngModel)]="editingTemplate().template.name"
      (ngModelChange)="change()"
      (keydown.enter)="composer.focus(); $event.preventDefault()"
    />
    <vlm-form-composer
      #composer
      [isAttachmentsAllowed]="editingTemplate().isAttachmentsAllowed"
      [message]="message()"
      (messageChange)="take($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    vlm-form-composer {
      margin-top: var(--space-1);
    }
  `,
})
export class PresetResponseEditComponent {
  readonly editingTemplate = model.required<EditingTemplate>();
  /** Shows what is missing. */
  readonly submitted = model(false);
  readonly onChange = output();

  private readonly composer = viewChild.required<FormComposer<PresetResponseMms>>(FormComposer);
  protected readonly message = linkedSignal<FormMessage<PresetResponseMms>>(() => {
    const { template, addedAttachments, removedAttachments } = this.editingTemplate();
    const { response: text = '', attachments = [] } = template;
    return { text, attachments, addedAttachments, removedAttachments };
  });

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
    this.composer().clear();
  }

  closePanels(): void {
    this.composer().closePanels();
  }

  change(): void {
    this.onChange.emit();
  }

  protected take(message: FormMessage<PresetResponseMms>): void {
    this.message.set(message);
    const editing = this.editingTemplate();
    editing.template.response = message.text;
    editing.addedAttachments = message.addedAttachments;
    editing.removedAttachments = message.removedAttachments;
    this.change();
  }

  private get hasName(): boolean {
    return Boolean(this.editingTemplate().template.name);
  }
}
