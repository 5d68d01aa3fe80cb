import { TestBed } from '@angular/core/testing';
import { DraftStore } from '../composer/drafts/draft-store';
import { ContactService } from '../contacts';
import { DialogService } from '../kit/dialogs/dialog-service';
import type { ComposeMessageRequest } from './message-requests';
import { MessagingService } from './messaging-service';

type Write = (draftKey: string) => Promise<unknown>;

it('brings back what was written to a suppressed contact, once their form has closed', async () => {
  const opened: ComposeMessageRequest[] = [];
  const ask = async (_: unknown, data: ComposeMessageRequest) => {
    opened.push({ ...data });
    if (opened.length > 1) return undefined;
    Object.assign(data, { contactId: 11, message: 'Hi' });
    return { contactId: 11, locationId: 1 };
  };
  const editContact = vi.fn(async () => ({}));
  TestBed.configureTestingModule({
    providers: [
      { provide: ContactService, useValue: { editContact } },
      { provide: DialogService, useValue: { ask } },
      { provide: DraftStore, useValue: { hold: (_: string, isBegun: boolean, write: Write) => write(`${isBegun}`) } },
    ],
  });
  const request = {};
  await TestBed.inject(MessagingService).composeMessage(request);
  expect(editContact).toHaveBeenCalledExactlyOnceWith({ contactId: 11, locationId: 1 });
  expect(opened).toEqual([{ draftKey: 'false' }, { contactId: 11, message: 'Hi', draftKey: 'true' }]);
  // Its owner may use it again.
  expect(request).toEqual({});
});
