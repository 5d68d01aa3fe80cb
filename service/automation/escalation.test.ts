/*
 * Checks over HTTP which escalation numbers are refused, then moves a faked clock to see when two
 * unresolved texts reach the service's log, the only trace that forwarding leaves.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('each unresolved text is forwarded in time, although the conversation is resolved with it', async (t) => {
  const lines: string[] = [];
  const { request, signIn } = await openService(t, { log: (line) => lines.push(line) });
  const token = await signIn('cleo');
  const save = (changes = {}) =>
    request(
      'POST',
      'webservices/locationsettings/SaveEscalationMessage',
      {
        Id: 101,
        EscalationPhoneNumber: '(202) 555-0177',
        MinutesUntilEscalation: 15,
        IsAutoResolveEscalatedMessages: true,
        ...changes,
      },
      token,
    );
  // This is the dashboard's own number, written differently. The reply reports it as unsuccessful
  // instead of failing the request.
  assert.equal((await save({ EscalationPhoneNumber: '202-555-0142' })).body.WasSuccessful, false);
  assert.equal((await save({ Id: 103 })).status, 403);
  assert.equal((await save()).body.WasSuccessful, true);

  const forwarded = () => lines.flatMap((line) => /^Text to \(202\) 555-0177: .*: (.*)$/.exec(line)?.[1] ?? []);
  const receive = (text: string) => request('POST', 'simulate/text', { from: '2025550131', to: '2025550142', text });
  // The first text schedules the check, so setTimeout has to be faked before it is received.
  t.mock.timers.enable({ apis: ['Date', 'setTimeout'], now: Date.now() });
  const pass = (minutes: number) => t.mock.timers.tick(minutes * 60_000);
  await receive('My tooth broke');
  pass(10);
  await receive('It hurts');
  // The first text is now 16 minutes old and past its 15, the second only 6.
  pass(6);
  assert.deepEqual(forwarded(), ['My tooth broke']);
  pass(10);
  // Had the first forwarding resolved the conversation, the second text would be missing here.
  assert.deepEqual(forwarded(), ['My tooth broke', 'It hurts']);
});
