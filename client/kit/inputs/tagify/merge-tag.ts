export const MergeFieldType = {
  mergeField: 'mergeField',
  userMergeField: 'userMergeField',
  reviewsField: 'reviewsField',
  linksField: 'linksField',
  mergeDataField: 'mergeDataField',
} as const;
export type MergeFieldType = (typeof MergeFieldType)[keyof typeof MergeFieldType];

/** A merge field that can stand in a message: a chip for whoever writes it, a token for the server. */
export interface MergeTag {
  /** What the chip shows. */
  text: string;
  /** The token. */
  value: string;
  payload?: MergeTagPayload;
}

export interface MergeTagPayload {
  data: unknown;
  id: string | number;
  /** Whether the chip is marked as lacking a value. */
  alert: boolean;
  type: MergeFieldType;
}

export interface MergeTagUpdate {
  /** The token of the chips to draw anew. */
  valueKey: string;
  tag: MergeTag;
}
