import { provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { AdminRoot } from './admin-root';

bootstrapApplication(AdminRoot, { providers: [provideBrowserGlobalErrorListeners(), provideRouter([])] }).catch(
  console.error,
);
