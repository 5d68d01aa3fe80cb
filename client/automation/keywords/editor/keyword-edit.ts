/*
 * Edits one keyword as a two-way bound model: the key and the confirmation flag come from inputs,
 * the reply and its files from the composer. Input goes through change, which replaces the model
 * and then emits onChange. isValid is the last gate before saving; it checks the fields locally
 * first and then asks the server whether the key is taken. invalidWithouSubmitCheck is the
 * synchronous counterpart that a parent can bind its button to.
 */
import type { OnInit } from '@angular/core';
import { Component, inject, input, model, output, viewChild } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import type { AttachmentModel } from '../../../business/media/media-item';
import { FormComposer } from '../../../composer/form/form-composer';
import type { FormMessage } from '../../../composer/form/form-message';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { attempt } from '../../../kit/requests/attempt';
import { AttachmentsNote } from '../../attachments-note';
import { KeywordsApiService } from '../api/keywords-api-service';
import type { EditKeywordModel, KeywordModel } from '../keyword';
import { confirmationCaption } from '../keyword';

/** The key of a keyword, and what whoever texts it is answered. */
@Component({
  selector: 'vlm-keyword-edit',
  imports: [AttachmentsNote, FormComposer, FormsModule, VlmCheckbox, VlmMdInput],
  template: `
    <vlm-md-input
      label="Keyword"
      focusId="keyword"
      smaxlength="50"
      maxlength="50"
      editIcon
      required
      pattern="\\S+"
      [supressErrors]="!submitted()"
      [errorText]="errorTexts"
      [ngModel]="editKeyword().keyword.key"
      (ngModelChange)="change({ key: $event })"
      (keydown.enter)="composer.focus(); $event.preventDefault()"
    />
    <vlm-form-composer
      #composer
      [isAttachmentsAllowed]="editKeyword().isAttachmentsAllowed"
      [message]="message"
      (messageChange)="changeMessage($event)"
    />
    @if (editKeyword().isAttachmentsAllowed) {
      <vlm-attachments-note />
    }
    <vlm-checkbox
      [caption]="confirmationCaption"
      [ngModel]="editKeyword().keyword.sendResponse"
      (ngModelChange)="change({ sendResponse: $event })"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }
  `,
})
export class KeywordEditComponent implements OnInit {
  readonly editKeyword = model.required<EditKeywordModel>();
  /** Shows what is missing. */
  readonly submitted = input(false);
  readonly onChange = output();

  private readonly api = inject(KeywordsApiService);
  private readonly checking = attempt();
  /**
   * The first NgModel in the template is taken, so the key's input has to stay above the checkbox,
   * which has one as well.
   */
  private readonly key = viewChild.required(NgModel);
  private readonly composer = viewChild.required<FormComposer<AttachmentModel>>(FormComposer);
  /** What the composer begins with; it goes on by itself. */
  protected message!: FormMessage<AttachmentModel>;
  protected readonly confirmationCaption = confirmationCaption;
  protected readonly errorTexts = {
    required: 'Keyword required',
    maxlength: 'Can’t have a name with more than 50 characters',
    pattern: 'Keyword should not contain white spaces',
  };

  ngOnInit(): void {
    // Read once, when the required input is available; later changes flow from the composer to the
    // model and not back.
    const { keyword, addedAttachments, removedAttachments } = this.editKeyword();
    const { response: text, attachments } = keyword;
    this.message = { text, attachments, addedAttachments, removedAttachments };
  }

  /** The reply can't be saved, or the key only after a change, whether or not anything was submitted. */
  get invalidWithouSubmitCheck(): boolean {
    return this.composer().invalidWithouSubmitCheck || (this.submitted() && this.key().invalid === true);
  }

  /** Asks the server too, since another user may have added the same keyword. */
  async isValid(): Promise<boolean> {
    const composer = this.composer();
    // An empty reply passes without being validated. This runs before the key is looked at, so a
    // composer with content is validated even when the key is wrong.
    const isComposed = composer.isEmpty || composer.validate();
    // A key marked as duplicate is not valid either, so it is refused here without another
    // request.
    if (!this.key().valid || !isComposed) return false;
    const { id, key, locationId } = this.editKeyword().keyword;
    // The wrapper tells a free key, where found is undefined, from a failed check, which gives no
    // object.
    const check = async () => ({ found: await this.api.getKeyword(locationId, key) });
    const checked = await this.checking.run('The keyword could not be checked.', check);
    // If SMILE was asked about and SMILES is in the field now, the answer says nothing about the
    // new key.
    if (!checked || key !== this.editKeyword().keyword.key) return false;
    // A stored keyword that finds its own id may keep its key; a new one has no id, so a hit
    // counts as taken.
    const isTaken = checked.found !== undefined && checked.found.id !== id;
    // Stays until the key is typed into.
    if (isTaken) this.key().control.setErrors({ duplicate: 'Keyword with such key already exists' });
    return !isTaken;
  }

  closePanels(): void {
    this.composer().closePanels();
  }

  /**
   * Copies the model and the keyword, so the object that the editor was opened with stays as it
   * was and can be compared later.
   */
  protected change(changed: Partial<KeywordModel>): void {
    this.editKeyword.update((editing) => ({ ...editing, keyword: { ...editing.keyword, ...changed } }));
    this.onChange.emit();
  }

  protected changeMessage({ text, addedAttachments, removedAttachments }: FormMessage<AttachmentModel>): void {
    this.editKeyword.update((editing) => ({ ...editing, addedAttachments, removedAttachments }));
    this.change({ response: text });
  }
}
