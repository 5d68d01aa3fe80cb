import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { TestSession } from '../../testing/test-session';
import { MessageComposer } from './message-composer';
import { PhoneNumberNavigationService } from './phone-number-navigation-service';

it('looks a number up on the wanted dashboard and opens its conversation, else a new message', async () => {
  // The number belongs to two contacts of the second dashboard.
  const getContactsLookup = async (id: number) => (id === 2 ? [{ contactId: 12 }, { contactId: 13 }] : []);
  const composeMessage = vi.fn();
  const closeAll = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] }).providers,
      { provide: LookupApiService, useValue: { getContactsLookup } },
      { provide: MessageComposer, useValue: { composeMessage } },
      { provide: DialogService, useValue: { closeAll } },
    ],
  });
  const service = TestBed.inject(PhoneNumberNavigationService);
  const router = TestBed.inject(Router);

  await service.changeScreenByPhoneNumber('2025550131');
  await vi.waitFor(() => expect(composeMessage).toHaveBeenCalledWith({ phoneNumber: '2025550131' }, undefined));
  expect(router.url).toBe('/');

  await service.changeScreenByPhoneNumber('2025550131', 2);
  await vi.waitFor(() => expect(router.url).toBe('/app/thread/12'));
  expect(closeAll).toHaveBeenCalledTimes(2);
});
