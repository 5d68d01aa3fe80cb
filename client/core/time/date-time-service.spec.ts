import { format } from 'date-fns';
import { DateTimeService } from './date-time-service';

describe('DateTimeService', () => {
  const service = new DateTimeService();
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllEnvs();
  });

  it('reads UTC texts with and without their mark as the same instant', () => {
    const expected = Date.UTC(2024, 5, 1, 14, 30);
    expect(service.convertFromUtcDateTimeDTO('2024-06-01T14:30:00')?.getTime()).toBe(expected);
    expect(service.convertFromUtcDateTimeDTO('2024-06-01T14:30:00Z')?.getTime()).toBe(expected);
  });

  it('writes the local reading, marked as UTC where the server wants it so', () => {
    const date = new Date(2024, 5, 1, 14, 30);
    expect(service.convertToDtoUtcDateString(date)).toBe('2024-06-01T14:30:00Z');
    expect(service.convertToUtcDateTime(date).toISOString()).toBe('2024-06-01T14:30:00.000Z');
    expect(service.convertFromDateTimeDTO(service.convertToDtoDateTimeString(date))).toEqual(date);
  });

  it('reads a time of day only when it is complete', () => {
    expect(service.convertFromTimeDTO('09:45:59')).toEqual(new Date(2000, 1, 1, 9, 45));
    expect(service.convertFromTimeDTO('09:45')).toBeNull();
  });

  it('answers null for what it cannot read, so that no screen stops at a bad date', () => {
    expect(service.convertFromDateTimeDTO('soon')).toBeNull();
    expect(service.convertToDtoDateTimeString(new Date(NaN))).toBeNull();
    expect(service.getDaysStringFromToday(new Date(NaN))).toBeNull();
  });

  it('counts calendar days, also over a clock change', () => {
    // The first Sunday of November has 25 hours where most of the users live.
    vi.useFakeTimers({ now: new Date(2026, 10, 2, 9) });
    const cases: [date: Date, text: string | null][] = [
      [new Date(2026, 10, 2, 23, 59), 'Today'],
      [new Date(2026, 10, 1, 0, 0), '1 day ago'],
      [new Date(2026, 10, 1, 23, 59), '1 day ago'],
      [new Date(2026, 9, 28, 12), '5 days ago'],
      [new Date(2026, 9, 27, 23, 59), null],
    ];
    for (const [date, text] of cases) expect(service.getDaysStringFromToday(date)).toBe(text);
  });

  it('reads when something has just happened, in UTC or by the clocks in its zone, also when it is told late', () => {
    const summer = '2026-07-02T02:40:00Z';
    const eastern = 'Eastern Standard Time';
    const cases: [text: string, now: string, zone: string | undefined, expected: string][] = [
      ['2026-07-02T02:03:12', summer, eastern, '2026-07-02T02:03:12Z'],
      ['2026-07-01T22:03:12.5', summer, eastern, '2026-07-02T02:03:12.5Z'],
      ['2026-07-02T12:03:12', summer, 'AUS Eastern Standard Time', '2026-07-02T02:03:12Z'],
      ['2026-07-01T20:03:12-06:00', summer, eastern, '2026-07-02T02:03:12Z'],
      // The second time that clocks show this hour.
      ['2026-11-01T01:10:00', '2026-11-01T06:10:01Z', eastern, '2026-11-01T06:10:00Z'],
      ['2026-07-01T20:39:12', summer, undefined, '2026-07-02T02:39:12Z'],
    ];
    for (const [text, now, zone, expected] of cases) {
      vi.useFakeTimers({ now: new Date(now) });
      expect(service.convertFromRecentDateTimeDTO(text, zone), text).toEqual(new Date(expected));
    }
  });

  it('reads what the clocks in a zone have shown, also an hour that those of the machine skip', () => {
    vi.stubEnv('TZ', 'America/New_York');
    const read = (text: string, zone?: string) => service.convertFromZonedDateTimeDTO(text, zone);
    expect(read('2027-03-14T02:30:12', 'US Mountain Standard Time')).toEqual(new Date('2027-03-14T09:30:12Z'));
    expect(read('2027-03-14T02:30:12Z', 'US Mountain Standard Time')).toEqual(new Date('2027-03-14T02:30:12Z'));
    for (const zone of [undefined, 'Nowhere Standard Time']) {
      expect(read('2027-03-15T02:30:12', zone)).toEqual(new Date('2027-03-15T06:30:12Z'));
    }
  });

  it('turns instants into the wall clock of a zone and back', () => {
    const summer = new Date(Date.UTC(2026, 6, 1, 16));
    const read = (date: Date, zone: string) => format(service.inZone(date, zone), 'MMM d, h:mm a');
    expect(read(summer, 'Eastern Standard Time')).toBe('Jul 1, 12:00 PM');
    // Arizona keeps its winter time.
    expect(read(summer, 'US Mountain Standard Time')).toBe('Jul 1, 9:00 AM');
    const [day, noon] = [new Date(2026, 6, 1), new Date(2000, 0, 1, 12)];
    expect(service.fromZonedTime(day, noon, 'America/New_York')).toEqual(summer);
    // Where the test runs this hour may be missing; in London it is not.
    const night = service.fromZonedTime(new Date(2027, 2, 14), new Date(2000, 0, 1, 2, 30), 'Europe/London');
    expect(read(night, 'Europe/London')).toBe('Mar 14, 2:30 AM');
  });
});
