/*
 * Checks the status text of enabled autoresponses at fixed times against office hours on weekdays.
 */
import { timeAt } from '../schedule/schedule-period';
import { calcAutoresponderStatus } from './autoresponder-status';
import { AutoresponderType } from './autoresponder-type';

const { CustomSchedule, Manual, OfficeClosed, OfficeOpen } = AutoresponderType;
/**
 * Days count as in `Date.getDay`, so 1 to 5 are Monday to Friday.
 */
const weekdaysFrom9To17 = [1, 2, 3, 4, 5].map((dayNumber) => ({
  dayNumber,
  periodStart: timeAt(9 * 60),
  periodEnd: timeAt(17 * 60),
}));

// On Friday at 18:00 the office has closed and the weekend has no periods, so the next change is
// Monday at 9:00.
it.each([
  // The 1st of January 2027 is a Friday.
  [OfficeOpen, '2027-01-01T10:00', 'until 5:00 PM'],
  [OfficeClosed, '2027-01-01T10:00', 'from 5:00 PM'],
  [OfficeOpen, '2027-01-01T08:00', 'from 9:00 AM'],
  [OfficeClosed, '2027-01-01T18:00', 'until Mon 9:00 AM'],
  [CustomSchedule, '2027-01-01T18:00', 'once a schedule is set'],
  [Manual, '2027-01-01T18:00', ''],
])('says of %s at %s that it answers "%s"', (autoresponderType, now, statusComment) => {
  // The empty schedule is what makes CustomSchedule ask for one.
  const response = { locationId: 1, name: '', message: '', autoresponderType, isEnabled: true, schedule: [] };
  expect(calcAutoresponderStatus(response, weekdaysFrom9To17, new Date(now))).toEqual({ status: 'On', statusComment });
});
