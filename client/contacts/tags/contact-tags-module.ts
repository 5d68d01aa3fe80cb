import type { Routes } from '@angular/router';
import { ContactTagsPageComponent } from './contact-tags-page';

export const ContactTagsModule: Routes = [{ path: '', component: ContactTagsPageComponent }];
