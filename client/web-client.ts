import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, withRouterConfig } from '@angular/router';
import { WebPlatformAdapter } from './core/platform/web-platform-adapter';
import { routes } from './routes';
import { provideClient } from './start-up/client-providers';
import { WebRoot } from './web-root';

bootstrapApplication(WebRoot, {
  providers: [
    provideClient(WebPlatformAdapter),
    provideRouter(routes, withRouterConfig({ canceledNavigationResolution: 'computed' })),
  ],
}).catch(console.error);
