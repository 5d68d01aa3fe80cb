import { provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { PLATFORM_SPECIFIC } from '@client/core/platform/platform-adapter';
import { WebPlatformAdapter } from '@client/core/platform/web-platform-adapter';
import { AdminRoot } from './admin-root';
import { ComingPage } from './coming-page';

bootstrapApplication(AdminRoot, {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideRouter([{ path: '**', component: ComingPage }]),
    { provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter },
  ],
}).catch(console.error);
