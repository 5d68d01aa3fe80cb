/*
 * Checks when UploadJob asks for the state of a list, which answers it ignores and when it ends a
 * job on the server. Each test opens a child injector in place of a screen, with fake timers and
 * an api whose starts and checks are answered by hand. The order of starts, answers and closing is
 * therefore exactly the one written in the test.
 */
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { Rights } from '../../../kit/requests/rights';
import { P2pCampaignsApiService } from '../../api/campaigns-api-service';
import type { P2pCampaignUploadStatus } from '../../campaign-records';
import { UploadJob } from './upload-job';

describe('UploadJob', () => {
  const file = new File([], 'list.csv');
  const done: P2pCampaignUploadStatus = { status: 'success', blobId: 'b', contactCount: 250 };
  const running: P2pCampaignUploadStatus = { ...done, status: 'running' };

  function open() {
    // Calling an entry answers that start. The job is named by its place, so the first is job 1.
    const starts: (() => void)[] = [];
    const checks: { uri: string; answer: (status: P2pCampaignUploadStatus) => void }[] = [];
    const ended: string[] = [];
    const api: Partial<P2pCampaignsApiService> = {
      uploadPhonesAndNames: () => {
        const name = `job ${starts.length + 1}`;
        return new Promise((resolve) =>
          starts.push(() => resolve({ statusQueryGetUri: name, terminatePostUri: `end of ${name}` })),
        );
      },
      checkUploadStatus: (uri) => new Promise((answer) => checks.push({ uri, answer })),
      terminateUpload: async (uri) => ended.push(uri),
    };
    const showError = vi.fn();
    // Destroying this injector runs the onDestroy callback of UploadJob, as closing a screen does.
    const screen = createEnvironmentInjector(
      [
        UploadJob,
        { provide: P2pCampaignsApiService, useValue: api },
        { provide: Rights, useValue: { holds: () => true } },
        { provide: VlmNotificationService, useValue: { showError, fixMessage: (_: unknown, text: string) => text } },
      ],
      TestBed.inject(EnvironmentInjector),
    );
    const lists = vi.fn();
    const upload = () => void screen.get(UploadJob).start(1, file, 'phones', lists);
    const pass = (time: number) => vi.advanceTimersByTimeAsync(time);
    return { screen, starts, checks, ended, lists, showError, upload, pass };
  }

  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('asks after 0.5, 10 and 20 seconds, and adds one list, however many answers tell of it', async () => {
    const { screen, starts, checks, ended, lists, upload, pass } = open();
    upload();
    // The start has no answer yet, so these 3 seconds must not count: the times below begin with
    // starts[0]().
    await pass(3000);
    starts[0]();
    const times: number[] = [];
    for (let time = 0; time <= 20_000; time += 500) {
      // The first pass of 0 lets the answered start set its timers; after that each step is 500
      // ms.
      await pass(time ? 500 : 0);
      if (checks.length > times.length) times.push(time);
    }
    expect(times).toEqual([500, 10_000, 20_000]);
    checks[0].answer(running);
    checks[1].answer(done);
    checks[2].answer(done);
    await pass(60_000);
    screen.destroy();
    // The second done is dropped because the first made the service forget its job, which also
    // leaves nothing to end on destroy.
    expect([lists.mock.calls.length, checks.length, ended]).toEqual([1, 3, []]);
  });

  it('takes nothing of a list whose file was replaced', async () => {
    const { starts, checks, lists, upload, pass } = open();
    upload();
    starts[0]();
    await pass(500);
    upload();
    starts[1]();
    // This answer belongs to job 1, which the second upload has already displaced.
    checks[0].answer(done);
    await pass(500);
    expect([lists.mock.calls.length, checks[1].uri]).toEqual([0, 'job 2']);
  });

  it.each([
    ['while it starts', 0],
    ['while it runs', 700],
  ])('ends the job of a screen that is closed %s, once', async (_when, time) => {
    const { screen, starts, checks, ended, lists, upload, pass } = open();
    upload();
    if (time) starts[0]();
    await pass(time);
    screen.destroy();
    // In the case of 0 the job arrives only now, after closing. In the case of 700 the promise is
    // already resolved, so the call changes nothing.
    starts[0]();
    await pass(0);
    // Only the case of 700 has made a check, the one at 500 ms.
    checks[0]?.answer(done);
    await pass(60_000);
    expect([ended, lists.mock.calls.length]).toEqual([['end of job 1'], 0]);
  });
});
