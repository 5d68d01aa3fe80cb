import { inject, Injector, Service } from '@angular/core';
import type { ContactEditAnswer, ContactEditor, ContactEditRequest } from '../business/contacts/contact-editor';
import { loadLate } from '../core/lifecycle/load-late';

/** Passes everything on to the contacts' own service, which the sign-in page then need not load. */
@Service()
export class LateContactService implements ContactEditor {
  private readonly injector = inject(Injector);

  async editContact(request?: ContactEditRequest): Promise<ContactEditAnswer> {
    return (await this.load()).editContact(request);
  }

  async editContactByCustomerId(locationId: number, customerId: number): Promise<ContactEditAnswer> {
    return (await this.load()).editContactByCustomerId(locationId, customerId);
  }

  private async load(): Promise<ContactEditor> {
    return this.injector.get((await loadLate(() => import('../contacts/contact-service'))).ContactService);
  }
}
