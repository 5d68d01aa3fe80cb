/*
 * Sends the requests for listing contacts and for changing many of them. Listing goes through the
 * map service in both directions, so callers see client records instead of the server's. Most
 * changes share one private helper that posts a body of location, contact ids and perhaps group or
 * tag ids through the mass action sender. The rest go out by other ways: deletion, adding groups
 * without the mass sender, and taking one contact out of one group.
 */
import { inject, Service } from '@angular/core';
import type { ApiResponse } from '../../../core/api/api-messages';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { contactsApiPaths } from '../../contacts-api-paths';
import type { ContactsFilter } from '../../filter/contacts-filter';
import type {
  ContactGroupsActionDto,
  ContactsActionDto,
  ContactsListResultDto,
  ContactTagsActionDto,
} from './contacts-dto';
import type { ContactsListResult } from './contacts-map-service';
import { ContactsMapService } from './contacts-map-service';

/**
 * Short name for the shared path table; the mass deletion alone spells out its path.
 */
const paths = contactsApiPaths;

/** The contacts of one dashboard: a page of them, and what can be done to many at once. */
@Service()
export class ContactsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ContactsMapService);

  /** Pages are counted from 0. */
  async getContacts(
    locationId: LocationId,
    filter: ContactsFilter,
    nameOrPhone: string | null,
    pageNum: number,
    pageSize: number,
    orderBy: string,
    sort: 'asc' | 'desc',
  ): Promise<ContactsListResult> {
    // The mapped body has no place for the location, which is why locationId goes along as a
    // separate argument of the post.
    const body = this.mapService.mapRequest(filter, pageNum, pageSize, orderBy, sort, nameOrPhone);
    // Typed as a fixed pair of path parts instead of an array of strings.
    const path = [paths.root, paths.search] as const;
    return this.mapService.mapContacts(
      await this.authApiService.post<ContactsListResultDto>(path, body, { locationId }),
    );
  }

  /** Answers with the status 202 when they are deleted; refused with 412 when one of them has messages. */
  deleteContacts(locationId: LocationId, contacts: ContactId[]): Promise<ApiResponse<unknown>> {
    // The address comes from the mass action sender, but the request is built and sent through the
    // plain service, because it is a DELETE that carries its contacts in a body. The caller gets
    // the whole response, whose status it needs to tell the outcomes apart.
    const url = this.authApiService.contactsMassAction.url(['webservices/contacts']);
    const body: ContactsActionDto = { locationId, contacts };
    return this.authApiService.request(this.authApiService.createDeleteRequest(url, undefined, body));
  }

  archiveContacts(locationId: LocationId, contacts: ContactId[]): Promise<unknown> {
    return this.change(paths.archiveContacts, { locationId, contacts });
  }

  unarchiveContacts(locationId: LocationId, contacts: ContactId[]): Promise<unknown> {
    return this.change(paths.unarchiveContacts, { locationId, contacts });
  }

  supressContacts(locationId: LocationId, contacts: ContactId[]): Promise<unknown> {
    return this.change(paths.supressContacts, { locationId, contacts });
  }

  unsupressContacts(locationId: LocationId, contacts: ContactId[]): Promise<unknown> {
    return this.change(paths.unsupressContacts, { locationId, contacts });
  }

  addGroupsToContacts(locationId: LocationId, contacts: ContactId[], groups: number[]): Promise<unknown> {
    const body: ContactGroupsActionDto = { locationId, contacts, groups };
    // Posts with the ordinary sender; addGroupsToContactsMass sends the same fields to another
    // path through the mass action sender.
    return this.authApiService.post(paths.addGroupsToContacts, body);
  }

  addGroupsToContactsMass(locationId: LocationId, contacts: ContactId[], groups: number[]): Promise<unknown> {
    return this.change(paths.addGroupsToContactsMass, { locationId, contacts, groups });
  }

  removeGroupsFromContacts(locationId: LocationId, contacts: ContactId[], groups: number[]): Promise<unknown> {
    return this.change(paths.removeGroupsFromContacts, { locationId, contacts, groups });
  }

  addTagsToContacts(locationId: LocationId, contacts: ContactId[], tags: number[]): Promise<unknown> {
    return this.change(paths.addTagsToContacts, { locationId, contacts, tags });
  }

  removeTagsFromContacts(locationId: LocationId, contacts: ContactId[], tags: number[]): Promise<unknown> {
    return this.change(paths.removeTagsFromContacts, { locationId, contacts, tags });
  }

  deleteContactFromGroup(contactId: ContactId, groupId: number): Promise<unknown> {
    // Both ids are parts of the path, contact first and then group, so contact 5 and group 7 end
    // the path as 5, 7. No location is sent.
    return this.authApiService.delete([paths.root, paths.removeFromGroup, contactId, groupId]);
  }

  /**
   * Common way of the mass changes. The union type admits a body with groups or with tags beside
   * the location and contacts; the answer is passed on untyped, and a failure reaches the caller
   * as a rejected promise.
   */
  private change(
    path: string,
    body: ContactsActionDto | ContactGroupsActionDto | ContactTagsActionDto,
  ): Promise<unknown> {
    return this.authApiService.contactsMassAction.post(path, body);
  }
}
