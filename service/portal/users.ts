/*
 * Lets administrators list, add, change and delete the users of the staff portal. All routes work
 * on the one list in staff and check the level of the asking user before anything else. Changing
 * and deleting share a lookup that also refuses the asking user's own account, so the
 * administrator who asks is still one afterwards.
 */
import type { AdminUserDto, AdminUserRequest, AdminUsersDto } from '../../admin/users/api/admin-users-dto.ts';
import type { User } from '../business/records.ts';
import { samplePassword } from '../business/sample/office.ts';
import { oneOf, read, text } from '../http/checks.ts';
import { decodedTwice, numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import type { PortalParts } from './portal.ts';
import { staffUser } from './staff.ts';

const role = oneOf('administrator', 'support');

/**
 * Picks the fields by name, which keeps the password out of the answers. The role is derived from
 * isAdministrator alone, so there is no second value to keep in step.
 */
const userDto = ({ id, userName, firstName, lastName, isAdministrator }: User): AdminUserDto => {
  return { id, userName, firstName, lastName, email: userName, role: isAdministrator ? 'administrator' : 'support' };
};

/** Who may sign in to the portal, for its administrators. */
export function addStaffUsers({ router, staff, tokens, log }: PortalParts): void {
  /** The ids of those who were added, by what the request named them: asked for once more, they are changed. */
  const made = new Map<string, number>();

  function checkAdministrator(user: User): void {
    if (!user.isAdministrator) throw new HttpError(403, 'Only administrators can see and change the users.');
  }

  /** Somebody else than who asks: an administrator could leave the portal without one. */
  function otherUser(asking: User, id: string, refusal: string): User {
    // Comes before the search, so that others get 403 whether the id exists or not. An id that is
    // not a number becomes NaN, equals no user's id and ends in 404.
    checkAdministrator(asking);
    const found = staff.users.find((user) => user.id === Number(id));
    if (!found) throw new HttpError(404, 'There is no such user.');
    // Compares the objects themselves, so the signed-in user must be the very object in the list
    // and not a copy.
    if (found === asking) throw new HttpError(400, refusal);
    return found;
  }

  router.on('GET', 'webservices/adminportal/staffusers', ({ user, query }): AdminUsersDto => {
    checkAdministrator(user);
    const matches = searchFor(decodedTwice(query.get('search')));
    // Can be given several times; a user needs one of the roles, and without any given all users
    // fit.
    const roles = query.getAll('roleSearch');
    const found = staff.users
      .map(userDto)
      .filter((each) => matches(`${each.firstName} ${each.lastName}`, each.userName ?? ''))
      .filter((each) => !roles.length || roles.includes(each.role ?? ''));
    const orderBy = query.get('orderBy') ?? 'firstName';
    // The query writes 'username' where the field is userName; other field names are passed on as
    // they are.
    const order = sorted(found, orderBy === 'username' ? 'userName' : orderBy, query.get('isOrderDesc') === 'true');
    const { items, totalCount } = pageOf(order, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 25, 1));
    // The first count is of all users, the second of those that fit the search and the roles.
    return { totalCount: staff.users.length, paginationTotalCount: totalCount, users: items };
  });

  router.on('POST', 'webservices/adminportal/staffusers', ({ user, body }): AdminUserDto => {
    checkAdministrator(user);
    const wanted = read<AdminUserRequest>(body, {
      firstName: text,
      lastName: text,
      userName: text,
      roleName: role,
      requestUid,
    });
    const [firstName, lastName] = [wanted.firstName.trim(), wanted.lastName.trim()];
    const userName = wanted.userName.trim().toLowerCase();
    if (!firstName || !lastName) throw new HttpError(400, 'A user needs a first and a last name.');
    if (!/^\S+@\S+\.\S+$/.test(userName)) throw new HttpError(400, 'The user name must be an email address.');
    // A repeated request finds the user that it made the first time. For a new one the map gives
    // undefined, which is nobody's id.
    const known = staff.users.find(({ id }) => id === made.get(wanted.requestUid));
    // A name is accepted if it is free or already belongs to the user of this same request. For a
    // new request known is undefined, so any owner of the name leads to the refusal.
    if ((staff.userByName(userName) ?? known) !== known) throw new HttpError(400, 'This user name is in use already.');
    const isAdministrator = wanted.roleName === 'administrator';
    // The name can stay empty here, since the next step sets it for new and known users alike.
    const added = known ?? staffUser(staff.newId(), userName, '');
    Object.assign(added, { userName, firstName, lastName, isAdministrator });
    if (!known) staff.users.push(added);
    made.set(wanted.requestUid, added.id);
    log(`${userName} can sign in to the staff portal now, with the password ${samplePassword}`);
    return userDto(added);
  });

  router.on('PUT', 'webservices/adminportal/staffusers/:id', (call): AdminUserDto => {
    const changed = otherUser(call.user, call.path.id, 'You cannot change your own permission level.');
    changed.isAdministrator = role(call.query.get('roleName'), 'roleName') === 'administrator';
    return userDto(changed);
  });

  router.on('DELETE', 'webservices/adminportal/staffusers/:id', (call) => {
    const removed = otherUser(call.user, call.path.id, "You can't delete your own user account.");
    // The user was just found in this list, so indexOf cannot give -1, with which splice would
    // take out the last user instead.
    staff.users.splice(staff.users.indexOf(removed), 1);
    // A session keeps its own reference to the user, so leaving the list is not enough to end it.
    tokens.revoke(removed);
  });
}
