/*
 * Takes a web address in a form of one input and adds it to the message. The typed text is first
 * repaired, and it is valid only if the link finder reads the repaired text as one whole address.
 * The check and the submit repair it in the same way, so what is put in is what was checked.
 */
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { Component, inject, output, signal } from '@angular/core';
import { StringUtilService } from '../../../core/text/string-util-service';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmFocusService } from '../../../kit/inputs/control/vlm-focus-service';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../../kit/inputs/validators/vlm-external';
import { LinksFieldsService } from '../links-fields-service';

/** Where a link for a message is typed. */
@Component({
  selector: 'vlm-links-field-selector',
  imports: [FormsModule, VlmButton2, VlmExternal, VlmMdInput],
  template: `
    <form (ngSubmit)="addLinkField(!!control.valid)">
      <vlm-md-input
        errorText="Please enter a web address such as https://example.com"
        #control="ngModel"
        name="url"
        label="Web address"
        type="url"
        focusId="messageLink"
        required
        [vlmExternal]="check"
        [supressErrors]="!isSubmitted()"
        [(ngModel)]="url"
        (ngModelChange)="clearErrors()"
      />
      <vlm-button2 class="vlm-action-button vlm-solid" submit>Add Link</vlm-button2>
    </form>
  `,
  styles: `
    form {
      display: flex;
      flex-direction: column;
      align-items: flex-end;
      gap: var(--space-3);
      padding: var(--space-4);
    }

    vlm-md-input {
      align-self: stretch;
    }
  `,
})
export class VlmLinksFieldSelector {
  /** Before the link is put in. */
  readonly onSelect = output();
  readonly onClose = output();

  protected readonly url = signal('');
  protected readonly isSubmitted = signal(false);
  /**
   * An arrow function, because the template passes it on as a value and it needs `this`. An
   * address that is only part of the typed text is not enough: the whole repaired text must be
   * among the links found.
   */
  protected readonly check = (typed: string): ValidationErrors | null => {
    const url = this.fix(typed);
    return LinksFieldsService.getMessageUrls(url).includes(url) ? null : { url: true };
  };
  private readonly linksFieldsService = inject(LinksFieldsService);
  private readonly stringUtilService = inject(StringUtilService);

  constructor() {
    // Must be the same as the `focusId` in the template.
    inject(VlmFocusService).focus('messageLink');
  }

  addLinkField(isValid: boolean): void {
    // Set before the validity is looked at, since errors are held back until then; an invalid
    // entry stops here and shows its error.
    this.isSubmitted.set(true);
    if (!isValid) return;
    this.onSelect.emit();
    this.linksFieldsService.addLinkField(this.fix(this.url()));
    this.url.set('');
    // The emptied input is required and so invalid again. Setting it by code does not raise
    // `ngModelChange`, so the error has to be held back here.
    this.clearErrors();
  }

  clearErrors(): void {
    this.isSubmitted.set(false);
  }

  /** Phones put blanks and capital letters into addresses. */
  private fix(url: string): string {
    // Blanks go from the middle too, not only from the ends.
    return this.stringUtilService.fixUrlProtocol(url.replace(/\s/g, ''));
  }
}
