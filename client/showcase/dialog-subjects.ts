import type { Subject } from './subject';

export const dialogSubjects: Subject[] = [
  { path: 'buttons', name: 'Buttons', load: () => import('./dialogs/buttons').then((m) => m.Buttons) },
  {
    path: 'dialog-frame',
    name: 'Dialog frame',
    load: () => import('./dialogs/dialog-frame').then((m) => m.DialogFrame),
  },
  { path: 'toasts', name: 'Toasts', load: () => import('./dialogs/toasts').then((m) => m.Toasts) },
  { path: 'spinners', name: 'Spinners', load: () => import('./dialogs/spinners').then((m) => m.Spinners) },
  {
    path: 'standard-dialogs',
    name: 'Standard dialogs',
    load: () => import('./dialogs/standard-dialogs').then((m) => m.StandardDialogs),
  },
  {
    path: 'black-dialogs',
    name: 'Dark dialogs',
    load: () => import('./dialogs/black-dialogs').then((m) => m.BlackDialogs),
  },
];
