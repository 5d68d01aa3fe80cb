import { format } from 'date-fns';
import { TestBed } from '@angular/core/testing';
import { PLATFORM_SPECIFIC } from '../../core/platform/platform-adapter';
import { WebPlatformAdapter } from '../../core/platform/web-platform-adapter';
import { TestSession } from '../../testing/test-session';
import type { ThreadMessageDto } from '../../business/messages/thread-dto';
import { ThreadMapService } from './thread-map-service';

it('reads a message as it is to be shown', () => {
  const session = new TestSession({ phoneNumbers: [{ id: 101, timeZoneId: 'Tokyo Standard Time' }] });
  TestBed.configureTestingModule({
    providers: [session.providers, { provide: PLATFORM_SPECIFIC, useClass: WebPlatformAdapter }],
  });
  const service = TestBed.inject(ThreadMapService);
  const map = (r: Partial<ThreadMessageDto>) =>
    service.mapThreadMessage(
      { mmsAttachments: [], messageTimestampUTC: '2027-01-12T14:00:00', ...r } as never,
      50,
      101,
    );

  const position = { latitude: 0, longitude: -71 };
  expect(map({ ...position, messageDirection: 'R' }).isGeolocationResponse).toBe(true);
  expect(map({ ...position, messageDirection: 'S' }).isGeolocationResponse).toBe(false);
  expect(map({ deliveryStatus: 'sending', mmsAttachments: ['/a.png', '/b.pdf?se=1'] })).toMatchObject({
    customerId: 50,
    deliveryStatus: 'sent',
    messageTimestampUTC: new Date(Date.UTC(2027, 0, 12, 14)),
    mmsAttachments: [{ url: '/b.pdf?se=1' }, { url: '/a.png' }],
    sender: null,
  });
  const redaction = {
    redactedByUserId: 1,
    redactedByUserName: 'Ada Lindqvist',
    redactedDateUtc: '2027-01-12T14:00:00Z',
  };
  expect(map({ message: 'My card is 4111', redaction }).message).toMatch(/^This message was redacted by Ada Lindqvist/);

  // It was chosen for that day by the dashboard's clocks, whatever day it is where the user sits.
  const { messageTimestampUTC } = map({ isScheduled: true, messageTimestampUTC: '2027-01-12T23:00:00' });
  expect(format(messageTimestampUTC!, 'MMM d, h:mm a')).toBe('Jan 13, 8:00 AM');
});
