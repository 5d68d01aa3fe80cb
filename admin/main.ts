import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, withComponentInputBinding } from '@angular/router';
import { provideAdmin } from './admin-providers';
import { AdminRoot } from './admin-root';
import { routes } from './routes';

bootstrapApplication(AdminRoot, {
  providers: [provideAdmin(), provideRouter(routes, withComponentInputBinding())],
}).catch(console.error);
