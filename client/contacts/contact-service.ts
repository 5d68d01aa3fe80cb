import { inject, InjectionToken, Service } from '@angular/core';
import { ReplaySubject } from 'rxjs';
import { ContactApiService } from '../business/contacts/contact-api-service';
import type { ContactDetail } from '../business/contacts/contact-detail';
import type { ContactGroup } from '../business/contacts/contact-group';
import type { ContactTag } from '../business/contacts/contact-tag';
import { subscriberOf } from '../core/lifecycle/subscriber-of';
import type { DialogOptions } from '../kit/dialogs/dialog-records';
import { DialogService } from '../kit/dialogs/dialog-service';
import { PermissionsService } from '../session/permissions/permissions-service';
import type { ContactEditAnswer, ContactEditRequest } from './contact-edit-request';

/** The form itself asks before it drops changes. */
const dialogOptions: Partial<DialogOptions> = { dismissable: false, escapable: false };

/** Opens the contact's form from any screen, and tells the others what became of the contact. */
@Service()
export class ContactService {
  private readonly contactApiService = inject(ContactApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);

  private readonly contactAdded$ = new ReplaySubject<ContactDetail>(1);
  private readonly contactChanged$ = new ReplaySubject<ContactDetail>(1);
  private readonly contactDeleted$ = new ReplaySubject<ContactId>(1);

  readonly subscribeContactAdded = subscriberOf(this.contactAdded$);
  readonly subscribeContactChanged = subscriberOf(this.contactChanged$);
  readonly subscribeContactDeleted = subscriberOf(this.contactDeleted$);

  editContact(request: ContactEditRequest = {}): Promise<ContactEditAnswer> {
    return this.open(request);
  }

  async editContactByCustomerId(
    locationId: LocationId | undefined,
    customerId: CustomerId,
  ): Promise<ContactEditAnswer> {
    return this.open({ locationId, contactId: await this.contactApiService.getContactId(customerId) });
  }

  /** The tags that were chosen, of those that the contact does not have; nothing when that was cancelled. */
  showContactTagsSelectorDialog(
    allTags: readonly ContactTag[],
    existTagIds: readonly number[],
    header?: string,
    submitText?: string,
  ): Promise<ContactTag[] | undefined> {
    const load = async () => (await import('./pickers/contact-tag-selector-dialog')).ContactTagSelectorDialogComponent;
    return this.dialogService.ask(load, { allTags, existTagIds, header, submitText });
  }

  /** The groups that were chosen, of those that the contact is not in; nothing when that was cancelled. */
  showContactGroupsSelectorDialog(
    allGroups: readonly ContactGroup[],
    existGroupIds: readonly number[],
    header?: string,
    submitText?: string,
  ): Promise<ContactGroup[] | undefined> {
    const load = async () =>
      (await import('./pickers/contact-group-selector-dialog')).ContactGroupSelectorDialogComponent;
    return this.dialogService.ask(load, { allGroups, existGroupIds, header, submitText });
  }

  contactAdded(contact: ContactDetail): void {
    this.contactAdded$.next(contact);
  }

  contactChanged(contact: ContactDetail): void {
    this.contactChanged$.next(contact);
  }

  contactDeleted(contactId: ContactId): void {
    this.contactDeleted$.next(contactId);
  }

  private async open(request: ContactEditRequest): Promise<ContactEditAnswer> {
    // The caller may use the same record again when another dashboard is current.
    const data = { ...request, locationId: request.locationId || this.permissionsService.selectedLocation?.id };
    const load = async () => (await import('./edit-dialog/contact-edit-dialog')).ContactEditDialogComponent;
    return { data, result: await this.dialogService.ask(load, data, dialogOptions) };
  }
}

/** The same service for whoever is not to depend on its class. */
export const CONTACT_SERVICE = new InjectionToken<ContactService>('CONTACT_SERVICE', {
  factory: () => inject(ContactService),
});
