/*
 * Runs composeMessage() against a stubbed dialog that first answers with a suppressed contact and
 * then with nothing. Each case compares what the dialog is opened with the second time.
 */
import { TestBed } from '@angular/core/testing';
import { DraftStore } from '../composer/drafts/draft-store';
import { ContactService } from '../contacts';
import { DialogService } from '../kit/dialogs/dialog-service';
import type { ComposeMessageRequest } from './message-requests';
import { MessagingService } from './messaging-service';

type Write = (draftKey: string) => Promise<unknown>;

it('goes on with what was written to a suppressed contact, once their form has closed', async () => {
  const edited = { editScheduledMessageMode: true, message: 'Hi' };
  // In order: nothing was begun, so it does not open again; a draft exists, so its key alone is
  // passed; a text without a draft is passed again; an edited scheduled message comes back with
  // its changes.
  const cases: [request: ComposeMessageRequest, draft: object | undefined, again: ComposeMessageRequest | undefined][] =
    [
      [{ contactId: 11 }, undefined, undefined],
      [{ contactId: 11 }, { message: 'Hi' }, { draftKey: 'new' }],
      [{ message: 'Review us' }, undefined, { message: 'Review us', draftKey: 'new' }],
      [edited, undefined, { ...edited, message: 'Hi Ada' }],
    ];
  for (const [request, draft, again] of cases) {
    const opened: ComposeMessageRequest[] = [];
    const ask = async (_: unknown, data: ComposeMessageRequest) => {
      // Copied, because the service may pass the same object again and the stub changes it below.
      opened.push({ ...data });
      // No answer the second time ends the service's loop, so the contact form opens just once.
      if (opened.length > 1) return undefined;
      // A scheduled message has no draft.
      if (data.editScheduledMessageMode) data.message = 'Hi Ada';
      return { contactId: 11, locationId: 1 };
    };
    const editContact = vi.fn(async () => ({}));
    const drafts = { get: () => draft, hold: (_: string, _isBegun: boolean, write: Write) => write('new') };
    TestBed.configureTestingModule({
      providers: [
        { provide: ContactService, useValue: { editContact } },
        { provide: DialogService, useValue: { ask } },
        { provide: DraftStore, useValue: drafts },
      ],
    });
    await TestBed.inject(MessagingService).composeMessage(request);
    expect(editContact).toHaveBeenCalledExactlyOnceWith({ contactId: 11, locationId: 1 });
    // toEqual ignores undefined properties, so the scheduled case matches although its draftKey is
    // present as undefined.
    expect(opened[1]).toEqual(again);
    // A module that has been injected from cannot be configured again, so each case needs a fresh
    // one.
    TestBed.resetTestingModule();
  }
});
