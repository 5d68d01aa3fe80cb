import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { contactsApiPaths } from '../../contacts-api-paths';
import type { ManagedContactTag } from '../managed-contact-tag';
import type { ManagedContactTagDto } from './contact-tags-dto';
import { ContactTagsMapService } from './contact-tags-map-service';

const { contact, root, tag, tags } = contactsApiPaths;

/** A dashboard's contact tags, read and saved as one list. */
@Service()
export class ContactTagsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ContactTagsMapService);

  async getContactTags(phoneId: LocationId): Promise<ManagedContactTag[]> {
    return this.mapService.mapContactTagModels(
      await this.authApiService.get<ManagedContactTagDto[]>([root, tags], { phoneId }),
    );
  }

  /** Answers with the list as it is then. */
  async updateContactTags(locationId: LocationId, list: readonly ManagedContactTag[]): Promise<ManagedContactTag[]> {
    const body = this.mapService.mapContactTagsDto(list, locationId);
    return this.mapService.mapContactTagModels(
      await this.authApiService.put<ManagedContactTagDto[]>([root, tag], body),
    );
  }

  /** Answers with the tags that are left. */
  async deleteContactTags(tagId: number): Promise<ManagedContactTag[]> {
    return this.mapService.mapContactTagModels(
      await this.authApiService.delete<ManagedContactTagDto[]>([contact, tags, tagId]),
    );
  }
}
