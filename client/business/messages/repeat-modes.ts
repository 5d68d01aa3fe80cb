export const MessageRepeatMode = { RepeatDays: 1, RepeatWeeks: 2, RepeatMonths: 3, RepeatYears: 4 } as const;
export type MessageRepeatMode = (typeof MessageRepeatMode)[keyof typeof MessageRepeatMode];

/** The day of a monthly repetition: the day with a number, or one week's day. */
export const MonthDayMode = { DayOfMonth: 0, First: 1, Second: 2, Third: 3, Fourth: 4, Last: 5 } as const;
export type MonthDayMode = (typeof MonthDayMode)[keyof typeof MonthDayMode];

export const RepeatStopMode = { Never: 1, UntilDate: 2, AfterLimitedNumber: 3 } as const;
export type RepeatStopMode = (typeof RepeatStopMode)[keyof typeof RepeatStopMode];
