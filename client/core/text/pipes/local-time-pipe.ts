import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import { LocalDatePipe } from './local-date-pipe';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmLocalTime' })
export class LocalTimePipe implements PipeTransform {
  private readonly localDate = inject(LocalDatePipe);

  transform(date: Date | null | undefined): string {
    return this.localDate.transform(date, 'h:mm a');
  }
}
