/*
 * Sends the requests for single groups and maps the groups that come back. Reading and adding pass
 * the server's record through the map service, while the other calls hand back the raw answer as
 * unknown. Errors are not caught here, so a refused request rejects at the caller.
 */
import { inject, Service } from '@angular/core';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import type { ContactGroupDto } from '../../../business/contacts/contact-dto';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { contactsApiPaths } from '../../contacts-api-paths';
import type { ContactGroupDetails } from '../contact-group-details';
import { ContactGroupsMapService } from './contact-groups-map-service';
import type { ContactGroupDetailsDto, CreateGroupAddContactsDto } from './groups-dto';

const { groups, createGroupAddContacts } = contactsApiPaths;

/** Reads and changes one group. Lists of groups come from the lookups. */
@Service()
export class GroupsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ContactGroupsMapService);

  async getGroupDetails(groupId: number): Promise<ContactGroupDetails> {
    // The record is awaited before mapping, so a failed request never reaches the mapper.
    return this.mapService.mapContactGroupDetails(
      await this.authApiService.get<ContactGroupDetailsDto>([groups, groupId]),
    );
  }

  async addContactGroup(locationId: LocationId, name: string): Promise<ContactGroup> {
    // The server's record of the new group is returned, so the caller has its id without another
    // read.
    return this.mapService.mapGroup(
      await this.authApiService.post<ContactGroupDto>(groups, undefined, { locationId, name }),
    );
  }

  createGroupAddContacts(locationId: LocationId, contacts: ContactId[], groupName: string): Promise<unknown> {
    const body: CreateGroupAddContactsDto = { locationId, groupName, contacts };
    // Goes through contactsMassAction, unlike the other calls, which use the service directly.
    return this.authApiService.contactsMassAction.post(createGroupAddContacts, body);
  }

  /** Refused with the status 409 when another group of the dashboard has the name. */
  updateContactGroup(id: number, name: string, notes: string | null): Promise<unknown> {
    // The id travels in the body, not in the path as for reading and deleting. Name and notes are
    // sent together, so a caller that changes one must pass the other's current value too.
    return this.authApiService.put(groups, undefined, { id, name, notes });
  }

  deleteContactGroup(groupId: number): Promise<unknown> {
    return this.authApiService.delete([groups, groupId]);
  }
}
