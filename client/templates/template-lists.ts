/*
 * Pairs each of the two lists with the lookup request that fills it and its own failure text; both
 * take the same `locationId` function as owner.
 */
import { inject } from '@angular/core';
import { LookupApiService } from '../business/lookups/lookup-api-service';
import { wholeList } from '../kit/lists/whole-list';

/** A dashboard's templates and their folders. */
export function templateLists(locationId: () => LocationId | undefined) {
  // `inject` works only in an injection context, so call this from a constructor or a field
  // initializer.
  const lookupApiService = inject(LookupApiService);
  return {
    templates: wholeList({
      owner: locationId,
      load: (id) => lookupApiService.getPresetResponsesLookup(id),
      searched: ({ name, response }) => [name, response],
      failure: 'There was error loading Templates setting.',
    }),
    folders: wholeList({
      owner: locationId,
      load: (id) => lookupApiService.getTemplateFoldersLookup(id),
      failure: 'There was error loading Template Folders',
    }),
  };
}
