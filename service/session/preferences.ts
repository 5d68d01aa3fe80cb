import { randomUUID } from 'node:crypto';
import type { UserPreferences } from '../../client/session/preferences/user-preferences.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { Router, UploadedFile } from '../http/router.ts';
import { HttpError, Reply } from '../http/router.ts';
import type { Codes } from './codes.ts';

interface PreferencesParts {
  router: Router;
  codes: Codes;
  /** Where the service is reached. */
  address: string;
}

/** What users change of their own: how they work, their picture and the second factor. */
export function addPreferences({ router, codes, address }: PreferencesParts): void {
  const photos = new Map<string, UploadedFile>();

  router.on('GET', 'webservices/user/preferences', ({ user }): UserPreferences => ({
    ...user.preferences,
    isSoundNotification: user.preferences.soundNotification !== null,
    locationUserPreferences: [],
    isMFAEnabled: user.mfaPhoneNumber !== undefined,
    mfaPhoneNumber: user.mfaPhoneNumber,
    isMFARequired: user.isMFARequired,
  }));
  router.on('PUT', 'webservices/user/preferences', ({ user, body }) => {
    if (!body || typeof body !== 'object') throw new HttpError(400, 'The preferences are missing.');
    const known = Object.keys(user.preferences).filter((name) => Object.hasOwn(body, name));
    user.preferences = { ...user.preferences, ...Object.fromEntries(known.map((name) => [name, body[name]])) };
  });

  router.on('POST', 'webservices/user/photo', ({ user, files: [file] }): string => {
    if (!file || !['image/png', 'image/jpeg'].includes(file.mimeType)) {
      throw new HttpError(400, 'The picture must be a PNG or JPEG file.');
    }
    const id = randomUUID();
    photos.set(id, file);
    user.profileImageUrl = `${address}/webservices/user/photo/${id}`;
    return user.profileImageUrl;
  });
  router.on(
    'GET',
    'webservices/user/photo/:id',
    ({ path }) => {
      const photo = photos.get(path['id'] ?? '');
      if (!photo) throw new HttpError(404, 'There is no such picture.');
      return new Reply(photo.data, { 'Content-Type': photo.mimeType, 'X-Content-Type-Options': 'nosniff' });
    },
    // Pictures in a page are requested without a token.
    { open: true },
  );

  router.on('POST', 'webservices/user/mfa-enrollment', ({ user, body }) => {
    // A number in use is replaced only by who knows the password.
    const needsPassword = user.mfaPhoneNumber !== undefined || body?.password !== undefined;
    if (needsPassword && body?.password !== user.password) throw new HttpError(403, 'Your password is incorrect.');
    const phoneNumber = tenDigits(body?.phoneNumber);
    if (!phoneNumber) throw new HttpError(400, 'This number cannot receive texts.');
    codes.send(user, phoneNumber);
  });
  router.on('PUT', 'webservices/user/mfa-phone-number', ({ user, body }) => {
    const phoneNumber = tenDigits(body?.phoneNumber) ?? '';
    if (codes.isLocked(user) || !codes.isRight(user, phoneNumber, body?.code)) throw new HttpError(403, 'Wrong code.');
    codes.forget(user);
    user.mfaPhoneNumber = phoneNumber;
  });
}
