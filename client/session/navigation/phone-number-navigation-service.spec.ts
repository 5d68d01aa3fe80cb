import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { NavigationService } from '../../core/navigation/navigation-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { PermissionsService } from '../permissions/permissions-service';
import { MessageComposer } from './message-composer';
import { PhoneNumberNavigationService } from './phone-number-navigation-service';

it('looks a number up on the wanted dashboard and opens its conversation, else a new message', async () => {
  const store = {
    selectedLocation: { id: 1 },
    setCurrentLocationId: async (id: number) => void (store.selectedLocation = { id }),
  };
  // The number belongs to two contacts of the second dashboard.
  const getContactsLookup = async (id: number) => (id === 2 ? [{ contactId: 12 }, { contactId: 13 }] : []);
  const navigateToThread = vi.fn();
  const composeMessage = vi.fn();
  const closeAll = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: PermissionsService, useValue: store },
      { provide: LookupApiService, useValue: { getContactsLookup } },
      { provide: NavigationService, useValue: { navigateToThread } },
      { provide: MessageComposer, useValue: { composeMessage } },
      { provide: DialogService, useValue: { closeAll } },
    ],
  });
  const service = TestBed.inject(PhoneNumberNavigationService);

  await service.changeScreenByPhoneNumber('2025550131');
  await vi.waitFor(() => expect(composeMessage).toHaveBeenCalledWith({ phoneNumber: '2025550131' }, undefined));
  expect(navigateToThread).not.toHaveBeenCalled();

  await service.changeScreenByPhoneNumber('2025550131', 2);
  await vi.waitFor(() => expect(navigateToThread).toHaveBeenCalledExactlyOnceWith(12));
  expect(closeAll).toHaveBeenCalledTimes(2);
});
