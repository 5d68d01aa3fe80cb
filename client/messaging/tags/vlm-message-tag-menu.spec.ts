/*
 * Drives the tag menu inside a small host component by clicking buttons by their text, with the
 * real selector and the real tags service behind it. The API, the server events and the toasts are
 * fakes. Promises that a test settles itself make it possible to look at the tags between the
 * click on Save and the server's answer. In that gap the host can also swap the message record, as
 * a list does when it refreshes.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { MessageTag } from '../../business/messages/message-tag';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import type { TaggableMessage } from './taggable-message';
import { VlmMessageTagMenu } from './vlm-message-tag-menu';

/**
 * Ids run from 1 to 4 and sort keys from 0 to 3: Appointment is 1, Question 2, Complaint 3 and
 * Payment 4.
 */
const dashboardTags: MessageTag[] = ['Appointment', 'Question', 'Complaint', 'Payment'].map((name, index) => ({
  id: index + 1,
  locationId: 7,
  name,
  sortKey: index,
  isSelected: false,
}));
const namesOf = (tags: readonly MessageTag[] | undefined) => tags?.map(({ name }) => name);

/**
 * Builds a new record at each call, so a second call with the same id stands for a refreshed list.
 * Appointment and Complaint are carried, in line with the ids 1 and 3 that the fake API returns.
 */
function messageOf(messageId: number): TaggableMessage {
  return {
    messageId,
    messageDirection: 'R',
    message: 'Hello',
    messageTimestampUTC: null,
    customerId: 1,
    deliveryStatus: 'delivered',
    tags: [],
    messageTags: [dashboardTags[0], dashboardTags[2]],
    messageTagsIsLazy: false,
  };
}

@Component({
  imports: [VlmMessageTagMenu],
  template: '<vlm-message-tag-menu [tags]="tags" [message]="message()" [locationId]="7" />',
})
class Host {
  readonly tags = dashboardTags;
  /**
   * A signal, so that a test can put another record in place while the pop-up is open.
   */
  readonly message = signal(messageOf(5));
}

describe('VlmMessageTagMenu', () => {
  const api = { getTagsForMessage: vi.fn(), addTagsForMessage: vi.fn(), removeTagForMessage: vi.fn() };
  const notifyTagsChanged = vi.fn<(message: TaggableMessage, group: string) => void>();
  const showFailure = vi.fn();

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    api.getTagsForMessage.mockResolvedValue([{ id: 1 }, { id: 3 }]);
    // Clearing the mocks forgets the calls but keeps their behaviour, so a refusal set up by one
    // test would reach the next without this reset.
    api.addTagsForMessage.mockReset().mockResolvedValue(undefined);
    api.removeTagForMessage.mockReset().mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [
        { provide: DialogService, useValue: {} },
        { provide: MessagingApiService, useValue: api },
        { provide: ServerEventsService, useValue: { notifyTagsChanged } },
        { provide: VlmNotificationService, useValue: { showFailure } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  async function open() {
    const fixture = TestBed.createComponent(Host);
    const element = fixture.nativeElement as HTMLElement;
    // Moves the fake clock on by 50 ms and lets pending promises run; real waiting would never end
    // under fake timers.
    const settle = () => vi.advanceTimersByTimeAsync(50);
    const click = async (...names: string[]) => {
      // One click at a time, since a click may render the buttons that the next name refers to.
      for (const name of names) {
        [...element.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)!.click();
        await settle();
      }
    };
    await settle();
    await click('');
    return { host: fixture.componentInstance, settle, click, element };
  }

  it('sends what has changed, and announces it once the server has taken it', async () => {
    let accept!: () => void;
    // The request hangs until the test calls accept, which leaves time to look at the state before
    // the answer.
    api.addTagsForMessage.mockReturnValue(new Promise<void>((resolve) => (accept = resolve)));
    const { host, settle, click } = await open();
    // Payment and Question are marked, Appointment is unmarked, and Complaint is switched twice
    // and so ends as it began.
    await click('Payment', 'Question', 'Appointment', 'Complaint', 'Complaint', 'Save');
    // The ids follow the dashboard's order, 2 before 4, although Payment was clicked first.
    expect(api.addTagsForMessage.mock.calls).toEqual([[5, [2, 4]]]);
    expect(api.removeTagForMessage.mock.calls).toEqual([[5, 1]]);
    // The new tags show while the request for the added ones is still open.
    expect(namesOf(host.message().messageTags)).toEqual(['Question', 'Complaint', 'Payment']);
    expect(notifyTagsChanged).not.toHaveBeenCalled();
    accept();
    await settle();
    const [message, group] = notifyTagsChanged.mock.lastCall!;
    expect([message.messageId, namesOf(message.tags), group]).toEqual([
      5,
      ['Question', 'Complaint', 'Payment'],
      'loc_7',
    ]);
  });

  it('puts back what the server refuses, and announces only the rest', async () => {
    // Every addition fails in this test, while removals still succeed.
    api.addTagsForMessage.mockRejectedValue('No');
    const { host, click } = await open();
    await click('Question', 'Save');
    // Question was shown for a moment and has been taken out again.
    expect(namesOf(host.message().messageTags)).toEqual(['Appointment', 'Complaint']);
    expect([showFailure.mock.calls.length, notifyTagsChanged.mock.calls.length]).toEqual([1, 0]);

    await click('');
    // The two changes travel in separate requests: adding Question is refused and removing
    // Appointment is taken, which leaves Complaint alone.
    await click('Question', 'Appointment', 'Save');
    expect(namesOf(host.message().messageTags)).toEqual(['Complaint']);
    expect(namesOf(notifyTagsChanged.mock.lastCall![0].tags)).toEqual(['Complaint']);
  });

  it('shows the tags on the record that has taken the place of the opened one', async () => {
    let refuse!: () => void;
    api.addTagsForMessage.mockReturnValue(new Promise<void>((_, reject) => (refuse = reject)));
    const { host, settle, click } = await open();
    // Same id but a new object, put in place while the pop-up still works on the old one.
    host.message.set(messageOf(5));
    await settle();
    await click('Question', 'Save');
    expect(namesOf(host.message().messageTags)).toEqual(['Appointment', 'Question', 'Complaint']);
    // A second swap, this time between saving and the refusal, so the undoing has to find the
    // third record.
    host.message.update((message) => ({ ...message }));
    await settle();
    refuse();
    await settle();
    expect(namesOf(host.message().messageTags)).toEqual(['Appointment', 'Complaint']);
  });

  it('tags the message it was opened for, although the conversation has a newer one', async () => {
    const { host, settle, click } = await open();
    // The pop-up stays with message 5 while the list already shows message 6, whose tags must not
    // change.
    host.message.set(messageOf(6));
    await settle();
    await click('Question', 'Save');
    expect(api.addTagsForMessage.mock.calls).toEqual([[5, [2]]]);
    expect(namesOf(host.message().messageTags)).toEqual(['Appointment', 'Complaint']);
  });

  it('offers to load the tags again when they could not be had', async () => {
    // Just the first load fails; the retry gets the usual answer.
    api.getTagsForMessage.mockRejectedValueOnce(new Error('Offline'));
    const { click, element } = await open();
    expect(element.querySelector('[role="checkbox"]')).toBeNull();
    await click('Try again', 'Question', 'Save');
    expect(api.addTagsForMessage.mock.calls).toEqual([[5, [2]]]);
  });

  it('sends nothing without a change, and stays open', async () => {
    const { click, element } = await open();
    // Marking and unmarking cancel each other out, so the changes are empty.
    await click('Question', 'Question', 'Save');
    expect([api.addTagsForMessage.mock.calls, notifyTagsChanged.mock.calls]).toEqual([[], []]);
    expect(element.querySelector('vlm-message-tag-selector')).not.toBeNull();
  });
});
