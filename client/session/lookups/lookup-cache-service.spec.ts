import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { TestSession } from '../../testing/test-session';
import { LookupCacheService } from './lookup-cache-service';

describe('LookupCacheService', () => {
  const getCustomFields = vi.fn();
  let session: TestSession;
  let cache: LookupCacheService;
  beforeEach(() => {
    getCustomFields.mockReset().mockImplementation(async (id: number) => [{ id }]);
    session = new TestSession();
    TestBed.configureTestingModule({
      providers: [session.providers, { provide: LookupApiService, useValue: { getCustomFields } }],
    });
    cache = TestBed.inject(LookupCacheService);
  });

  it('asks once for all callers and gives each a list of its own', async () => {
    const [first, second] = await Promise.all([cache.getCustomFields(1), cache.getCustomFields(1)]);
    first.pop();
    expect(second).toEqual([{ id: 1 }]);
    expect(await cache.getCustomFields(1)).toEqual([{ id: 1 }]);
    expect(getCustomFields).toHaveBeenCalledOnce();
  });

  it('asks again after a change of the dashboard, and for another one at once', async () => {
    await cache.getCustomFields(1);
    session.show({ id: 2 });
    await cache.getCustomFields(1);
    expect(getCustomFields).toHaveBeenCalledTimes(2);
    expect(await cache.getCustomFields(2)).toEqual([{ id: 2 }]);
  });

  it('forgets a failure, but not what was asked for since', async () => {
    let fail = (_error: Error): void => undefined;
    getCustomFields.mockReturnValueOnce(new Promise((_resolve, reject) => (fail = reject)));
    const failed = cache.getCustomFields(1);
    cache.invalidateCustomFields();
    await cache.getCustomFields(1);
    fail(new Error('Offline'));
    await expect(failed).rejects.toThrow('Offline');
    await cache.getCustomFields(1);
    expect(getCustomFields).toHaveBeenCalledTimes(2);

    cache.invalidateCustomFields();
    getCustomFields.mockRejectedValueOnce(new Error('Offline'));
    await expect(cache.getCustomFields(1)).rejects.toThrow('Offline');
    expect(await cache.getCustomFields(1)).toEqual([{ id: 1 }]);
  });
});
