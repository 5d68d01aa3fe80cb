import type { Routes } from '@angular/router';
import { subjects } from './subjects';

export const devRoutes: Routes = [
  {
    path: 'showcase',
    loadComponent: () => import('./showcase-page').then((m) => m.ShowcasePage),
    children: [
      ...subjects.map(({ path, name, load }) => ({ path, title: name, loadComponent: load })),
      { path: '**', redirectTo: subjects[0]?.path ?? '' },
    ],
  },
];
