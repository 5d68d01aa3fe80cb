import { TestBed } from '@angular/core/testing';
import { ContactService } from '../contacts';
import { DialogService } from '../kit/dialogs/dialog-service';
import type { ComposeMessageRequest } from './message-requests';
import { MessagingService } from './messaging-service';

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
    ],
  });
  const request = {};
  await TestBed.inject(MessagingService).composeMessage(request);
  expect(editContact).toHaveBeenCalledExactlyOnceWith({ contactId: 11, locationId: 1 });
  expect(opened).toEqual([{}, { contactId: 11, message: 'Hi' }]);
  // Its owner may use it again.
  expect(request).toEqual({});
});
