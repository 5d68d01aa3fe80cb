/*
 * Starts AdminRoot with the portal's providers and a router that hands route parameters to
 * component inputs of the same name, such as partnerId.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, withComponentInputBinding, withRouterConfig } from '@angular/router';
import { provideAdmin } from './admin-providers';
import { AdminRoot } from './admin-root';
import { routes } from './routes';

// With 'computed', a cancelled navigation puts the browser's history back to the entry it came
// from, also after the Back button. A failed start ends up in the console.
bootstrapApplication(AdminRoot, {
  providers: [
    provideAdmin(),
    provideRouter(routes, withComponentInputBinding(), withRouterConfig({ canceledNavigationResolution: 'computed' })),
  ],
}).catch(console.error);
