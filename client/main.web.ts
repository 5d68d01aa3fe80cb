import { loadLate } from './core/lifecycle/load-late';
import { likelyUser } from './session/auth/public-session';
import { returnSignInAnswer } from './session/auth/sign-in-window';

// The window in which a user signs in with Google or Microsoft comes back here.
if (!returnSignInAnswer()) {
  loadLate(() => import('./web-client')).catch((error: unknown) => {
    console.error(error);
    document.body.textContent = 'Velmora could not be loaded. Please check your connection, and reload this page.';
  });
  // The router would ask for it only when the client runs.
  if (likelyUser()) import('./queue/queue-page-module').catch(console.error);
}
