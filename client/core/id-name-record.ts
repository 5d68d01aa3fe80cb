export interface IdNameRecord {
  id: number;
  name: string;
}

export function toIdNameRecord({ id, name }: IdNameRecord): IdNameRecord {
  return { id, name };
}
