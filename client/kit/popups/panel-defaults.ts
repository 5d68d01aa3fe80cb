import type { Modifier } from './anchored-panel';

/** Beside its button, the lower edges in line; moved up or down where the window is too low. */
export const beside: readonly Modifier[] = [
  { name: 'preventOverflow', options: { mainAxis: true, altAxis: true, rootBoundary: 'document' } },
  { name: 'flip', enabled: false },
  { name: 'offset', options: { offset: [40, -40] } },
];
