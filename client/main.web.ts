import { provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { routes } from './routes';
import { WebRoot } from './web-root';

bootstrapApplication(WebRoot, { providers: [provideBrowserGlobalErrorListeners(), provideRouter(routes)] }).catch(
  console.error,
);
