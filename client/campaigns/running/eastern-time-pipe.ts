import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

const format = new Intl.DateTimeFormat('en-US', {
  timeZone: 'America/New_York',
  ...{ month: 'short', day: 'numeric', year: 'numeric', hour: 'numeric', minute: '2-digit' },
});

/** Such as "9:05 AM ET on Mar 5,2027": campaigns go by the time of the east coast. */
@Pipe({ name: 'vlmEasternTime' })
export class EasternTimePipe implements PipeTransform {
  transform(date: Date): string {
    const part = Object.fromEntries(format.formatToParts(date).map(({ type, value }) => [type, value]));
    return `${part['hour']}:${part['minute']} ${part['dayPeriod']} ET on ${part['month']} ${part['day']},${part['year']}`;
  }
}
