/*
 * Lists, exports, adds, changes and removes the users of one dashboard, for those who manage it. A
 * role is not stored as such: roleOf derives it for a dashboard from isAdministrator, managerOf
 * and csrOf, and the POST route writes the chosen role back into these three. The routes get the
 * dashboard through managedDashboardFor before they touch a user. Those whose role changes or who
 * are removed are disconnected through the hub.
 */
import type { EditUserRequest, LocationUserDto } from '../../client/account/users/api/users-dto.ts';
import type { PageDto } from '../../client/business/lookups/lookups-dto.ts';
import { managedDashboardFor } from '../business/access.ts';
import type { Dashboard, User } from '../business/records.ts';
import { samplePassword, user as newUser } from '../business/sample/office.ts';
import { oneOf, read, text } from '../http/checks.ts';
import { csvFile } from '../http/csv.ts';
import { decodedTwice, numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';

const [rep, manager, admin] = [1, 2, 3] as const;
const roleNames = { [rep]: 'Customer Service Rep', [manager]: 'Manager', [admin]: 'Admin' };

/**
 * Administrators come first, whatever their lists say. Someone on neither list also comes out as a
 * rep, so the result does not tell whether a user has access.
 */
function roleOf(user: User, dashboard: Dashboard): keyof typeof roleNames {
  if (user.isAdministrator) return admin;
  return user.managerOf.includes(dashboard.id) ? manager : rep;
}

export const roleNameOf = (user: User, dashboard: Dashboard): string => roleNames[roleOf(user, dashboard)];

const userDto = (user: User, dashboard: Dashboard): LocationUserDto => ({
  id: user.id,
  firstName: user.firstName,
  lastName: user.lastName,
  userName: user.userName,
  roleId: roleOf(user, dashboard),
});

/** Who may use a dashboard, for its managers. */
export function addUsers({ router, business, tokens, hub, log }: Parts): void {
  const usersOf = (dashboard: Dashboard) => business.usersOf(dashboard.id).map((user) => userDto(user, dashboard));

  router.on('GET', 'webservices/users/dashboard/:id', ({ user, path }): LocationUserDto[] =>
    usersOf(managedDashboardFor(business, user, path.id)),
  );
  router.on('GET', 'webservices/users/paged/dashboard/:id', ({ user, path, query }): PageDto<LocationUserDto> => {
    const dashboard = managedDashboardFor(business, user, path.id);
    const matches = searchFor(decodedTwice(query.get('search')));
    const found = usersOf(dashboard).filter(({ firstName, lastName, userName }) =>
      matches(`${firstName} ${lastName}`, userName),
    );
    const orderBy = query.get('orderBy') ?? 'firstName';
    // Roles sort by number, from rep 1 to admin 3, since the rows hold a roleId and no role.
    const ordered = sorted(found, orderBy === 'role' ? 'roleId' : orderBy, query.get('isOrderDesc') === 'true');
    return pageOf(ordered, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 0));
  });
  router.on('GET', 'webservices/users/dashboard-export', ({ user, query }) => {
    const rows = usersOf(managedDashboardFor(business, user, query.get('locationId')));
    return csvFile('users.csv', [
      ['First name', 'Last name', 'User name', 'Permission level'],
      ...rows.map((row) => [
        row.firstName,
        row.lastName,
        row.userName,
        roleNames[row.roleId as keyof typeof roleNames],
      ]),
    ]);
  });

  router.on('POST', 'webservices/users/dashboard/:id', ({ user, path, body }): LocationUserDto => {
    const dashboard = managedDashboardFor(business, user, path.id);
    const { roleId, ...wanted } = read<EditUserRequest>(body, {
      userName: text,
      firstName: text,
      lastName: text,
      roleId: oneOf(rep, manager, admin),
    });
    // Trimmed and put in lower case before the lookup, so that another spelling finds the same
    // user rather than adding a second.
    const userName = wanted.userName.trim().toLowerCase();
    if (!/^\S+@\S+\.\S+$/.test(userName)) throw new HttpError(400, 'The user name must be an email address.');
    const known = business.userByName(userName);
    // A known name within the account is no error: the same route changes that user.
    if (known && known.accountId !== user.accountId) throw new HttpError(400, 'This user name is in use already.');
    // Managers are barred both from making somebody an administrator and from editing one, even to
    // give a lower role.
    if (!user.isAdministrator && (roleId === admin || known?.isAdministrator)) {
      throw new HttpError(403, 'Only administrators can change administrators.');
    }
    // Administrators can still save their own names, as long as roleId stays 3.
    if (known === user && roleId !== roleOf(user, dashboard) && user.isAdministrator) {
      throw new HttpError(400, 'You cannot change your own permission level.');
    }
    const changed = known ?? newUser(business.newId(), `${wanted.firstName} ${wanted.lastName}`, { userName });
    if (!known) {
      changed.accountId = user.accountId;
      business.users.push(changed);
      log(`${userName} can sign in now, with the password ${samplePassword}`);
    }
    // Read before Object.assign overwrites the fields that roleOf looks at.
    const roleBefore = roleOf(changed, dashboard);
    const others = (ids: number[]) => ids.filter((id) => id !== dashboard.id);
    // The dashboard is taken off both lists and put on at most one, so its roles cannot overlap;
    // other dashboards keep theirs. Made manager of 102, a user with managerOf [101] and csrOf
    // [102, 103] ends up with [101, 102] and [103].
    Object.assign(changed, {
      firstName: wanted.firstName.trim(),
      lastName: wanted.lastName.trim(),
      isAdministrator: roleId === admin,
      managerOf: roleId === manager ? [...others(changed.managerOf), dashboard.id] : others(changed.managerOf),
      csrOf: roleId === rep ? [...others(changed.csrOf), dashboard.id] : others(changed.csrOf),
    });
    if (roleId !== roleBefore) hub.disconnectUser(changed);
    return userDto(changed, dashboard);
  });

  router.on('DELETE', 'webservices/users/RemoveUser', ({ user, query }) => {
    const dashboard = managedDashboardFor(business, user, query.get('locationId'));
    const removed = business.usersOf(dashboard.id).find(({ id }) => id === Number(query.get('userId')));
    if (!removed) throw new HttpError(404, 'There is no such user.');
    if (removed === user) throw new HttpError(400, "You can't delete your own user account.");
    if (removed.isAdministrator && !user.isAdministrator) {
      throw new HttpError(403, 'Only administrators can change administrators.');
    }
    // The rank holds for the whole account, so an administrator removed from one dashboard loses
    // it everywhere and keeps what the two lists still name.
    removed.isAdministrator = false;
    removed.managerOf = removed.managerOf.filter((id) => id !== dashboard.id);
    removed.csrOf = removed.csrOf.filter((id) => id !== dashboard.id);
    hub.disconnectUser(removed);
    // Somebody still listed for another dashboard stays a user: managerOf [101, 102] without 102
    // leaves [101]. With both lists empty, the user moves to deletedUsers and the tokens are
    // revoked.
    if (removed.managerOf.length === 0 && removed.csrOf.length === 0) {
      business.users.splice(business.users.indexOf(removed), 1);
      business.deletedUsers.push(removed);
      tokens.revoke(removed);
    }
  });
}
