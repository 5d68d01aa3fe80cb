import type { WritableSignal } from '@angular/core';
import { signal } from '@angular/core';
import { endOfToday, format, isValid, startOfMonth, startOfToday, startOfYear, subDays } from 'date-fns';
import type { ReportState } from '../../session/preferences/user-service';

export type ReportRangeMode = 'today' | '7days' | '30days' | 'month' | 'year' | 'custom';

/** The dates of a report, from the first instant to the last, and the preset that they come from. */
export interface ReportDateRangeFilter {
  readonly rangeMode: ReportRangeMode;
  readonly customRangeStart: Date;
  readonly customRangeEnd: Date;
}

interface RangePreset {
  mode: ReportRangeMode;
  name: string;
  start: () => Date;
}

/** Each ends today. */
export const rangePresets: readonly RangePreset[] = [
  { mode: 'today', name: 'Today', start: startOfToday },
  { mode: '7days', name: 'Last 7 days', start: () => subDays(startOfToday(), 7) },
  { mode: '30days', name: 'Last 30 days', start: () => subDays(startOfToday(), 30) },
  { mode: 'month', name: 'This month', start: () => startOfMonth(startOfToday()) },
  { mode: 'year', name: 'This year', start: () => startOfYear(startOfToday()) },
];

function findPreset(mode: unknown): RangePreset | undefined {
  return rangePresets.find((preset) => preset.mode === mode);
}

/** The range of a preset, with the dates that it has today. */
export function presetRange(mode: ReportRangeMode): ReportDateRangeFilter {
  const preset = findPreset(mode) ?? rangePresets[2];
  return { rangeMode: preset.mode, customRangeStart: preset.start(), customRangeEnd: endOfToday() };
}

/** The same choice; since a preset was chosen, another day may have begun. */
export function renewedRange(range: ReportDateRangeFilter): ReportDateRangeFilter {
  return range.rangeMode === 'custom' ? range : presetRange(range.rangeMode);
}

export function customRange(customRangeStart: Date, customRangeEnd: Date): ReportDateRangeFilter {
  return { rangeMode: 'custom', customRangeStart, customRangeEnd };
}

/** What the filter is called where it is closed. */
export function rangeCaption({ rangeMode, customRangeStart, customRangeEnd }: ReportDateRangeFilter): string {
  const days = [customRangeStart, customRangeEnd].map((date) => format(date, 'MM/dd/yy'));
  return findPreset(rangeMode)?.name ?? `Custom: ${days.join(' - ')}`;
}

/**
 * The dates that a report is asked for; its filter shows and changes them. Unknown until those of the user's last visit
 * have been read, so that nothing is loaded for others first. A preset that was saved has today's dates.
 * What else a report keeps is only handed to `restore` together with dates.
 */
export function reportRange<S extends ReportState>(
  read?: () => Promise<S | undefined>,
  restore?: (saved: S) => void,
): WritableSignal<ReportDateRangeFilter | undefined> {
  const range = signal<ReportDateRangeFilter | undefined>(undefined);
  const begin = (saved?: S) => {
    // What the user has chosen meanwhile counts.
    if (range()) return;
    if (!saved || !isValid(saved.startDate) || !isValid(saved.endDate)) {
      range.set(presetRange('30days'));
      return;
    }
    restore?.(saved);
    const preset = findPreset(saved.filterRangeMode);
    range.set(preset ? presetRange(preset.mode) : customRange(saved.startDate, saved.endDate));
  };
  (read?.() ?? Promise.resolve(undefined)).then(begin, () => begin());
  return range;
}
