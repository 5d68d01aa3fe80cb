import { Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import type { ManagedContactTag } from '../managed-contact-tag';
import type { ContactTagsDto, ManagedContactTagDto } from './contact-tags-dto';

const inOrder = <T extends { sortIndex: number }>(list: T[]) => list.sort((a, b) => a.sortIndex - b.sortIndex);

/** Turns the server's records of contact tags into the client's and back. */
@Service()
export class ContactTagsMapService {
  mapContactTagModels(list: Answered<ManagedContactTagDto[]>): ManagedContactTag[] {
    return inOrder((list ?? []).map((tag) => this.mapContactTagModel(tag)));
  }

  mapContactTagModel({ tag, id, tagColor, sortIndex, locationId, accountId }: ManagedContactTagDto): ManagedContactTag {
    return { id, tagName: tag, tagColor, sortIndex, locationId, accountId };
  }

  mapContactTagModelDto({
    id,
    tagName,
    tagColor,
    sortIndex,
    locationId,
    accountId,
  }: ManagedContactTag): ManagedContactTagDto {
    return { id, tag: tagName, tagColor, sortIndex, locationId, accountId };
  }

  mapContactTagsDto(list: readonly ManagedContactTag[], locationId: LocationId): ContactTagsDto {
    return { tags: inOrder(list.map((tag) => this.mapContactTagModelDto(tag))), locationId };
  }
}
