/*
 * Lets a reply fail through an API that rejects, with the real ReplySender, DraftStore and events
 * service, and checks that its text outlasts a later sent event for the same customer.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ThreadContact } from '../../business/contacts/thread-contact';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { DraftStore } from '../../composer/drafts/draft-store';
import { ReplySender } from './reply-sender';

it('leaves a reply that failed behind its user’s back as a draft, also when another message is sent', async () => {
  const sendReplyMessage = () => Promise.reject(new Error('Out of reach'));
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: MessagingApiService, useValue: { sendReplyMessage } },
      { provide: VlmNotificationService, useValue: { showError2: () => undefined } },
    ],
  });
  const drafts = TestBed.inject(DraftStore);
  const contact = Object.assign(new ThreadContact(), { customerDetailsId: 51 });
  const reply = TestBed.inject(ReplySender).send(101, contact, { MessageToSend: 'Hi Luis' } as never);
  // The rejection is handled only once the test awaits, so this draft is there in time for
  // keepDraft, which clears its typedSince.
  drafts.set(51, { message: 'Hi Luis', typedSince: '' });
  expect(await reply).toBe(false);
  // Stands for another message to customer 51, sent after the failure.
  TestBed.inject(MessagingEventsService).messageSent({ customerId: 51 } as never);
  expect(drafts.get(51)?.message).toBe('Hi Luis');
});
