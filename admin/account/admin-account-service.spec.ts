/*
 * Tests how AdminAccountService loads and saves, with HTTP requests that each test answers by hand
 * and in the order it chooses. That order is the point: late answers, changes made during a save
 * and refusals are all played through. A save of settings takes two requests, a GET of the stored
 * account and then the PUT, so the tests answer a GET before they expect a PUT.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '@client/testing/test-session';
import { AdminAccountService } from './admin-account-service';

/**
 * An account as the server sends it, its date still text. The type 77 is not among accountTypes,
 * whose ids run from 1 to 6, so a save that dropped unknown ids would be noticed.
 */
const account = (accountId: number, rest = {}) => ({
  accountId,
  companyName: `Company ${accountId}`,
  accountTypeId: 77,
  stopMessage: 'Stop2End',
  signUpDate: '2026-01-05T10:00:00',
  ...rest,
});

describe('AdminAccountService', () => {
  let service: AdminAccountService;
  let http: HttpTestingController;
  // Shared by all the tests, hence cleared before each, or the count of failures would include
  // those of earlier tests.
  const showFailure = vi.fn();

  /** The request that is waiting, or has just been sent. */
  const request = (method: string, id: number) =>
    vi.waitFor(() =>
      http.expectOne((each) => each.method === method && each.url.endsWith(`adminportal/account/${id}`)),
    );
  const answer = async (id: number, rest = {}) => (await request('GET', id)).flush(account(id, rest));
  const open = async (id: number) => {
    service.accountId.set(id);
    await answer(id);
    // The answer still has to pass through several promises after flush, so the signal is waited
    // for.
    await vi.waitFor(() => expect(service.accountOverview()?.accountId).toBe(id));
  };

  beforeEach(() => {
    showFailure.mockClear();
    TestBed.configureTestingModule({
      providers: [
        new TestSession().providers,
        AdminAccountService,
        { provide: VlmNotificationService, useValue: { showFailure } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(AdminAccountService);
  });

  it('shows and saves nothing of an account that is no longer open', async () => {
    service.accountId.set(1);
    const late = await request('GET', 1);
    await open(2);
    // Flushing a cancelled request throws. The test accepts either way: the request is cancelled,
    // or its late answer is ignored.
    if (!late.cancelled) late.flush(account(1));
    await vi.waitFor(() => expect(service.isLoading()).toBe(false));
    // Not awaited, because the promise settles only after the requests that are answered below.
    void service.change({ isVerified: true });
    await answer(2);
    expect((await request('PUT', 2)).request.body).toMatchObject({ accountId: 2, companyName: 'Company 2' });
  });

  it('saves one state at a time, the newest last, with ids that the portal does not know', async () => {
    await open(1);
    // Three changes lead to two PUTs: the first carries A, and AB is overtaken by ABC while that
    // one is under way.
    for (const companyName of ['A', 'AB', 'ABC']) void service.change({ companyName });
    await answer(1);
    const first = await request('PUT', 1);
    service.reloadAccount();
    // Held back on purpose. expectOne takes a request off the open list, so the next GET can be
    // matched while this one still waits.
    const early = await request('GET', 1);
    first.flush(null);
    await answer(1, { companyName: 'A' });
    const last = await request('PUT', 1);
    expect(last.request.body).toMatchObject({ companyName: 'ABC', accountTypeId: 77 });
    last.flush(null);
    // An answer from before the change does not take it back.
    early.flush(account(1));
    // Two saves have raised the service's count of changes from 0 to 2 since the early load began,
    // so its answer is dropped and the account is asked for once more.
    await answer(1, { companyName: 'ABC' });
    expect(service.accountOverview()?.companyName).toBe('ABC');
  });

  it('leaves a lock in place that somebody else has set since the account was opened', async () => {
    await open(1);
    void service.change({ isVerified: true });
    // The read before the save already finds the lock and the new name; only isVerified is laid
    // over them, so the PUT carries all three.
    await answer(1, { accountLockedReasonId: 3, companyName: 'New Name' });
    const save = await request('PUT', 1);
    expect(save.request.body).toMatchObject({ accountLockedReasonId: 3, companyName: 'New Name', isVerified: true });
    save.flush(null);
    await vi.waitFor(() => expect(service.accountOverview()?.accountLockedReasonId).toBe(3));
  });

  it('goes back to what is stored when a change is refused, also when that cannot be read', async () => {
    await open(1);
    void service.change({ accountLockedReasonId: 3 });
    expect(service.accountOverview()?.accountLockedReasonId).toBe(3);
    await answer(1);
    const refusal = { status: 400, statusText: 'Bad Request' };
    (await request('PUT', 1)).flush({ message: 'No' }, refusal);
    (await request('GET', 1)).flush({ message: 'No' }, refusal);
    // One failure comes from the refused save, the other from the reload that follows it.
    await vi.waitFor(() => expect(showFailure).toHaveBeenCalledTimes(2));
    expect(service.accountOverview()).toMatchObject({ companyName: 'Company 1' });
    // The unsaved lock has been forgotten, and the account from the first load, which had none, is
    // still there.
    expect(service.accountOverview()?.accountLockedReasonId).toBeUndefined();
  });
});
