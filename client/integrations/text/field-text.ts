/*
 * Shows a message box with a button for each merge field, and turns a press into an insertion or a
 * removal in the tag editor. The message is a two-way model between the parent and the textarea. A
 * press doesn't write it but goes to the tag service, which each instance provides for itself.
 * Whether a field is in use is read back from the message, so there is no second state to keep in
 * step.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { locationTag } from '../../composer/fields/location-tag';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { fieldsOfForm, submittedForm } from '../../kit/inputs/control/submitted-form';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyDirective } from '../../kit/inputs/tagify/vlm-tagify';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';

/** The text of a message in which an integration fills its own fields. */
@Component({
  selector: 'vlm-field-text',
  imports: [FormsModule, VlmTagifyDirective],
  template: `
    <p><b>Merge Fields</b> – Click a field to insert it into your message.</p>
    <div class="text__fields">
      @for (field of fields(); track field.value) {
        <button
          type="button"
          [attr.aria-pressed]="isSwitch(field) ? isInMessage(field) : null"
          (mousedown)="$event.preventDefault()"
          (click)="insert(field)"
        >
          {{ field.text }}
        </button>
      }
    </div>
    <div class="text__box" [class.text__missing]="isMissing()">
      <textarea
        vlmTagify
        tagifyCopyClasses
        class="text__input"
        name="message"
        rows="4"
        required
        pattern="[^]*\\S[^]*"
        maxlength="1600"
        aria-label="Message"
        [placeholder]="placeholder() ?? 'Compose your notification:'"
        [(ngModel)]="message"
      ></textarea>
    </div>
    <p class="text__hint">
      @if (isMissing()) {
        <span role="alert">*Required field</span>
      } @else {
        {{ hint() }}
      }
    </p>
  `,
  styleUrl: './field-text.scss',
  providers: [VlmTagifyService],
  viewProviders: [fieldsOfForm],
})
export class FieldText {
  readonly message = model.required<string>();
  readonly fields = input.required<readonly MergeTag[]>();
  readonly placeholder = input<string>();
  readonly hasAttachments = input(false);

  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly vlmTagifyService = inject(VlmTagifyService);
  private readonly isSubmitted = submittedForm();
  /**
   * Blank text counts as missing, but only once the form has been submitted: '  ' trims to '' and
   * is missing, ' a ' is not.
   */
  protected readonly isMissing = computed(() => this.isSubmitted() && !this.message().trim());
  protected readonly hint = computed(() =>
    this.domainUtilsService.getMessageHint(this.message(), '', this.hasAttachments()),
  );

  /**
   * A required input can't be read while the constructor runs, and doing so would throw. The
   * microtask comes after the synchronous pass in which Angular sets it.
   */
  constructor() {
    // The editor asks for them once it is drawn.
    queueMicrotask(() => this.vlmTagifyService.initialize({ tags: [...this.fields()] }));
  }

  /** A location is asked for once or not at all. */
  protected isSwitch({ value }: MergeTag): boolean {
    return value === locationTag.value;
  }

  protected isInMessage({ value }: MergeTag): boolean {
    // A plain search in the text: '[FIRST NAME][LocationRequest]' makes the location button a
    // pressed one, also when the message was opened like that.
    return this.message().includes(value);
  }

  /**
   * Only a location that is already there is taken out; other fields go in again at each press.
   * The template cancels mousedown on the buttons, so the focus stays in the editor until the
   * click arrives here.
   */
  protected insert(field: MergeTag): void {
    if (this.isSwitch(field) && this.isInMessage(field)) this.vlmTagifyService.removeTags([field]);
    else this.vlmTagifyService.insertTag(field);
  }
}
