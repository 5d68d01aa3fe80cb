export interface CalendarDay {
  year: number;
  /** From 1 to 12. */
  month: number;
  day: number;
}

export interface CalendarSettings {
  dateRange: false;
  /** "mm" is the month's number, "mmm" its short name. */
  dateFormat: string;
  /** Without effect: the calendar lies above the whole page wherever the control stands. */
  appendSelectorToBody: boolean;
  focusInputOnDateSelect: boolean;
  openSelectorTopOfInput: boolean;
  selectorHeight: string;
  selectorWidth: string;
  /** The style class of the pop-over that holds the calendar. */
  stylesData: { selector: string };
  /** The last day that can't be chosen. */
  disableUntil?: CalendarDay;
}

export const calendarDefaults: CalendarSettings = {
  dateRange: false,
  dateFormat: 'mm-dd-yyyy',
  appendSelectorToBody: true,
  focusInputOnDateSelect: false,
  openSelectorTopOfInput: true,
  selectorHeight: '320px',
  selectorWidth: '340px',
  stylesData: { selector: 'vlm-dp-popover' },
};
