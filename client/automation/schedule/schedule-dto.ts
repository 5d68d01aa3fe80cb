/** A time of the week, by the dashboard's clocks; the times are written as "17:30:00". */
export interface SchedulePeriodDto {
  /** 0 for Sunday. */
  dayNumber: number;
  periodStart: string;
  periodEnd: string;
  seq?: number;
}
