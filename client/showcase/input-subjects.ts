import type { Subject } from './subject';

export const inputSubjects: Subject[] = [
  { path: 'tables', name: 'Tables', load: () => import('./lists/tables').then((m) => m.Tables) },
  { path: 'grids', name: 'Grids', load: () => import('./lists/grids').then((m) => m.Grids) },
  {
    path: 'list-bars',
    name: 'Search, sort and pages',
    load: () => import('./lists/list-bars').then((m) => m.ListBars),
  },
  { path: 'sections', name: 'Sections and strips', load: () => import('./lists/sections').then((m) => m.Sections) },
];
