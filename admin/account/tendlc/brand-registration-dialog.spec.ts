/*
 * Plays one edit of a stored brand through a save that fails and a second one that succeeds.
 * Requests are answered by hand, in the order in which the dialog sends them, so each step also
 * checks what is not sent.
 */
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { NEVER } from 'rxjs';
import { BrandRegistrationDialog } from './brand-registration-dialog';

/**
 * The entity type 99 is the unknown one. The state is filled in, so that its removal shows in the
 * saved body.
 */
const brand = {
  id: 1,
  tcrBrandId: 'B-1',
  tenDlcEntityTypeId: 99,
  tenDlcVerticalId: 10,
  name: 'Harbor Dental',
  legalName: 'Harbor Dental LLC',
  ein: '12-3456789',
  einCountryCode: 'US',
  brandPhoneNumber: '2025550100',
  streetAddress: '12 Harbor Street',
  city: 'Washington',
  state: 'VA',
  postalCode: '22747',
  countryCode: 'US',
  email: 'office@harbor.example',
  websiteUrl: 'https://harbor.example',
};

it('saves a brand that moves to another country without its state, and an unknown type as it came', async () => {
  const closeDialog = vi.fn();
  // Events never fire here, so a call of `closeDialog` comes from the dialog's own code.
  const dialogs = {
    getData: () => ({ data: { accountId: 1, tCRBrandId: 'B-1' } }),
    getModalSafe: () => undefined,
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog,
  };
  const providers = [{ provide: DialogService, useValue: dialogs }];
  const { openRequests, press, request } = openAnsweredPage(BrandRegistrationDialog, new TestSession(), providers);
  (await request('brands/B-1')).flush(brand);
  // The fields get their values a moment after they are drawn.
  await openRequests();
  await press('Country');
  await press('Germany');
  // The state is asked for until then.
  await openRequests();
  await press('Save');
  // The customer has entered more since.
  const latest = { ...brand, stockSymbol: 'HRBR' };
  // A save reads the brand again before it posts, so this second read has to be answered first.
  (await request('brands/B-1')).flush(latest);
  const saving = await request('tendlc/brands');
  // Country and state come from the edit. The stock symbol and type 99 come from the latest read
  // and must not get lost.
  expect(saving.request.body).toMatchObject({ ...latest, countryCode: 'DE', state: '' });
  // The first save is still waiting for its answer, so another press must send nothing.
  await press('Save');
  expect(await openRequests()).toEqual([]);
  saving.flush({ message: 'Busy' }, { status: 500, statusText: 'Error' });
  await openRequests();
  expect(closeDialog).not.toHaveBeenCalled();

  // After the failure the dialog is still open, and the next try starts with a fresh read again.
  await press('Save');
  (await request('brands/B-1')).flush(latest);
  const second = await request('tendlc/brands');
  // The first may have been stored all the same.
  expect(second.request.body.requestUid).toBe(saving.request.body.requestUid);
  second.flush(null);
  await vi.waitFor(() => expect(closeDialog).toHaveBeenCalled());
});
