/** A label that a dashboard's users put on contacts. */
export interface ContactTag {
  id: number;
  tagName: string;
  tagColor: string;
  /** A text colour readable on the tag's own. */
  contrastColor: string;
}
