import { phoneNumbersIn } from './phone-numbers-in';

const find = (text: string) => [...phoneNumbersIn(text)].map((number) => number.replace(/\D/g, ''));

it('finds numbers in the usual ways of writing', () => {
  const writings = [
    '2125550123',
    '212-555-0123',
    '212.555.0123',
    '212 555 0123',
    '(212) 555-0123',
    '( 212 )\u00a0555 - 0123',
    '\u202a212\u2011555\u20110123\u202c',
    '(212-555-0123)',
    'Call 212-555-0123.',
    'Room 12 212-555-0123',
    'Ann 65 (212) 555-0123',
    'Ann 34 2125550123',
    'Ann Odd 44 2125550123',
    'Room 204 2125550123',
    '$250 2125550123',
    'Ann 81 212-555-0123',
    '#301 212-555-0123',
    '7 2125550123',
    '9 Main St Suite 204 212 555 0123',
    '3 212 555 0123',
    'Call 212-555-0123. Now',
    '212-555-0123x9',
    'Ann\t65+\t212-555-0123\t1980-01-02',
    '2125550123.0',
  ];
  for (const text of writings) expect(find(text), text).toEqual(['2125550123']);
  for (const text of ['12125550123', '+1 212.555.0123', '1-212-555-0123', '(+1) 212 555 0123']) {
    expect(find(text), text).toEqual(['12125550123']);
  }
});

it('finds no number in what only looks like one', () => {
  const others = [
    '212-555-0123,212-555-0124',
    '212-555-0123a',
    '212-555-01234',
    'Tel:212-555-0123',
    '212-555-0123.5',
    '211-555-0123',
    '292-555-0123',
    '212-411-0123',
    '212-155-0123',
    '212\t555-0123',
    '3/12/2026 9:00',
    '2.12555012E9',
    'https://x.example/2125550123',
    '204 W 42nd St, NY 10036',
    'Unit 204 513 9221 Main St',
    '',
  ];
  for (const text of others) expect(find(text), text).toEqual([]);
});

it('finds all numbers on lines, in columns and between many blanks', () => {
  const numbers = ['2125550123', '2125550124', '2125550125'];
  for (const separator of [' ', '\n', '\r\n', '\t', ' '.repeat(100_000)]) {
    expect(find(numbers.join(separator))).toEqual(numbers);
  }
});

it('finds none in the numbers of other countries, and those that follow them', () => {
  const others = [
    '+44 207 946 0958',
    '+44 (0) 207 946 0958',
    '+44\t(207) 946-0958',
    '+ 44 207 946 0958',
    '+52 1 555 234 5678',
    '+886 912 345 678',
    '011 44 207 946 0958',
    '0044 207 946 0958',
    '44 207 946 0958',
    'Ann 44 207 946 0958',
    '91 9876543210',
  ];
  for (const text of others) expect(find(text), text).toEqual([]);
  expect(find('+353871234567\t2026-11-03')).toEqual([]);
  for (const separator of [' ', '\n'])
    expect(find(others.flatMap((text) => [text, '212-555-0123']).join(separator))).toEqual(
      others.map(() => '2125550123'),
    );
});
