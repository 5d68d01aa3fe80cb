/*
 * Drives the carrier registration tab with a fake dialog service and answered requests. One test
 * follows the menu of a campaign row into the edit dialog and the deletion; the other switches
 * accounts while a list is still loading.
 */
import { TestBed } from '@angular/core/testing';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { AdminAccountService } from '../admin-account-service';
import { AdminCarrierRegistrationTab } from './admin-carrier-registration-tab';

const campaign = { id: 'C-1', campaignId: 11, useCaseId: 1, date: '2026-05-04T10:00:00', throughput: 75 };
/**
 * The one status id is given to both the brand and its single campaign.
 */
const brand = (brandName: string, statusId: number) => ({
  id: 'B-1',
  companyId: 1,
  brandName,
  date: '2026-05-04T10:00:00',
  tenDLCBrandVerificationStatusId: statusId,
  campaigns: [{ ...campaign, tenDLCCampaignVerificationStatusId: statusId }],
});

/**
 * The bare ask answers undefined, which the tab takes as a dismissed dialog until a test gives it
 * another answer. The account is chosen after the page is opened, and its requests follow from
 * that.
 */
function openTab() {
  const ask = vi.fn();
  const dialogs = { ask, declareDialog: () => () => undefined };
  const session = new TestSession();
  const providers = [AdminAccountService, { provide: DialogService, useValue: dialogs }];
  const page = openAnsweredPage(AdminCarrierRegistrationTab, session, providers);
  const account = TestBed.inject(AdminAccountService).accountId;
  account.set(1);
  return { ...page, ask, account };
}

it('edits the campaign of a row, and deletes it once that is confirmed for the company', async () => {
  const { ask, request, openRequests } = openTab();
  (await request('account/1')).flush({ accountId: 1, companyName: 'Harbor Dental' });
  (await request('account/1/tendlc')).flush([brand('Harbor Dental', 3)]);
  const choose = async (action: string) => {
    const click = (selector: string, text = '') =>
      vi.waitFor(() => {
        const found = [...document.querySelectorAll<HTMLElement>(selector)].find((each) =>
          each.textContent.includes(text),
        );
        // Throws while the element is not there yet, and vi.waitFor then tries again.
        found!.click();
      });
    await click('[aria-label="Actions for Customer Care"]');
    await click('.vlm-menu-item', action);
  };
  await choose('Edit');
  // The second argument of ask is the data for the dialog. The campaign's own number, 11, goes in
  // as id, next to the id of the brand that holds it.
  expect(ask.mock.lastCall?.[1]).toEqual({ accountId: 1, tCRBrandId: 'B-1', id: 11 });

  await choose('Delete');
  expect(ask.mock.lastCall?.[1].text).toContain('Harbor Dental');
  // The question was not confirmed, so nothing may have been sent.
  expect(await openRequests()).toEqual([]);
  ask.mockResolvedValue({ result: true });
  await choose('Delete');
  expect((await request('tendlc/campaigns/11')).request.method).toBe('DELETE');
});

it('never shows the brands of the account before', async () => {
  const { account, request, text } = openTab();
  // Held open on purpose, so that the answer for account 1 can come after the one for account 2.
  const late = await request('account/1/tendlc');
  account.set(2);
  (await request('account/2/tendlc')).flush([brand('Harbor Kayaks', 6)]);
  // Flushing a cancelled request throws. The test accepts either way of dropping the old list:
  // cancelling its request or ignoring its late answer.
  if (!late.cancelled) late.flush([brand('Harbor Dental', 3)]);
  await vi.waitFor(() => expect(text()).toContain('Harbor Kayaks'));
  expect(text()).not.toContain('Harbor Dental');
});
