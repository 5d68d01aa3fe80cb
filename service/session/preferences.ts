/*
 * Lets a user read and replace working preferences, change the profile picture and manage the
 * phone number of the second factor. The handlers work directly on the user record, so what one
 * call stores the next one reads. Pictures are held apart in a map in memory, and the user record
 * carries just their address. A new phone number takes two calls: enrolment sends a code to it,
 * and the later PUT stores the number once that code comes back with it.
 */
import { randomUUID } from 'node:crypto';
import type { UserPreferences, UserPreferencesSaveRequest } from '../../client/session/preferences/user-preferences.ts';
import { needsSecondFactor } from '../account/account-settings.ts';
import { tenDigits } from '../business/phone-number.ts';
import { flag, listOf, number, oneOf, optional, read, record, text } from '../http/checks.ts';
import type { UploadedFile } from '../http/router.ts';
import { HttpError, Reply } from '../http/router.ts';
import type { Parts } from '../parts.ts';

/** What users change of their own: how they work, their picture and the second factor. */
export function addPreferences({ router, business, codes, address }: Parts): void {
  const photos = new Map<string, UploadedFile>();

  // The spread comes first, so the derived fields below it win over stored ones of the same name.
  // Sound counts as on when its settings are not null.
  router.on('GET', 'webservices/user/preferences', ({ user }): UserPreferences => ({
    ...user.preferences,
    isSoundNotification: user.preferences.soundNotification !== null,
    locationUserPreferences: user.queueTags,
    isMFAEnabled: user.mfaPhoneNumber !== undefined,
    mfaPhoneNumber: user.mfaPhoneNumber,
    isMFARequired: needsSecondFactor(business, user),
  }));
  router.on('PUT', 'webservices/user/preferences', ({ user, body }) => {
    user.preferences = read<UserPreferencesSaveRequest>(body, {
      messageViewId: text,
      sortMessageBy: number,
      resolvedOnly: flag,
      conversationsResolvedOnSend: flag,
      isContactSidebarPersisted: flag,
      soundNotification: optional(
        record({ notificationSoundTone: oneOf(1, 2, 3, 4), notificationSoundFrequency: oneOf(1, 2, 3, 4) }),
        null,
      ),
      visualNotificationsEnabled: flag,
      visualNotificationMode: oneOf(1, 2),
      visualNotifiedDashboardIds: listOf(number),
    });
  });

  router.on('POST', 'webservices/user/photo', ({ user, files: [file] }): string => {
    // The type accepted here is sent back later as the Content-Type of the picture, so a type
    // added to this list is also one that browsers will be told to display.
    if (!file || !['image/png', 'image/jpeg'].includes(file.mimeType)) {
      throw new HttpError(400, 'The picture must be a PNG or JPEG file.');
    }
    // A fresh id for each upload changes the address too, so a browser does not show a cached
    // earlier picture for the new one.
    const id = randomUUID();
    photos.set(id, file);
    user.profileImageUrl = `${address}/webservices/user/photo/${id}`;
    return user.profileImageUrl;
  });
  router.on('DELETE', 'webservices/user/photo', ({ user }) => {
    user.profileImageUrl = '';
  });
  router.on(
    'GET',
    'webservices/user/photo/:id',
    ({ path }) => {
      const photo = photos.get(path.id);
      if (!photo) throw new HttpError(404, 'There is no such picture.');
      // With nosniff the browser keeps to the given type instead of guessing one from the bytes.
      return new Reply(photo.data, { 'Content-Type': photo.mimeType, 'X-Content-Type-Options': 'nosniff' });
    },
    // Pictures in a page are requested without a token.
    { open: true },
  );

  router.on('POST', 'webservices/user/mfa-enrollment', ({ user, body }) => {
    const { password, ...wanted } = read(body, { phoneNumber: text, password: optional(text) });
    // A number in use is replaced only by who knows the password.
    const needsPassword = user.mfaPhoneNumber !== undefined || password !== undefined;
    // A first number needs no password, but one that is sent along must still be right. Once a
    // number is in use, leaving the password out fails here as well.
    if (needsPassword && password !== user.password) throw new HttpError(403, 'Your password is incorrect.');
    const phoneNumber = tenDigits(wanted.phoneNumber);
    if (!phoneNumber) throw new HttpError(400, 'This number cannot receive texts.');
    // The user record stays as it is until the code comes back, so a mistyped number does not
    // replace a working one.
    codes.send(user, phoneNumber);
  });
  router.on('PUT', 'webservices/user/mfa-phone-number', ({ user, body }) => {
    const { code, ...wanted } = read(body, { phoneNumber: text, code: text });
    const phoneNumber = tenDigits(wanted.phoneNumber) ?? '';
    // The lock is looked at first, so even the right code is refused while it lasts. The number is
    // normalised as in the enrolment, because the code is checked together with the number.
    if (codes.isLocked(user) || !codes.isRight(user, phoneNumber, code)) throw new HttpError(403, 'Wrong code.');
    codes.forget(user);
    user.mfaPhoneNumber = phoneNumber;
  });
  router.on('DELETE', 'webservices/user/mfa-phone-number', ({ user }) => {
    // Without a number, the next sign-in by password would be stopped to set one up again.
    if (needsSecondFactor(business, user)) throw new HttpError(400, 'Your account asks for a second factor.');
    delete user.mfaPhoneNumber;
  });
}
