import type { IdentityProviders } from '../bridge.ts';
import { publicIdentityProviders } from '../bridge.ts';
import { launch } from './launch.ts';

/** What the shell needs of the deployment's settings file, which the build puts here. */
declare const VELMORA_DEPLOYMENT:
  { environment?: { url?: string }; identityProviders?: Partial<IdentityProviders>; updateFeed?: string } | undefined;

const given = VELMORA_DEPLOYMENT;

/** In development the service stands behind the page's own server. */
const localAddress = launch.serve
  ? 'http://localhost:3000'
  : (process.env['VELMORA_SERVICE'] ?? 'http://localhost:4200');
const localProvider = `${localAddress}/api/identity`;

/** Where the local service answers; none in a program that was built for another deployment. */
export const localService = given?.environment?.url ? undefined : localAddress;

export const identityProviders: IdentityProviders = {
  ...(localService
    ? { google: localProvider, googleTokens: localProvider, microsoft: localProvider }
    : publicIdentityProviders),
  ...given?.identityProviders,
};

/** Whether there is anywhere safe to look for updates; the updater itself reads the address from its package. */
export const hasUpdates = URL.parse(given?.updateFeed ?? '')?.protocol === 'https:';
