import { inject, provideEnvironmentInitializer } from '@angular/core';
import type { Routes } from '@angular/router';
import { PermissionsService } from '../session/permissions/permissions-service';
import { UserPreferencesService } from '../session/preferences/user-preferences-service';
import { QueueApiService } from './api/queue-api-service';
import { QueueComponent } from './page/queue';

/**
 * Loads the icons as soon as the user is known and nothing else is on its way. Asked for by the page itself, they would
 * come when it stands, and it would be laid out once more.
 */
async function loadIcons(permissionsService: PermissionsService): Promise<void> {
  await permissionsService.getPermissionsAsync();
  const icons = [...document.fonts].filter(({ family }) => family.includes('Font Awesome'));
  await Promise.all(icons.map((font) => font.load()));
}

export const QueuePageModule: Routes = [
  {
    path: '',
    component: QueueComponent,
    // While the page is still being put up, and the client learns who is signed in.
    providers: [
      provideEnvironmentInitializer(() => {
        inject(UserPreferencesService).askAhead();
        inject(QueueApiService).askForFirstPage();
        loadIcons(inject(PermissionsService)).catch(console.warn);
      }),
    ],
    children: [
      {
        // Stands in the place of the conversations until the dashboard's number can be texted from.
        path: '',
        canMatch: [() => inject(PermissionsService).currentLocation?.isHostingCompleted === false],
        loadChildren: async () => (await import('../account')).OnboardingQueueModule,
      },
    ],
  },
];
