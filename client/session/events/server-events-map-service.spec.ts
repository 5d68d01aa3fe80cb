/*
 * Checks the conversion of hub records with the real map service from the test injector and a
 * TestSession behind it. Sparse records are cast to the server's types, so each test names just
 * the fields it depends on. The tests of dates sign in first, with a dashboard in a known time
 * zone, because local times and schedule texts depend on it.
 */
import { TestBed } from '@angular/core/testing';
import type { BroadcastMessageServerEvent, GroupMessageDto, ScheduledGroupMessageDto } from './server-event-dto';
import { TestSession } from '../../testing/test-session';
import { ServerEventsMapService } from './server-events-map-service';

describe('ServerEventsMapService', () => {
  let service: ServerEventsMapService;
  let session: TestSession;

  beforeEach(() => {
    session = new TestSession();
    TestBed.configureTestingModule({ providers: session.providers });
    service = TestBed.inject(ServerEventsMapService);
  });

  it('takes the number that a message was sent to when its contact has none', () => {
    const event = (CustomerPhoneNumber: string) =>
      service.mapBroadcastMessageEvent({
        CustomerPhoneNumber,
        EnteredPhoneNumber: '2025550101',
        Geocoordinates: { Latitude: 38.9, Longitude: -77 },
        MediaUrls: ['/media/walk.mp4'],
      } as BroadcastMessageServerEvent);
    expect(event('2025550131')).toMatchObject({ phoneNumber: '2025550131', latitude: 38.9, tags: [], contactTags: [] });
    // The empty string must fall through to the entered number, which a check for null alone would
    // not do.
    expect(event('').phoneNumber).toBe('2025550101');
    expect(event('').media).toEqual([{ url: '/media/walk.mp4', isVideo: true }]);
  });

  it('describes a scheduled group message by its next sending, and shortens a long text', () => {
    session.signIn({ phoneNumbers: [{ id: 1, timeZoneId: 'Mountain Standard Time' }] });
    const message = (MessageText: string) =>
      service.mapScheduledGroupMessage({
        MessageText,
        TotalNumberOfRecipients: 3,
        ScheduledDate: '2026-06-01T12:00:00',
        NextOccurenceDate: '2026-07-03T02:00:00',
        RecurringMessageSettings: { RepeatMode: 4, RepeatInYears: 1, RepeatStopMode: 0, RepeatStopDate: null },
      } as unknown as ScheduledGroupMessageDto);
    // 65 characters are exactly the limit, so the text stays whole; one more is cut and gets the
    // ellipsis.
    const short = message('x'.repeat(65));
    expect(short).toMatchObject({ restrictedText: 'x'.repeat(65), isExpandable: false, textsCount: 3 });
    // Months count from 0 in Date.UTC, so 6 is July: the next sending has replaced the
    // ScheduledDate of June 1.
    expect(short.scheduledDate).toEqual(new Date(Date.UTC(2026, 6, 3, 2)));
    // 02:00 UTC on July 3 is 20:00 on July 2 in Mountain daylight time, so the text must name the
    // day before the UTC date.
    expect(short.recurrence?.scheduleString).toContain('July 2');
    expect(message('x'.repeat(66))).toMatchObject({ restrictedText: `${'x'.repeat(65)}…`, isExpandable: true });
    // 161 characters no longer fit into one text; two segments for each of 3 recipients make 6.
    expect(message('x'.repeat(161)).textsCount).toBe(6);
  });

  it('reads the times of a group message by the clocks of its dashboard, and its cancellation in UTC', () => {
    session.signIn({ phoneNumbers: [{ id: 1, timeZoneId: 'Mountain Standard Time' }] });
    const message = {
      LocationId: 1,
      MessageText: '',
      SentFromUI: '2026-06-01T19:08:00',
      CalcellationDate: '2026-06-02T01:10:00',
    };
    // 19:08 Mountain daylight time is 01:08 UTC on the next day, two minutes before the
    // cancellation, which is not shifted.
    expect(service.mapGroupMessage(message as GroupMessageDto)).toMatchObject({
      sentFromUI: new Date(Date.UTC(2026, 5, 2, 1, 8)),
      calcellationDate: new Date(Date.UTC(2026, 5, 2, 1, 10)),
    });
  });

  it('marks the first unfinished kind of a migration as the current one', () => {
    // Groups has 0 of 0 and must count as finished, or it would hold back the whole migration.
    const done = { Groups: 0, TotalGroups: 0, OptOutAndBlockedContacts: 1, TotalOptOutAndBlockedContacts: 1 };
    const rest = { Users: 2, TotalUsers: 2, Templates: 1, TotalTemplates: 4 };
    const progress = (Contacts: number, Conversations: number) =>
      service.mapZipwhipMigratedEvent({
        locationId: 1,
        ...done,
        ...rest,
        Contacts,
        TotalContacts: 100,
        Conversations,
        TotalConversations: 10,
      });
    const { items, current, percent } = progress(50, 10);
    expect(items.map((item) => item.percent)).toEqual([50, 100, 100, 100, 100, 25]);
    // The six percentages 50, 100, 100, 100, 100 and 25 add up to 475, and each kind weighs the
    // same.
    expect(percent).toBeCloseTo(475 / 6);
    expect(current?.name).toBe('Contacts');
    // Conversations stand at 2 of 10 and come before Templates at 1 of 4, so only the third item
    // is current.
    expect(progress(100, 2).items.map((item) => item.isCurrent)).toEqual([false, false, true, false, false, false]);
  });
});
