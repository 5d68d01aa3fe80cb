import type { Subject } from './subject';

export const fieldSubjects: Subject[] = [
  {
    path: 'masked-fields',
    name: 'Masked and dark fields',
    load: () => import('./fields/masked-fields').then((m) => m.MaskedFields),
  },
  { path: 'dropdowns', name: 'Dropdowns', load: () => import('./fields/dropdowns').then((m) => m.Dropdowns) },
  { path: 'expanders', name: 'Expanders', load: () => import('./fields/expanders').then((m) => m.Expanders) },
  {
    path: 'people-pickers',
    name: 'People and dashboards',
    load: () => import('./fields/people-pickers').then((m) => m.PeoplePickers),
  },
];
