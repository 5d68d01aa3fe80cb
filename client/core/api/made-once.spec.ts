import { ApiResponse } from './api-messages';
import { madeOnce } from './made-once';

it('makes nothing twice, whether the answer, the look for it or the request itself was lost', async () => {
  const cases: [loses: string, found: boolean[], made: number][] = [
    ['answer', [true], 1],
    ['answer', [false, true], 1],
    ['request', [true, true], 2],
  ];
  for (const [loses, reachable, times] of cases) {
    const stored: string[] = [];
    let tries = 0;
    const once = madeOnce();
    const make = async () => {
      if (tries++ || loses === 'answer') stored.push('Template');
      if (tries === 1) throw new ApiResponse();
      return stored[0];
    };
    const looks = [...reachable];
    const find = async () => {
      if (looks.shift() === false) throw new ApiResponse();
      return stored[0];
    };
    const first = await once(make, find).catch(() => undefined);
    expect(first ?? (await once(make, find))).toBe('Template');
    expect([stored, tries]).toEqual([['Template'], times]);
  }
});

it('looks for nothing after a refusal', async () => {
  const find = vi.fn();
  const once = madeOnce();
  await expect(once(() => Promise.reject(new ApiResponse(400)), find)).rejects.toMatchObject({ status: 400 });
  await expect(once(async () => 'Template', find)).resolves.toBe('Template');
  expect(find).not.toHaveBeenCalled();
});
