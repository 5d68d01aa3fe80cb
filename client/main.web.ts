import { likelyUser } from './session/auth/public-session';
import { returnSignInAnswer } from './session/auth/sign-in-window';

// The window in which a user signs in with Google or Microsoft comes back here.
if (!returnSignInAnswer()) {
  import('./web-client').catch(console.error);
  // The router would ask for it only when the client runs.
  if (likelyUser()) import('./queue/queue-page-module').catch(console.error);
}
