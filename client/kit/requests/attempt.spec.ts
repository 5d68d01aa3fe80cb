/*
 * Drives `attempt` through real Angular injection and reads its effects from what `run` resolves
 * to, from `busy` and from the toast in the document. Requests are promises that the tests settle
 * by hand, so that a second call can be made while the first is still open. `handleError` is
 * shared by the tests that call `setUp`, which empties it and must run before anything is counted.
 */
import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiResponse } from '../../core/api/api-messages';
import type { Attempt } from './attempt';
import { attempt } from './attempt';
import { Rights } from './rights';

@Component({ selector: 'vlm-page', template: `<button [disabled]="saving.busy()">Save</button>` })
class Page {
  readonly saving = attempt();
}

const handleError = vi.fn();

/**
 * Replacing `ErrorHandler` lets a test count the faults reported and keeps them from Angular's own
 * handler.
 */
function setUp() {
  handleError.mockClear();
  TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
  const fixture = TestBed.createComponent(Page);
  return { fixture, saving: fixture.componentInstance.saving };
}

/**
 * The newest toast is the last child. Headline and message stand in separate elements, so their
 * text joins without a space, as in "Not saved.Only managers can do this."
 */
const shownToast = () =>
  document.querySelector('vlm-notification:last-child')?.textContent?.replace(/\s+/g, ' ').trim();

it('runs one request at a time, and for each item one of its own', async () => {
  const { fixture, saving } = setUp();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  let reply!: (answer: { id: number }) => void;
  const answer = new Promise<{ id: number }>((resolve) => (reply = resolve));
  const request = vi.fn(() => answer);

  const first = saving.run('Not saved.', request);
  // The first call is still open with the same headline and no item, so this one resolves to false
  // without calling `request`.
  expect(await saving.run('Not saved.', request)).toBe(false);
  // Item 7 differs from no item, so this call starts at once beside the first, which makes two
  // requests in all.
  const other = saving.run('Not saved.', request, 7);
  expect(await saving.run('Not saved.', request, 7)).toBe(false);
  expect(request).toHaveBeenCalledTimes(2);
  expect([saving.busy(7), saving.busy(8)]).toEqual([true, false]);
  await fixture.whenStable();
  expect(button.disabled).toBe(true);

  // Both requests returned the same promise, so one reply ends both.
  reply({ id: 1 });
  expect([await first, await other]).toEqual([{ id: 1 }, { id: 1 }]);
  await fixture.whenStable();
  expect(button.disabled).toBe(false);
  // The answer 0 is falsy, yet the outcome has to be true, since callers take a falsy outcome for
  // a failure.
  expect(await saving.run('Not saved.', async () => 0)).toBe(true);
});

it('sends what needs a role only for those who hold it on the dashboard, the current one if none is named', async () => {
  // The default stands for the current dashboard: `attempt` passes undefined when no id is given,
  // and that becomes 1 here.
  const holds = vi.fn((role: string, dashboardId = 1) => role === 'Manager' && dashboardId === 1);
  TestBed.configureTestingModule({ providers: [{ provide: Rights, useValue: { holds } }] });
  const [managing, administering] = TestBed.runInInjectionContext(() => [attempt('Manager'), attempt('Admin')]);
  const request = vi.fn(async () => undefined);
  const run = (saving: Attempt, dashboardId?: number) => saving.run('Not saved.', request, 7, dashboardId);

  // One is refused for its role, the other for its dashboard: the user is a manager on 1, not on
  // 2.
  expect([await run(administering), await run(managing, 2)]).toEqual([false, false]);
  expect(request).not.toHaveBeenCalled();
  TestBed.tick();
  expect(shownToast()).toBe('Not saved.Only managers can do this.');
  expect([await run(managing), await run(managing, 1)]).toEqual([true, true]);
  expect([administering.isAllowed(), managing.isAllowed(2), managing.isAllowed()]).toEqual([false, false, true]);
});

it('keeps another action for the same item until the ones before it have ended, also by a failure', async () => {
  const { saving } = setUp();
  const log: string[] = [];
  let fail!: (reason: Error) => void;
  // Stores the reject function and logs the call, so that the save stays open until the test fails
  // it.
  const save = () => new Promise<void>((_, reject) => ((fail = reject), log.push('save')));
  const act = (name: string) => async () => void log.push(name);

  // All four are started in the same turn. The unlink waits for the save and the delete for the
  // unlink; the last one finds its headline already among the running actions and is dropped.
  const outcomes = [
    saving.run('Not saved.', save, 7),
    saving.run('Not unlinked.', act('unlink'), 7),
    saving.run('Not deleted.', act('delete'), 7),
    saving.run('Not unlinked.', act('unlink'), 7),
  ];
  // A timer runs after all pending promise callbacks, so an action that didn't wait would be in
  // the log by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect([log, saving.busy(7)]).toEqual([['save'], true]);
  // The waiting actions go on because a failed request's outcome resolves to false and doesn't
  // reject.
  fail(new Error());
  expect(await Promise.all(outcomes)).toEqual([false, true, true, false]);
  expect([log, saving.busy()]).toEqual([['save', 'unlink', 'delete'], false]);
});

it('tells why a request failed, also when its screen has gone, and reports a fault of the client', async () => {
  const { fixture, saving } = setUp();
  fixture.destroy();
  const refusal = new ApiResponse(400, { message: 'The name is taken.' });
  const outage = new ApiResponse(0, {});
  // The reports are running totals, as the mock isn't cleared between cases: 0, 0, then 1 for the
  // TypeError.
  const cases: [failure: unknown, text: RegExp, reports: number][] = [
    [refusal, /^Not saved\.The name is taken\.$/, 0],
    [outage, /^Not saved\.Please try again\. If this persists, please text us at .+\.$/, 0],
    [new TypeError('undefined is not an object'), /^Not saved\.Please try again\./, 1],
  ];
  for (const [failure, text, reports] of cases) {
    expect(await saving.run('Not saved.', () => Promise.reject(failure))).toBe(false);
    // The toast is drawn only by change detection, which has to run before its text is read.
    TestBed.tick();
    expect(shownToast()).toMatch(text);
    expect(handleError).toHaveBeenCalledTimes(reports);
  }
  expect(saving.busy()).toBe(false);
});
