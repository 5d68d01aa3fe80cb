/*
 * Holds back each answer by hand to see which drafts are sent, in which order, and that the
 * submission follows them.
 */
import { DraftSaver } from './draft-saver';

it('saves one draft at a time, skips those that are out of date, and submits last', async () => {
  const answers: (() => void)[] = [];
  let draft = '';
  const sent: [draft: string, doComplete: boolean][] = [];
  const saver = new DraftSaver((doComplete) => {
    sent.push([draft, doComplete]);
    return new Promise<void>((resolve) => answers.push(resolve));
  }, vi.fn());
  const save = (text: string) => {
    draft = text;
    saver.save();
  };
  save('a');
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  save('ab');
  // Only one save waits behind the running one, and it reads the text when it is sent: 'abc' goes
  // out, 'ab' never does.
  save('abc');
  answers[0]();
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  save('abcd');
  const submitted = saver.submit();
  // Ignored, since a submission is under way and carries everything anyway.
  saver.save();
  answers[1]();
  await vi.waitFor(() => expect(answers).toHaveLength(3));
  answers[2]();
  await vi.waitFor(() => expect(answers).toHaveLength(4));
  answers[3]();
  await submitted;
  expect(sent).toEqual([
    ['a', false],
    ['abc', false],
    ['abcd', false],
    ['abcd', true],
  ]);
});
