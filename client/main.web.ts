import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { WebPlatformAdapter } from './core/platform/web-platform-adapter';
import { routes } from './routes';
import { returnSignInAnswer } from './session/auth/sign-in-window';
import { provideClient } from './start-up/client-providers';
import { WebRoot } from './web-root';

// The window in which a user signs in with Google or Microsoft comes back here.
if (!returnSignInAnswer()) {
  bootstrapApplication(WebRoot, { providers: [provideClient(WebPlatformAdapter), provideRouter(routes)] }).catch(
    console.error,
  );
}
