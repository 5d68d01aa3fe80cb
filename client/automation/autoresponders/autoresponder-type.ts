/** When an autoresponse answers. */
export const AutoresponderType = {
  OfficeOpen: 'OfficeOpen',
  OfficeClosed: 'OfficeClosed',
  CustomSchedule: 'CustomSchedule',
  Manual: 'Manual',
} as const;
/**
 * The union of the object's values, so the two can't drift apart.
 */
export type AutoresponderType = (typeof AutoresponderType)[keyof typeof AutoresponderType];
