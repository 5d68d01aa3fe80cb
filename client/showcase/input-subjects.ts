import type { Subject } from './subject';

export const inputSubjects: Subject[] = [
  {
    path: 'switches',
    name: 'Checkboxes and switches',
    load: () => import('./pickers/switches').then((m) => m.Switches),
  },
  {
    path: 'dates-and-times',
    name: 'Dates and times',
    load: () => import('./pickers/dates-and-times').then((m) => m.DatesAndTimes),
  },
  { path: 'amounts', name: 'Amounts', load: () => import('./pickers/amounts').then((m) => m.Amounts) },
  { path: 'colors', name: 'Colors', load: () => import('./pickers/colors').then((m) => m.Colors) },
  { path: 'paged-lists', name: 'Paged lists', load: () => import('./lists/paged-lists').then((m) => m.PagedLists) },
  { path: 'tables', name: 'Tables', load: () => import('./lists/tables').then((m) => m.Tables) },
  { path: 'grids', name: 'Grids', load: () => import('./lists/grids').then((m) => m.Grids) },
  {
    path: 'list-bars',
    name: 'Search, sort and pages',
    load: () => import('./lists/list-bars').then((m) => m.ListBars),
  },
  { path: 'sections', name: 'Sections and strips', load: () => import('./lists/sections').then((m) => m.Sections) },
];
