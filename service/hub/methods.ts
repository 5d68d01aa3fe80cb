/*
 * Registers the methods that clients call on the hub, and keeps the shared `locks` map of who is
 * writing to which customer. Groups decide who hears an event, and the rules by name prefix decide
 * who may join them. Refusals are thrown as `HttpError`, whose message the hub returns to the
 * caller. A lock ends by request or with its connection, and both ways go through `unlock`.
 */
import { finder } from '../business/access.ts';
import type { User } from '../business/records.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import type { Connection } from './hub.ts';

/** The group that hears what happens on a dashboard. */
export const dashboardGroup = (id: number) => `loc_${id}`;

/** What clients may ask of the hub: groups, conversation locks and notices of changed tags. */
export function addHubMethods({ hub, business, tokens, locks }: Parts): void {
  // Whoever is not free hears no dashboards: joining all adds nothing, and each `loc_` group is
  // refused.
  const heardBy = (user: User) => (business.isFree(user) ? business.dashboardsOf(user) : []);

  /** Who may join the groups whose names begin so and end with an id. */
  const groups: Record<string, (user: User, id: number) => boolean> = {
    account_: (user, id) => user.accountId === id,
    loc_: (user, id) => heardBy(user).some((dashboard) => dashboard.id === id),
    contactsexport_user_: (user, id) => user.id === id,
    contactsbatchupload_user_: (user, id) => user.id === id,
    // The number may be a dashboard's id or that of its hosting order. This rule does not ask
    // `isFree`.
    smsHosting_: (user, id) =>
      business.dashboardsOf(user).some((dashboard) => dashboard.id === id || dashboard.hosting?.orderId === id),
    tcr_company_: (user, id) => user.accountId === id,
  };

  const userOf = (connection: Connection, accessToken: string): User => {
    const user = tokens.userOf(accessToken);
    // Another user's valid token is refused as well, so a connection cannot gain groups by rights
    // that aren't its user's.
    if (user !== connection.user) throw new HttpError(401, 'The access token is not valid.');
    return user;
  };
  const checkGroup = (user: User, name: string) => {
    // The prefix reaches to the last underscore: `contactsexport_user_3` gives
    // `contactsexport_user_` and 3. A name without such an ending gives no prefix and is refused.
    const [, prefix, id] = /^(.*_)(\d+)$/.exec(name) ?? [];
    // `hasOwn` keeps out inherited names: `__proto__1` would otherwise find an object that is no
    // rule.
    const isAllowed = Object.hasOwn(groups, prefix ?? '') && groups[prefix](user, Number(id));
    if (!isAllowed) throw new HttpError(403, `You may not join the group "${name}".`);
  };

  hub.on('joinAllLocationGroupsWithToken', (connection, accessToken) => {
    const user = userOf(connection, accessToken);
    for (const { id } of heardBy(user)) connection.groups.add(dashboardGroup(id));
  });
  hub.on('joinGroupWithToken', (connection, name, accessToken) => {
    checkGroup(userOf(connection, accessToken), String(name));
    connection.groups.add(String(name));
  });
  hub.on('leaveGroup', (connection, name) => {
    connection.groups.delete(String(name));
  });

  const conversationOf = finder(business, business.contactsByCustomer, 'conversation');
  const tellLock = (event: 'conversationLocked' | 'conversationUnlocked', cause: Connection, customerId: number) => {
    const contact = business.contactsByCustomer.get(customerId);
    // Somebody may have deleted it meanwhile.
    if (!contact) return;
    const { firstName, lastName } = cause.user;
    const record = { CustomerId: customerId, FirstName: firstName, LastName: lastName };
    // Only the connection that caused it is left out, so the same user's other windows do hear it.
    hub.send(dashboardGroup(contact.locationId), event, record, cause);
  };
  // Does nothing for a connection that isn't writing, so no false unlock is told. With writers A
  // and B, A's leaving stores [B], tells that A unlocked, and then that B has locked.
  const unlock = (connection: Connection, customerId: number) => {
    const writers = locks.get(customerId) ?? [];
    if (!writers.includes(connection)) return;
    const others = writers.filter((writer) => writer !== connection);
    if (others.length) locks.set(customerId, others);
    else locks.delete(customerId);
    tellLock('conversationUnlocked', connection, customerId);
    // Two can write at once, and who is left is to be seen again.
    for (const writer of others) tellLock('conversationLocked', writer, customerId);
  };
  hub.on('lockConversation', (connection, customerId) => {
    // The result isn't needed. The call stands first so that an error from it stops the lock
    // before anything is told or stored.
    conversationOf(connection.user, customerId);
    tellLock('conversationLocked', connection, Number(customerId));
    const writers = locks.get(Number(customerId)) ?? [];
    // Locking twice doesn't list a connection twice: [A, B] becomes [B, A] when A locks again. The
    // key is made a number because a map would treat "7" and 7 as different.
    locks.set(Number(customerId), [...writers.filter((writer) => writer !== connection), connection]);
  });
  hub.on('unlockConversation', (connection, customerId) => unlock(connection, Number(customerId)));
  // A window that was closed while somebody wrote in it must not hold the conversation for ever.
  hub.onDisconnected((connection) => {
    // `unlock` may delete the current key during the loop, which a map's iterator allows.
    for (const customerId of locks.keys()) unlock(connection, customerId);
  });

  hub.on('notifyTagsChanged', (connection, message, group) => {
    // The sender needs the right to join the group, but need not have joined it.
    checkGroup(connection.user, String(group));
    hub.send(String(group), 'tagsChanged', message, connection);
  });
}
