import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { WebPlatformAdapter } from './core/platform/web-platform-adapter';
import { routes } from './routes';
import { provideClient } from './start-up/client-providers';
import { WebRoot } from './web-root';

bootstrapApplication(WebRoot, { providers: [provideClient(WebPlatformAdapter), provideRouter(routes)] }).catch(
  console.error,
);
