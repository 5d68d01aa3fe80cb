/*
 * Sends the requests for single contacts and for archiving several, and hands the records to
 * ContactMapService. Both ways of reading a contact share one request and differ only in the
 * mapping afterwards. The dashboard's id goes into the mapping as well as the path, because the
 * server's record does not carry it.
 */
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

  /**
   * Loads the same full record as getContactDetail and shortens it on the client, so it saves no
   * traffic.
   */
  async getContactShortDetail(locationId: LocationId, contactId: ContactId): Promise<ContactLookup> {
    return this.mapService.mapContactDetailToLookup(await this.getDetail(locationId, contactId), locationId);
  }

  async getContactDetail(locationId: LocationId, contactId: ContactId): Promise<ContactDetail> {
    return this.mapService.mapContactDetail(await this.getDetail(locationId, contactId), locationId);
  }

  /** Answers with the contact that has the number already, where there is one. */
  async createContact(locationId: LocationId, phoneNumber: string, groupId?: number): Promise<ContactCreateResult> {
    const body = { locationId, phoneNumber, groupId };
    return this.mapService.mapContactCreateResult(
      await this.authApiService.post<ContactCreateResultDto>(contact, body),
      locationId,
    );
  }

  /**
   * The dashboard in the path is the argument, not the detail's own locationId. The phone number
   * is not among the mapped members, so a change to it is not sent.
   */
  updateContact(locationId: LocationId, detail: ContactDetail): Promise<unknown> {
    return this.authApiService.put([root, locationId, detail.id], this.mapService.mapContactUpdate(detail));
  }

  /** Refused with the status 400 for a contact with messages. */
  deleteContact(contactId: ContactId): Promise<unknown> {
    // This goes through contactsMassAction with a path of its own, unlike the other calls, which
    // use authApiService directly.
    return this.authApiService.contactsMassAction.delete(['webservices', contact, contactId]);
  }

  /**
   * All ids travel in one request.
   */
  archiveContacts(locationId: LocationId, contacts: ContactId[]): Promise<unknown> {
    return this.authApiService.post([root, archive], { locationId, contacts });
  }

  getCustomerId(contactId: ContactId): Promise<CustomerId> {
    return this.authApiService.get([getCustomerId, contactId]);
  }

  /**
   * The reverse of getCustomerId: it leads from a conversation's key back to its contact.
   */
  getContactId(customerId: CustomerId): Promise<ContactId> {
    return this.authApiService.get([getContactId, customerId]);
  }

  private getDetail(locationId: LocationId, contactId: ContactId): Promise<Answered<ContactDetailDto>> {
    return this.authApiService.get([root, locationId, contactId]);
  }
}
