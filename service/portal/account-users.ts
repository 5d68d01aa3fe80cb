/*
 * Lets staff list and read the users of an account and help them sign in again. The reading routes
 * build their answers from the user records and the dashboards each user can reach. The others
 * change the phone for sign-in codes or send a password reset. Routes with a user in the path go
 * through userOf(), which ties the user to the account named there.
 */
import type {
  AdminAccountUserDashboardDto,
  AdminAccountUserDetailDto,
  AdminAccountUserDto,
  AdminAccountUserItemDto,
  AdminAccountUsersDto,
} from '../../admin/account/users/api/admin-account-users-dto.ts';
import { roleNameOf } from '../account/users.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { Dashboard, User } from '../business/records.ts';
import { clockTime } from '../business/time-zones.ts';
import { oneOf, read, text } from '../http/checks.ts';
import { decodedTwice, numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import type { PortalParts } from './portal.ts';

const userDto = ({ id, firstName, lastName, userName }: User): AdminAccountUserDto => ({
  id,
  firstName,
  lastName,
  email: userName,
});

/**
 * The role is worked out for this user and this dashboard together, so one user can have different
 * roles in the list.
 */
const dashboardDto = (user: User, dashboard: Dashboard): AdminAccountUserDashboardDto => ({
  id: dashboard.id,
  description: dashboard.description,
  phoneNumber: dashboard.phoneNumber,
  roleFriendlyName: roleNameOf(user, dashboard),
  dateCreated: clockTime(dashboard, dashboard.dateCreatedUTC),
  dateDeleted: clockTime(dashboard, dashboard.deletedUTC),
  isDeleted: dashboard.deletedUTC !== undefined,
});

/** Who signs in to an account, and how staff help those who can't. */
export function addAccountUsers({ router, directory, client }: PortalParts): void {
  // Users are found by their own id, so the account in the path has to be compared separately. A
  // user of another account gets the same kind of answer as a wrong path: 404.
  function userOf(path: { id: string; userId: string }) {
    const found = directory.user(path.userId);
    if (found.entry.account.id !== Number(path.id)) throw new HttpError(404, 'This account has no such user.');
    return found;
  }

  router.on('GET', 'webservices/adminportal/accountusers/:id', ({ path, query }): AdminAccountUsersDto => {
    const entry = directory.account(path.id);
    const isFound = searchFor(decodedTwice(query.get('search')));
    // First and last name are joined with a space, so a search such as 'max f' can match across
    // both. The user name, which serves as the email address, is searched too.
    const rows = directory
      .usersOf(entry)
      .filter(({ firstName, lastName, userName }) => isFound(`${firstName} ${lastName}`, userName))
      .map((user): AdminAccountUserItemDto => ({
        ...userDto(user),
        dashboards: entry.business.dashboardsOf(user).length,
        mfaEnabled: user.mfaPhoneNumber !== undefined,
      }));
    // Sorting works on the finished rows, so computed columns such as the number of dashboards can
    // be sorted by too. It has to come before paging, or each page would be sorted on its own.
    const order = sorted(rows, query.get('orderBy') ?? 'firstName', query.get('isOrderDesc') === 'true');
    // Pages count from 0 and hold 25 users unless the query says otherwise. The total is returned
    // beside the page so that a pager knows how far the list goes.
    const { items, totalCount } = pageOf(order, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 25));
    return { users: items, total: totalCount };
  });

  router.on('GET', 'webservices/adminportal/accountusers/:id/:userId', ({ path }): AdminAccountUserDetailDto => {
    const { user, entry } = userOf(path);
    const active = entry.business.dashboardsOf(user);
    // The same access rule is applied to the deleted dashboards by passing them as the list to
    // choose from. Left out, as above, it gives the active ones.
    const deleted = entry.business.dashboardsOf(user, entry.business.deletedDashboards);
    return {
      user: userDto(user),
      activeDashboardCount: active.length,
      deletedDashboardCount: deleted.length,
      mfaEnabled: user.mfaPhoneNumber !== undefined,
      mfaPhoneNumber: user.mfaPhoneNumber,
      userDashboards: [...active, ...deleted].map((dashboard) => dashboardDto(user, dashboard)),
    };
  });

  // The body is read just for its check, which refuses true. The change itself needs no value from
  // it.
  router.on('PUT', 'webservices/adminportal/accountusers/:id/:userId/mfa', ({ path, body }) => {
    // Only the user can set one up.
    read(body, { isEnabled: oneOf(false) });
    const { user } = userOf(path);
    // The property is deleted, not blanked, because mfaEnabled compares it with undefined and an
    // empty string would still count as enabled.
    delete user.mfaPhoneNumber;
    client.codes.forget(user);
  });
  router.on('PUT', 'webservices/adminportal/accountusers/:id/:userId/mfa-phone', ({ path, body }) => {
    // Formatting is dropped here: (202) 555-0190 is stored as 2025550190. Fewer digits, such as
    // 12, give no number, and the request ends before the user is touched.
    const phoneNumber = tenDigits(read(body, { phoneNumber: text }).phoneNumber);
    if (!phoneNumber) throw new HttpError(400, 'This is not a telephone number of ten digits.');
    // Setting the number is also what turns the second step on, as there is no separate flag on
    // the user.
    userOf(path).user.mfaPhoneNumber = phoneNumber;
  });

  router.on('POST', 'webservices/Authentication/ForgotPassword', ({ query }) => {
    // A name that nobody has sends nothing and answers with result false, not with an error.
    const user = directory.userByName(decodedTwice(query.get('email')));
    if (user) client.passwordResets.send(user);
    return { result: user !== undefined };
  });
}
