import { computed, Directive, signal } from '@angular/core';
import { isValid } from 'date-fns';
import { DialogBase } from '../dialog-base';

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

/** Asks for two times. */
@Directive()
export abstract class RangeDialogBase extends DialogBase<RangeData, RangeResult> {
  protected readonly ends = [
    { name: this.data.time1Name, time: signal<unknown>(this.data.time1) },
    { name: this.data.time2Name, time: signal<unknown>(this.data.time2) },
  ];
  protected readonly range = computed(() => rangeOf(this.ends[0].time(), this.ends[1].time()));
  /** Below 0 while the first time is the earlier one; no number while one of them is missing. */
  protected readonly order = computed(() => {
    const range = this.range();
    return range ? range.start.getTime() - range.end.getTime() : NaN;
  });
}
