/*
 * Runs the overview tab against answered requests to check what becomes of a typed company name
 * whose save fails. A host component supplies the account service and picks the account.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { HasChangesService } from '@client/core/lifecycle/has-changes-service';
import { StandardDialogService } from '@client/kit/dialogs/standard/standard-dialog-service';
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { AdminAccountService } from '../admin-account-service';
import { AdminAccountOverviewTab } from './admin-account-overview';

@Component({
  imports: [AdminAccountOverviewTab],
  template: '<vlm-admin-account-overview />',
  providers: [AdminAccountService],
})
class Host {
  /**
   * The id is set before the tab in the template is created, so the tab starts with account 1.
   */
  constructor() {
    inject(AdminAccountService).accountId.set(1);
  }
}

it('keeps a company name that could not be saved as it was typed, and asks before it is lost', async () => {
  const nameOnScreen = () => document.querySelector<HTMLInputElement>('[label="Company Name"] input')!.value;
  // Agrees to discard only if the typed name is still on screen when the question comes, so a
  // field that had fallen back to 'Harbor Dental' would fail the test.
  const showWarningChanges = vi.fn(async () => ({ discard: nameOnScreen() === 'Harbor Smiles' }));
  const { request, openRequests, type, leave } = openAnsweredPage(Host, new TestSession(), [
    { provide: ActivatedRoute, useFactory: () => inject(Router).routerState.root },
    { provide: StandardDialogService, useValue: { showWarningChanges } },
  ]);
  const account = { accountId: 1, companyName: 'Harbor Dental' };
  const mayLeave = () => TestBed.inject(HasChangesService).canMove();
  for (const list of ['partners/lookup', 'lockedreasons']) (await request(list)).flush([]);
  (await request('account/1')).flush(account);
  await type('Company Name', 'Harbor Smiles');
  leave('Company Name');
  // Leaving the field leads to two requests at this address. The first is answered with the stored
  // account, and the next is the save, which is held open.
  (await request('account/1')).flush(account);
  const saving = await request('account/1');
  // Asked while the save is still open: the warning must wait until its outcome is known.
  const leaving = mayLeave();
  await openRequests();
  expect(showWarningChanges).not.toHaveBeenCalled();

  saving.flush({ message: 'Busy' }, { status: 500, statusText: 'Error' });
  (await request('account/1')).flush(account);
  expect(await leaving).toBe(true);
  expect(showWarningChanges).toHaveBeenCalledOnce();
  // What was discarded is not saved after all when its field goes.
  leave('Company Name');
  expect(await openRequests()).toEqual([]);
});
