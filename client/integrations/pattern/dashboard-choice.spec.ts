/*
 * Checks in which order changed dashboards are sent and what happens when one of several requests
 * fails. The first test holds back the answer to `setAll` and looks at the requests before and
 * after it arrives. The second lets one request fail while another is still open.
 */
import type { DashboardChange } from './dashboard-choice';
import { oneByOne, saveDashboards } from './dashboard-choice';

describe('the chosen dashboards', () => {
  // Where all are chosen afterwards, the single IDs do not matter: the 9 in the second case is
  // never sent. In the third case only the differences go out, so 7, which is in both lists, is
  // missing.
  it.each([
    {
      change: 'from all to some',
      before: { all: true, ids: [] },
      after: { all: false, ids: [4, 9] },
      sent: ['all: false', '+4 +9'],
    },
    {
      change: 'from some to all',
      before: { all: false, ids: [4] },
      after: { all: true, ids: [9] },
      sent: ['all: true'],
    },
    { change: 'to others', before: { all: false, ids: [4, 7] }, after: { all: false, ids: [7, 9] }, sent: ['-4 +9'] },
  ])('are saved $change', async ({ before, after, sent }) => {
    const requests: string[] = [];
    let answer: (() => void) | undefined;
    const saving = saveDashboards(before, after, {
      setAll: (isForAll) => {
        requests.push(`all: ${isForAll}`);
        // Stays pending until the test calls `answer`, which makes it visible whether anything is
        // sent too early.
        return new Promise<void>((resolve) => (answer = resolve));
      },
      set: async (changes) => {
        requests.push(changes.map(({ locationId, isActive }) => `${isActive ? '+' : '-'}${locationId}`).join(' '));
      },
    });
    // Which ones is said only once the service knows that not all are meant.
    await new Promise((resolve) => setTimeout(resolve));
    // Only the first request may be out by now. In the third case `setAll` is not called, so that
    // first request is already the whole list and `answer` stays undefined, hence the `?.` below.
    expect(requests).toEqual(sent.slice(0, 1));
    answer?.();
    await saving;
    expect(requests).toEqual(sent);
  });

  it('have all been answered when one of them fails, so that a load then shows what is stored', async () => {
    const answers = new Map<number, () => void>();
    const changes: DashboardChange[] = [4, 9].map((locationId) => ({ locationId, isActive: true }));
    const failed = vi.fn();
    // Location 4 fails at once, while 9 stays open until its stored resolver is called.
    const saving = oneByOne((id) =>
      id === 4 ? Promise.reject(new Error('No')) : new Promise<void>((resolve) => answers.set(id, resolve)),
    )(changes).catch(failed);
    await new Promise((resolve) => setTimeout(resolve));
    // The failure of 4 must not come through while 9 is still unanswered.
    expect(failed).not.toHaveBeenCalled();
    // Also proves that 9 was requested despite the failure: without a stored resolver this call
    // would throw.
    answers.get(9)!();
    await saving;
    expect(failed).toHaveBeenCalledWith(new Error('No'));
  });
});
