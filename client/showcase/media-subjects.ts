import type { Subject } from './subject';

export const mediaSubjects: Subject[] = [
  { path: 'popups', name: 'Pop-ups and tooltips', load: () => import('./media/popups').then((m) => m.Popups) },
  { path: 'menus', name: 'Menus and panels', load: () => import('./media/menus').then((m) => m.Menus) },
  { path: 'viewer', name: 'Media viewer', load: () => import('./media/viewer').then((m) => m.Viewer) },
  { path: 'loaders', name: 'File loaders', load: () => import('./media/loaders').then((m) => m.Loaders) },
  { path: 'cropper', name: 'Photo cropper', load: () => import('./media/cropper').then((m) => m.Cropper) },
  { path: 'charts', name: 'Charts', load: () => import('./media/charts').then((m) => m.Charts) },
  { path: 'pictures', name: 'Pictures and ratings', load: () => import('./media/pictures').then((m) => m.Pictures) },
];
