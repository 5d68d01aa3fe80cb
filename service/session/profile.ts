/*
 * Serves a user's own profile: names, signatures, queue tags and password. Signatures of the whole
 * business share one list, so the handlers first narrow it to the user and then change the records
 * found there in place. Adding, deleting and choosing a default work together to keep one default
 * among a user's signatures. Changing the password also ends the user's other sessions through the
 * token store.
 */
import type {
  AutosignatureDto,
  ChangePasswordRequest,
  UserProfileDto,
} from '../../client/account/profile/api/user-profile-dto.ts';
import { signInMethods } from '../account/account-settings.ts';
import { dashboardFor } from '../business/access.ts';
import type { Signature, User } from '../business/records.ts';
import { flag, listOf, number, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { isStrong } from './passwords.ts';
import { bearerOf } from './tokens.ts';

const longestSignature = 256;

function signatureDto({ id, signature, isDefault, userId }: Signature): AutosignatureDto {
  return { Id: id, Signature: signature, IsDefault: isDefault, UserId: userId };
}

/** What users read and change of themselves. */
export function addProfile({ router, business, tokens }: Parts): void {
  // The filter makes a new array of the same records, so setting isDefault on one of them changes
  // the stored signature.
  const signaturesOf = (user: User) => business.signatures.filter(({ userId }) => userId === user.id);

  function signatureOf(user: User, id: string): Signature {
    // The id from the path is text, hence Number. Text that is no number becomes NaN, which equals
    // no id, and another user's signature is not in the list: both end in the 404.
    const found = signaturesOf(user).find((signature) => signature.id === Number(id));
    if (!found) throw new HttpError(404, 'There is no such signature.');
    return found;
  }

  router.on('GET', 'webservices/user/profile', ({ user }): UserProfileDto => ({
    accountId: user.accountId,
    userName: user.userName,
    firstName: user.firstName,
    lastName: user.lastName,
    profileImageUrl: user.profileImageUrl || null,
    passwordChangedDate: user.passwordChangedUTC ?? null,
    allowChangePassword: signInMethods(business, user).includes('password'),
    setAutoSignatureToAllMessages: user.signsAll,
    autoSignatures: signaturesOf(user),
  }));
  router.on('PUT', 'webservices/user/name', ({ user, body }) => {
    const { firstName, lastName } = read(body, { firstName: text, lastName: text });
    if (!firstName.trim() || !lastName.trim()) throw new HttpError(400, 'Please enter both names.');
    Object.assign(user, { firstName: firstName.trim(), lastName: lastName.trim() });
  });

  router.on('POST', 'webservices/user/signatures', ({ user, body }): AutosignatureDto => {
    const signature = read(body, { Signature: text }).Signature.trim();
    // The length is taken after trimming: 256 characters pass and 257 do not, while text of spaces
    // alone counts as empty.
    if (!signature || signature.length > longestSignature) {
      throw new HttpError(400, `A signature has up to ${longestSignature} characters.`);
    }
    // Counted before the push below, or the first signature would find itself and not become the
    // default.
    const isDefault = signaturesOf(user).length === 0;
    const created = { id: business.newId(), userId: user.id, signature, isDefault };
    business.signatures.push(created);
    return signatureDto(created);
  });
  router.on('DELETE', 'webservices/user/signatures/:id', ({ user, path }): AutosignatureDto | undefined => {
    const removed = signatureOf(user, path.id);
    business.signatures.splice(business.signatures.indexOf(removed), 1);
    // Read again after the removal, so that the removed signature can neither count nor be chosen
    // below.
    const left = signaturesOf(user);
    if (left.length === 0) user.signsAll = false;
    // With A as default before B and C, deleting A makes B the default, while deleting C leaves A
    // as it is.
    if (removed.isDefault && left[0]) left[0].isDefault = true;
    const current = left.find(({ isDefault }) => isDefault);
    // The client learns which signature is now the default, or gets undefined when none is left.
    return current && signatureDto(current);
  });
  router.on('PUT', 'webservices/user/signatures/:id/default', ({ user, path }) => {
    const chosen = signatureOf(user, path.id);
    // This compares the records themselves, and clears the former default in the same pass that
    // sets the new one.
    for (const signature of signaturesOf(user)) signature.isDefault = signature === chosen;
  });
  router.on('PUT', 'webservices/user/sign-all', ({ user, body }) => {
    user.signsAll = read(body, { isUsed: flag }).isUsed;
  });

  router.on('PUT', 'webservices/user/queue-tags', ({ user, body }) => {
    const wanted = read(body, { locationId: number, contactTagIds: listOf(number) });
    const { id } = dashboardFor(business, user, wanted.locationId);
    // Earlier tags for this dashboard are dropped before the new ones are appended, so a repeated
    // request replaces them and those of other dashboards stay.
    user.queueTags = [...user.queueTags.filter(({ locationId }) => locationId !== id), wanted];
  });

  // The session of the request's own token is kept. Renewed tokens share one session object, so
  // the older tokens of that session go on working too.
  router.on('POST', 'webservices/user/password', ({ user, headers, body }) => {
    const { CurrentPassword, NewPassword, NewPasswordConfirmation } = read<ChangePasswordRequest>(body, {
      CurrentPassword: text,
      NewPassword: text,
      NewPasswordConfirmation: text,
    });
    if (CurrentPassword !== user.password) throw new HttpError(400, 'Your password is incorrect');
    if (!isStrong(NewPassword) || NewPassword !== NewPasswordConfirmation) {
      throw new HttpError(400, 'The password does not meet the requirements.');
    }
    user.password = NewPassword;
    user.passwordChangedUTC = new Date().toISOString();
    // Whoever knew the old one may be signed in with it.
    tokens.revoke(user, tokens.sessionOf(bearerOf({ headers })));
  });
}
