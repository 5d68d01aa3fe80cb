import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';

/** Stands in a message that asks its recipient for their location. */
export const locationTag: Readonly<MergeTag> = { text: 'Location Request', value: '[LocationRequest]' };
