/*
 * Creates a contact from the entered number and reports the result in three ways: a toast for the
 * user, a notice to ContactService, and the onCreate output for the parent. The first two happen
 * even if the form has been closed while the request ran; the output does not. The server may
 * answer with a contact that already existed, which changes both the text and the notice.
 */
import { Component, DestroyRef, inject, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactCreateResult } from '../../business/contacts/contact-map-service';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { errorTextOf } from '../../kit/inputs/control/error-texts';
import { VlmEditInput } from '../../kit/inputs/text/vlm-edit-input';
import { VlmPhone } from '../../kit/inputs/validators/edit-validators';
import { attempt } from '../../kit/requests/attempt';
import type { ContactEditRequest } from '../contact-edit-request';
import { ContactService } from '../contact-service';

/** Makes a contact of a telephone number. */
@Component({
  selector: 'vlm-contact-add',
  imports: [FormsModule, VlmEditInput, VlmPhone, dialogParts],
  template: `
    <form #form="ngForm" (ngSubmit)="form.valid && create()">
      <vlm-dialog3-body>
        <vlm-edit-input
          name="phoneNumber"
          label="Phone Number"
          inputmode="tel"
          pattern="[0-9\\-\\(\\) ]*"
          required
          vlmPhone
          [errorText]="errorText"
          [(ngModel)]="phoneNumber"
        />
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Create Contact"
        [primaryDisabled]="form.submitted && form.invalid"
        [primaryLoading]="creating.busy()"
        (onCancel)="onCancel.emit()"
      />
    </form>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class VlmContactAdd {
  readonly data = input.required<ContactEditRequest>();
  /**
   * Two-way bound, so the parent can fill in a number beforehand and sees what is typed.
   */
  readonly phoneNumber = model.required<string>();
  readonly onCreate = output<ContactCreateResult>();
  readonly onCancel = output();

  private readonly contactApiService = inject(ContactApiService);
  private readonly contactService = inject(ContactService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Its busy state drives the loading display of the footer's button.
   */
  protected readonly creating = attempt();
  protected readonly errorText = errorTextOf({ phone: true });

  async create(): Promise<void> {
    const { locationId, addToGroup } = this.data();
    // The request may come without a location, and a contact cannot be created without one.
    if (!locationId) return;
    // The group is optional: without addToGroup its id is passed as undefined.
    const created = await this.creating.run('There was error create contact.', () =>
      this.contactApiService.createContact(locationId, this.phoneNumber(), addToGroup?.id),
    );
    // A failed attempt yields no result, so the form stays open with its number for another try.
    if (!created) return;
    const { contact, isExisting } = created;
    // Whoever has closed the form meanwhile has a new contact all the same.
    this.vlmNotificationService.showSuccess(isExisting ? 'This contact already exists.' : 'The changes were saved.');
    // An existing contact is not announced as added. It counts as changed only when a group was
    // asked for, since the request may then have altered its membership.
    if (!isExisting) this.contactService.contactAdded(contact);
    else if (addToGroup) this.contactService.contactChanged(contact);
    // Angular throws when an output emits after its component has been destroyed.
    if (!this.destroyRef.destroyed) this.onCreate.emit(created);
  }
}
