import { provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, withHashLocation } from '@angular/router';
import { DesktopRoot } from './desktop-root';
import { routes } from './routes';

bootstrapApplication(DesktopRoot, {
  providers: [provideBrowserGlobalErrorListeners(), provideRouter(routes, withHashLocation())],
}).catch(console.error);
