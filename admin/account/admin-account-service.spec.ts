import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '@client/testing/test-session';
import { AdminAccountService } from './admin-account-service';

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
  const showFailure = vi.fn();

  /** The request that is waiting, or has just been sent. */
  const request = (method: string, id: number) =>
    vi.waitFor(() =>
      http.expectOne((each) => each.method === method && each.url.endsWith(`adminportal/account/${id}`)),
    );
  const load = async (id: number, rest = {}) => {
    (await request('GET', id)).flush(account(id, rest));
    await vi.waitFor(() => expect(service.accountOverview()?.accountId).toBe(id));
  };

  beforeEach(() => {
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
    service.accountId.set(2);
    await load(2);
    if (!late.cancelled) late.flush(account(1));
    await vi.waitFor(() => expect(service.isLoading()).toBe(false));
    service.change({ isVerified: true });
    expect((await request('PUT', 2)).request.body).toMatchObject({ accountId: 2, companyName: 'Company 2' });
  });

  it('saves one state at a time, the newest last, with ids that the portal does not know', async () => {
    service.accountId.set(1);
    await load(1);
    for (const companyName of ['A', 'AB', 'ABC']) service.change({ companyName });
    const first = await request('PUT', 1);
    // An answer from before the change must not take it back.
    service.reloadAccount();
    http.expectNone(({ method }) => method === 'GET');
    first.flush(null);
    const last = await request('PUT', 1);
    expect(last.request.body).toMatchObject({ companyName: 'ABC', accountTypeId: 77 });
    last.flush(null);
    await load(1, { companyName: 'ABC' });
  });

  it('goes back to what is stored when a change is refused', async () => {
    service.accountId.set(1);
    await load(1);
    service.change({ accountLockedReasonId: 3 });
    expect(service.accountOverview()?.accountLockedReasonId).toBe(3);
    (await request('PUT', 1)).flush({ message: 'No' }, { status: 400, statusText: 'Bad Request' });
    await load(1);
    await vi.waitFor(() => expect(service.accountOverview()?.accountLockedReasonId).toBeUndefined());
    expect(showFailure).toHaveBeenCalledOnce();
  });
});
