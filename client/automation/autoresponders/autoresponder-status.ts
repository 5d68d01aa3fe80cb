import { format } from 'date-fns';
import type { SchedulePeriod } from '../schedule/schedule-period';
import { minuteOf } from '../schedule/schedule-period';
import { weekdays } from '../schedule/weekdays';
import type { Autoresponder } from './autoresponder';
import { typeOf } from './autoresponder';

export interface AutoresponderStatus {
  status: 'On' | 'Off';
  /** Until or from when it answers, such as "until 6:00 PM". */
  statusComment: string;
}

/** What a row says of an autoresponse. The time is now, as the dashboard's clocks show it. */
export function calcAutoresponderStatus(
  autoresponder: Autoresponder,
  officeHours: readonly SchedulePeriod[],
  now: Date,
): AutoresponderStatus {
  const { value, goesBy } = typeOf(autoresponder) ?? { goesBy: 'switch' };
  const periods = { office: officeHours, schedule: autoresponder.schedule, switch: undefined }[goesBy];
  if (!autoresponder.isEnabled) return { status: 'Off', statusComment: '' };
  if (!periods) return { status: 'On', statusComment: '' };
  const change = findNextChange(periods, now);
  const missing = goesBy === 'office' ? 'office hours are' : 'a schedule is';
  if (!change) return { status: 'On', statusComment: `once ${missing} set` };
  // Outside the office hours it is the other way round.
  const isAnswering = change.isOpen !== (value === 'OfficeClosed');
  return { status: 'On', statusComment: `${isAnswering ? 'until' : 'from'} ${change.text}` };
}

/** Whether a period runs now, and when that changes. */
function findNextChange(periods: readonly SchedulePeriod[], now: Date): { isOpen: boolean; text: string } | undefined {
  const present = minuteOf(now);
  for (let days = 0; days <= 7; days++) {
    const dayNumber = (now.getDay() + days) % 7;
    const ofDay = periods.flatMap(({ periodStart, periodEnd, ...period }) =>
      period.dayNumber === dayNumber && periodStart && periodEnd ? [{ start: periodStart, end: periodEnd }] : [],
    );
    const running = ofDay.find(({ start, end }) => minuteOf(start) <= present && present <= minuteOf(end));
    if (days === 0 && running) return { isOpen: true, text: format(running.end, 'h:mm a') };
    const starts = ofDay.map(({ start }) => start).filter((start) => days > 0 || minuteOf(start) > present);
    const [next] = starts.sort((a, b) => minuteOf(a) - minuteOf(b));
    if (!next) continue;
    const time = format(next, 'h:mm a');
    return { isOpen: false, text: days === 0 ? time : `${weekdays[dayNumber].slice(0, 3)} ${time}` };
  }
  return undefined;
}
