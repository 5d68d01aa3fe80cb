import { TestBed } from '@angular/core/testing';
import { ContactService } from '../contacts';
import { DialogService } from '../kit/dialogs/dialog-service';
import type { ComposeMessageRequest } from './message-requests';
import { MessagingService } from './messaging-service';

/** What the browser answers in turn: nothing for a lock that another tab holds. */
function grantLocks(...locks: ({ name: string } | null)[]) {
  const request = (_name: string, _options: LockOptions, run: (lock: unknown) => unknown) => run(locks.shift());
  vi.stubGlobal('navigator', { locks: { request } });
}

afterEach(() => vi.unstubAllGlobals());

it('brings back what was written to a suppressed contact, once their form has closed', async () => {
  grantLocks({ name: '' }, null);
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
  expect(opened).toEqual([{ isSecond: false }, { contactId: 11, message: 'Hi', isSecond: true }]);
  // Its owner may use it again.
  expect(request).toEqual({});
});
