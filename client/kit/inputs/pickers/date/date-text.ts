import { format, isValid, parse, startOfToday } from 'date-fns';
import { calendarDefaults } from './calendar-settings';

/** The calendar's notation writes months in small letters: "mm-dd-yyyy", "mmm dd, yyyy". */
function toPattern(dateFormat: string): string {
  return dateFormat.replaceAll('m', 'M');
}

export function writeDate(date: Date, dateFormat: string): string {
  return format(date, toPattern(dateFormat));
}

/** The start of the day that the text names, in the given notation or in digits, which are quicker to type. */
export function readDate(text: string, dateFormat: string): Date | undefined {
  return readAs(text, dateFormat) ?? readAs(text.replaceAll('/', '-'), calendarDefaults.dateFormat);
}

/** Letters may be small, and a day or month may lack its leading zero. */
function readAs(text: string, dateFormat: string): Date | undefined {
  const date = parse(text.trim(), toPattern(dateFormat), startOfToday());
  const plain = (written: string) => written.toLowerCase().replace(/\b0(?=\d\b)/g, '');
  // Without the comparison the "20" of a year half typed would be the year 20.
  return isValid(date) && plain(writeDate(date, dateFormat)) === plain(text.trim()) ? date : undefined;
}

/** What helps a user whose date could not be read. */
export function dateHelp(dateFormat: string): string {
  return `Please write the date like ${writeDate(new Date(2027, 0, 5), dateFormat)}.`;
}
