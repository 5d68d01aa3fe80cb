/*
 * Checks both directions of the mapping: the bodies that send a text, and the records made from
 * the server's answers. The service runs with its real helpers for attachments, dates and lookups,
 * so a change in one of those can fail these tests too. No request is sent.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { MessageRecurrence } from './message-recurrence';
import { MessagingMapService } from './messaging-map-service';

describe('MessagingMapService', () => {
  let service: MessagingMapService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    service = TestBed.inject(MessagingMapService);
  });

  it('sends a plain text without signature, media or recurrence', () => {
    // The trip through JSON drops fields that are undefined, such as ScheduleDateTime and
    // MessageUid, which leaves what a JSON body would carry. The signature was left out as well,
    // but its default makes it 0.
    expect(JSON.parse(JSON.stringify(service.mapSingleMessageRequest(7, 'Hello', '2025550131')))).toEqual({
      message: 'Hello',
      locationId: 7,
      toPhoneNumber: '2025550131',
      MMSMedias: [],
      AutoSignatureId: 0,
      IsRecurring: false,
      RecurringMessageSettings: null,
    });
  });

  it('sends a reply with all that goes with it', () => {
    const media = [{ url: '/media/1.png', mimeType: 'image/png', shouldBeCopied: true, size: 9 }];
    const sendAt = new Date();
    // The arguments after 42 follow the SendOptions order. The null signature stays null, because
    // a default applies to undefined alone.
    const body = service.mapReplyMessageRequest(7, 'Hi', 42, null, media, sendAt, true, [5], new MessageRecurrence());
    expect(body).toMatchObject({
      customerDetailsId: 42,
      MMSMedias: [{ MediaURL: '/media/1.png', MimeType: 'image/png', ShouldBeCopied: true }],
      AutoSignatureId: null,
      ScheduleDateTime: sendAt,
      IsGeolocationRequested: true,
      VCardIds: [5],
      IsRecurring: true,
      RecurringMessageSettings: { RepeatInDays: 1 },
    });
  });

  it('turns the answer to a scheduled text into the event for the open screens', () => {
    const answer = { messageId: 1, messageUid: 'u1', scheduledTimeUtc: '2026-06-01T14:30:00', status: 'scheduled' };
    // The cast lets the answer hold just the fields that matter here.
    const result = service.mapMessageSendResult({ ...answer, mediaUrls: ['/media/plan.pdf?se=1'] } as never);
    // The scheduled time has no zone mark and is read as UTC. It also becomes the message's
    // timestamp, which the answer does not give.
    expect(result.mapToIMessageSentEvent()).toMatchObject({
      id: 1,
      messageUniqueIdentifier: 'u1',
      scheduledTime: new Date(Date.UTC(2026, 5, 1, 14, 30)),
      messageTimestamp: new Date(Date.UTC(2026, 5, 1, 14, 30)),
      medias: [{ url: '/media/plan.pdf?se=1', size: 0, isPdf: true, isVideo: false }],
    });
  });

  it('holds the click rate in percent', () => {
    // 0.125 times 100 is 12.5, and the missing clicks become an empty list.
    const urls = [{ url: 'https://harbor.example', uniqueClicks: 1, clickRate: 0.125 }];
    expect(service.mapMessageClickThrough({ messageId: 1, urls }).urls).toEqual([
      { url: 'https://harbor.example', uniqueClicks: 1, clickRate: 12.5, clicks: [] },
    ]);
  });
});
