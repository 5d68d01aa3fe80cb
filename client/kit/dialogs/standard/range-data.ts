import { isValid } from 'date-fns';

export interface RangeData {
  header?: string;
  time1Name?: string;
  time2Name?: string;
  time1?: Date;
  time2?: Date;
}

export interface RangeResult {
  start: Date;
  end: Date;
}

/** The two times where both are valid. A picker also hands over none, or what could not be read. */
export function rangeOf(start: unknown, end: unknown): RangeResult | undefined {
  return start instanceof Date && end instanceof Date && isValid(start) && isValid(end) ? { start, end } : undefined;
}
