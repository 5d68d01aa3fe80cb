import { inject, Service } from '@angular/core';
import type { ApiRequest } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ContactLookup } from '../lookups/lookup-records';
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
    return this.mapService.mapContactDetailToLookup(await this.getDetail(locationId, contactId));
  }

  async getContactDetail(locationId: number, contactId: number): Promise<ContactDetail> {
    return this.mapService.mapContactDetail(await this.getDetail(locationId, contactId));
  }

  /** Answers with the contact that has the number already, where there is one. */
  async createContact(locationId: number, phoneNumber: string, groupId?: number): Promise<ContactCreateResult> {
    const request = this.authApiService.createPostRequest(this.url(contact), { locationId, phoneNumber, groupId });
    return this.mapService.mapContactCreateResult(await this.send<ContactCreateResultDto>(request));
  }

  updateContact(locationId: number, detail: ContactDetail): Promise<unknown> {
    const body = this.mapService.mapContactUpdate(detail);
    return this.send(this.authApiService.createPutRequest(this.url(root, locationId, detail.id), body));
  }

  /** Refused with the status 400 for a contact with messages. */
  deleteContact(contactId: number): Promise<unknown> {
    const url = [this.authApiService.getContactsMassActionRoot(), 'webservices', contact, contactId].join('/');
    return this.send(this.authApiService.createDeleteRequest(url));
  }

  archiveContacts(locationId: number, contacts: number[]): Promise<unknown> {
    return this.send(this.authApiService.createPostRequest(this.url(root, archive), { locationId, contacts }));
  }

  getCustomerId(contactId: number): Promise<number> {
    return this.send(this.authApiService.createGetRequest(this.url(getCustomerId, contactId)));
  }

  getContactId(customerId: number): Promise<number> {
    return this.send(this.authApiService.createGetRequest(this.url(getContactId, customerId)));
  }

  private getDetail(locationId: number, contactId: number): Promise<ContactDetailDto> {
    return this.send(this.authApiService.createGetRequest(this.url(root, locationId, contactId)));
  }

  private url(...path: (string | number)[]): string {
    return [this.authApiService.getWSRoot(), ...path].join('/');
  }

  private async send<T>(request: ApiRequest): Promise<T> {
    return (await this.authApiService.request<T>(request)).data;
  }
}
