import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { format } from 'date-fns';
import { DateTimeService } from '../../core/time/date-time-service';

/** Such as "9:05 AM ET on Mar 5,2027": campaigns go by the time of the east coast. */
@Pipe({ name: 'vlmEasternTime' })
export class EasternTimePipe implements PipeTransform {
  private readonly dateTimeService = inject(DateTimeService);

  transform(date: Date): string {
    return format(this.dateTimeService.inZone(date, 'Eastern Standard Time'), "h:mm a 'ET on' MMM d,yyyy");
  }
}
