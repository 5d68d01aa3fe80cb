/*
 * Lets users create, rename, reorder and delete the message tags of a dashboard. The routes work
 * directly on the shared list in business, where each tag belongs to one dashboard and its sortKey
 * decides its place. Names are compared within one dashboard only, so two dashboards may use the
 * same one.
 */
import type {
  CreateTagReply,
  CreateTagRequest,
  ReorderTagsRequest,
  TagReply,
  UpdateTagRequest,
} from '../../client/automation/message-tags/api/message-tags-dto.ts';
import { dashboardFor, finder } from '../business/access.ts';
import { freeName } from '../business/names.ts';
import type { MessageTag } from '../business/records.ts';
import { listOf, number, read, record, text } from '../http/checks.ts';
import { Reply } from '../http/router.ts';
import type { Parts } from '../parts.ts';

/** The labels for a dashboard's messages. */
export function addMessageTags({ router, business }: Parts): void {
  const tagOf = finder(business, business.messageTags, 'message tag');
  const tagsOf = (locationId: number) => business.messageTags.filter((tag) => tag.locationId === locationId);
  // Leaves out the tag that is being renamed, so its present name does not count as taken.
  const namesBeside = (locationId: number, own?: MessageTag) =>
    tagsOf(locationId).flatMap((tag) => (tag === own ? [] : tag.name));

  router.on('POST', 'webservices/tags/CreateTag', ({ user, query, body }): CreateTagReply | Reply => {
    const { id: locationId } = dashboardFor(business, user, query.get('locationId'));
    const { Name } = read<CreateTagRequest>(body, { Name: text });
    const names = namesBeside(locationId);
    // Comes before freeName so that the client gets the reply it recognizes and not the general
    // error for a taken name.
    if (names.some((name) => name.toLowerCase() === Name.trim().toLowerCase())) {
      // The client knows this very text.
      return new Reply({ ErrorMessage: 'This tag already exists.' }, {}, 400);
    }
    const name = freeName('message tag', Name, names);
    // One less than the lowest key puts the tag on top without renumbering. With keys 1, 2 and 3
    // it gets 0, and the next gets -1. The 1 in the list makes the first tag of a dashboard start
    // at 0, where Math.min alone would give Infinity.
    const sortKey = Math.min(1, ...tagsOf(locationId).map((tag) => tag.sortKey)) - 1;
    const id = business.newId();
    business.messageTags.push({ id, locationId, name, sortKey });
    return { Data: id };
  });

  router.on('PUT', 'webservices/tags/UpdateTag', ({ user, query, body }): TagReply => {
    const tag = tagOf(user, query.get('id'));
    const { Name } = read<UpdateTagRequest>(body, { Name: text });
    tag.name = freeName('message tag', Name, namesBeside(tag.locationId, tag));
    return { WasSuccessful: true };
  });

  router.on('PUT', 'webservices/tags/ReorderTags', ({ user, body }): TagReply => {
    const { changedOrders } = read<ReorderTagsRequest>(body, {
      changedOrders: listOf(record({ id: number, sortKey: number })),
    });
    // All tags are looked up before any key changes, so one that cannot be found leaves the order
    // as it was.
    const found = changedOrders.map(({ id, sortKey }) => ({ tag: tagOf(user, id), sortKey }));
    for (const { tag, sortKey } of found) tag.sortKey = sortKey;
    return { WasSuccessful: true };
  });

  router.on('DELETE', 'webservices/tags/Delete', ({ user, query }): TagReply => {
    // The lookup runs before the splice, so a refused id removes nothing.
    business.messageTags.splice(business.messageTags.indexOf(tagOf(user, query.get('Id'))), 1);
    return { WasSuccessful: true };
  });
}
