import type { Business } from '../business/business.ts';
import type { Call } from '../http/router.ts';

const systems = {
  iPhone: /iPhone/,
  iPad: /iPad/,
  Android: /Android/,
  Windows: /Windows/,
  Mac: /Mac OS/,
  Linux: /Linux/,
};
// Most browsers also name others, so the order counts.
const browsers = { Velmora: /Electron/, Edge: /Edg/, Firefox: /Firefox/, Chrome: /Chrome/, Safari: /Safari/ };

/** A browser and its system, such as "Chrome on Windows". */
function deviceOf(userAgent = ''): string {
  const names = [browsers, systems].flatMap(
    (kinds) => Object.entries(kinds).find(([, pattern]) => pattern.test(userAgent))?.[0] ?? [],
  );
  return names.join(' on ') || 'Unknown';
}

/** Lets somebody sign in, and notes how it ended. A step after which another one follows has not ended. */
export function noteSignIn(
  business: Business,
  { headers, from }: Pick<Call, 'headers' | 'from'>,
  userName: unknown,
  signIn: () => object,
): object {
  const note = (isSuccessful: boolean) => {
    const user = business.userByName(userName);
    if (!user) return;
    business.signIns.push({
      accountId: user.accountId,
      userName: user.userName,
      timeUTC: new Date().toISOString(),
      ipAddress: from,
      device: deviceOf(headers['user-agent']),
      isSuccessful,
    });
  };
  try {
    const answer = signIn();
    if ('access_token' in answer) note(true);
    else if ('status' in answer && answer.status === 'mfaLocked') note(false);
    return answer;
  } catch (error) {
    note(false);
    throw error;
  }
}
