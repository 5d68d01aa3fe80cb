import { DraftSaver } from './draft-saver';

it('saves one draft at a time, skips those that are out of date, and submits last', async () => {
  const answers: (() => void)[] = [];
  const send = vi.fn((_draft: string, _doComplete: boolean) => new Promise<void>((resolve) => answers.push(resolve)));
  const saver = new DraftSaver(send);
  saver.save('a');
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  saver.save('ab');
  saver.save('abc');
  answers[0]();
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  saver.save('abcd');
  const submitted = saver.submit('abcde');
  saver.save('late');
  answers[1]();
  await vi.waitFor(() => expect(answers).toHaveLength(3));
  answers[2]();
  await vi.waitFor(() => expect(answers).toHaveLength(4));
  answers[3]();
  await submitted;
  expect(send.mock.calls).toEqual([
    ['a', false],
    ['abc', false],
    ['abcd', false],
    ['abcde', true],
  ]);
});
