import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ContactLookup } from './contact-lookup';
import type { ContactDetail } from './contact-detail';
import type { ContactCreateResultDto, ContactDetailDto } from './contact-dto';
import type { ContactCreateResult } from './contact-map-service';
import { ContactMapService } from './contact-map-service';

const { root, contact, archive, getContactId, getCustomerId } = apiPaths.contacts;

/** Reads and changes one contact on the server. */
@Service()
export class ContactApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ContactMapService);

  async getContactShortDetail(locationId: number, contactId: number): Promise<ContactLookup> {
    return this.mapService.mapContactDetailToLookup(await this.getDetail(locationId, contactId), locationId);
  }

  async getContactDetail(locationId: number, contactId: number): Promise<ContactDetail> {
    return this.mapService.mapContactDetail(await this.getDetail(locationId, contactId), locationId);
  }

  /** Answers with the contact that has the number already, where there is one. */
  async createContact(locationId: number, phoneNumber: string, groupId?: number): Promise<ContactCreateResult> {
    const body = { locationId, phoneNumber, groupId };
    return this.mapService.mapContactCreateResult(
      await this.authApiService.post<ContactCreateResultDto>(contact, body),
      locationId,
    );
  }

  updateContact(locationId: number, detail: ContactDetail): Promise<unknown> {
    return this.authApiService.put([root, locationId, detail.id], this.mapService.mapContactUpdate(detail));
  }

  /** Refused with the status 400 for a contact with messages. */
  deleteContact(contactId: number): Promise<unknown> {
    return this.authApiService.contactsMassAction.delete(['webservices', contact, contactId]);
  }

  archiveContacts(locationId: number, contacts: number[]): Promise<unknown> {
    return this.authApiService.post([root, archive], { locationId, contacts });
  }

  getCustomerId(contactId: number): Promise<number> {
    return this.authApiService.get([getCustomerId, contactId]);
  }

  getContactId(customerId: number): Promise<number> {
    return this.authApiService.get([getContactId, customerId]);
  }

  private getDetail(locationId: number, contactId: number): Promise<Answered<ContactDetailDto>> {
    return this.authApiService.get([root, locationId, contactId]);
  }
}
