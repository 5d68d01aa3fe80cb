/*
 * Runs LookupMapService with the helpers that Angular injects, so number formats and date texts
 * are checked together with the mapping. The cases cover fallbacks, search text, the choice of
 * time zones, and a recurrence's way to its wire forms and back. Expected dates are built from
 * local parts, so they hold in whatever zone the tests run.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { LookupMapService } from './lookup-map-service';
import { MessageRecurrence } from '../messages/message-recurrence';
import { MessageRepeatMode, MonthDayMode, RepeatStopMode } from '../messages/repeat-modes';

describe('LookupMapService', () => {
  let service: LookupMapService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    service = TestBed.inject(LookupMapService);
  });
  // Runs even after a failed test, so a frozen clock can't leak into the next one.
  afterEach(() => vi.useRealTimers());

  it('takes the creation of a group for its last edit when it was never edited', () => {
    // Months count from 0, so this is noon on 10 June. The group was made at noon on 9 June, which
    // gives '1 day ago'.
    vi.useFakeTimers({ now: new Date(2026, 5, 10, 12) });
    const dateCreatedUTC = new Date(2026, 5, 9, 12).toISOString();
    const dto = { id: 1, name: 'Recall', isKeyword: false, lastMessageSentUTC: null, lastEditedUTC: null };
    expect(service.mapContactGroup({ ...dto, dateCreatedUTC })).toMatchObject({
      lastEditedUTC: new Date(2026, 5, 9, 12),
      lastEditedText: '1 day ago',
      lastMessageText: null,
    });
  });

  it('finds a contact by number and name', () => {
    const dto = { contactId: 1, customerId: 2, friendlyName: 'Dana Okafor', isSuppressed: false, optedOutUTC: null };
    const contact = service.mapContactLookup({ ...dto, phoneNumber: '+12025550131' });
    expect(contact.search).toBe('202-555-0131 Dana Okafor');
  });

  it('offers the time zones of the accounts, from west to east', () => {
    // Out of order on purpose, with one zone that isn't allowed: Tokyo must drop out and Pacific
    // must move ahead of Eastern.
    const zones = ['Eastern Standard Time', 'Tokyo Standard Time', 'Pacific Standard Time'];
    const offered = service.mapTimeZones(zones.map((id) => ({ id, name: id })));
    expect(offered.map(({ id }) => id)).toEqual(['Pacific Standard Time', 'Eastern Standard Time']);
  });

  it('keeps a recurrence whole on both roads to the server and back', () => {
    // The plain numbers all differ (2, 3, 5, 4, 6, 7, 8), so a mapping that swaps two of them
    // fails.
    const recurrence = new MessageRecurrence({
      repeatMode: MessageRepeatMode.RepeatMonths,
      repeatInDays: 2,
      repeatInWeeks: 3,
      repeatInWeekdaysMask: 5,
      repeatInMonths: 4,
      repeatInMonthsMode: MonthDayMode.Last,
      repeatInMonthsKind: 6,
      repeatInYears: 7,
      repeatStopMode: RepeatStopMode.UntilDate,
      repeatStopDate: new Date(2026, 11, 24),
      repeatStopAfter: 8,
    });
    // Going through JSON leaves only what can really travel; a Date would come back as a string.
    const wire = JSON.stringify(service.mapToMessageRecurrenceDto(recurrence));
    expect(service.mapToMessageRecurrence(JSON.parse(wire))).toEqual(recurrence);
    // The cast lets scheduleString in, which must not reach the wire.
    const vm = JSON.stringify(service.mapToMessageRecurrenceDtoVm({ ...recurrence, scheduleString: 'any' } as never));
    expect(vm).not.toContain('any');
    expect(service.mapToMessageRecurrenceFromVm(JSON.parse(vm))).toEqual(recurrence);
    expect(service.mapToMessageRecurrenceDto(new MessageRecurrence())?.RepeatStopDate).toBeNull();
    expect(service.mapToMessageRecurrenceDto(null)).toBeNull();
  });

  it('keeps the day on which a recurrence ends, wherever it was chosen', () => {
    // In UTC the first is 11:00 on 23 December and the second 10:00 on 24 December. Both must give
    // the 24th, as the written day counts and not the instant.
    for (const repeatStopDate of ['2026-12-24T00:00:00+13:00', '2026-12-24T00:00:00-10:00']) {
      const recurrence = service.mapToMessageRecurrenceFromVm({ repeatStopDate } as never);
      expect(recurrence?.repeatStopDate).toEqual(new Date(2026, 11, 24));
    }
  });
});
