/*
 * Starts the client with `DesktopRoot`, the desktop adapter and its own location strategy, and
 * logs a failed start.
 */
import { LocationStrategy } from '@angular/common';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, withRouterConfig } from '@angular/router';
import { DesktopPlatformAdapter } from './core/platform/desktop-platform-adapter';
import { DesktopRoot } from './desktop-root';
import { routes } from './routes';
import { provideClient } from './start-up/client-providers';
import { DesktopLocation } from './start-up/desktop-location';

// With 'computed', a cancelled navigation is undone by moving back through the history, so its
// entries keep their order.
bootstrapApplication(DesktopRoot, {
  providers: [
    provideClient(DesktopPlatformAdapter),
    provideRouter(routes, withRouterConfig({ canceledNavigationResolution: 'computed' })),
    { provide: LocationStrategy, useClass: DesktopLocation },
  ],
}).catch(console.error);
