/*
 * Checks which telephone numbers are found in texts, tables and whole files, and that codes, dates
 * and foreign numbers are not taken for them. Most cases are rows written out here and passed
 * straight to the functions. The last test gives readTable the bytes of a file instead, so it also
 * runs the worker thread and has to wait for it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { linesOf, numbersIn, numbersInTable, readTable } from './sheet.ts';

test('numbers stand beside whatever separates cells, and none is made of two of them', () => {
  // Results are ten digits, without the +1. The last three texts must give nothing: letters touch
  // the digits, a comma divides them, or +44 stands before them, even in a cell of its own.
  const cases: [text: string, numbers: string[]][] = [
    ['Ann,65+,"202-555-0188",1980-01-02', ['2025550188']],
    ['whatsapp:+12025550188;202-555-0199/202 555 0177', ['2025550188', '2025550199', '2025550177']],
    ['•202-555-0188: Ann “202-555-0199” 202-555-0177- Sam', ['2025550188', '2025550199', '2025550177']],
    ['(C)202-555-0188 H(202)555-0199,202-555-0177ext12', ['2025550188', '2025550199', '2025550177']],
    ['A2025550188,2025550188A,240315-1001A', []],
    ['204,779-1120|whatsapp:+442079460958', []],
    ['"+44","207 946 0958"', []],
  ];
  for (const [text, numbers] of cases) assert.deepEqual(numbersIn(text), numbers, text);
});

test('the numbers of a sheet are told from codes, dates and the numbers of other countries', () => {
  // Record holds three numbers that look right and Phone only one, so counting without regard to
  // the headers would pick the wrong column.
  const rows = [
    ['3125550001', '3/12/2026 9:00', '+1', '202-555-0188'],
    ['3125550002', '3/12/2026 9:30', '+44', '207 946 0958'],
    ['3125550003', '3/12/2026 9:45', '', ''],
  ];
  const headers = ['Record', 'Since', 'Country', 'Phone'];
  // The second call passes a title as the headers and the real ones as the first row. The title
  // fills one cell of four, too few for a header row, so the names below it are used.
  for (const { lines } of [linesOf(rows, headers), linesOf([headers, ...rows], ['Patients of 2026'])]) {
    assert.deepEqual(
      lines.map(({ phoneNumber }) => phoneNumber),
      ['2025550188'],
    );
  }
});

test('of a sheet all is read but codes, whose column says so beside one for telephone numbers', () => {
  // Purcell ends in "cell", which would pass for the name of a phone column. Its row is still no
  // header, as only one of six cells is filled.
  const rows = [
    ['3125550001', 'Ann', '+44', '207 946 0958', '2025550188', '2025550199'],
    ['', 'Purcell', '', '', '', ''],
    ['', 'Sam', '', '', '', '2025550177'],
    ['3125550002', 'Total', '', '', '', ''],
  ];
  const people = ['2025550188', '2025550199', '2025550177'];
  const names = ['Record', 'Name', 'Country', 'Home #', 'Phone', 'Other'];
  // The 312 numbers vanish only under a name for codes, such as Record or Patient number. "Mom #"
  // and "Work" are no such names, and a chat message above the rows is no header, so there they
  // stay.
  const cases: [above: string[][], numbers: string[]][] = [
    [[names], people],
    [[['Phone list', ''], ['Recall', 'March 2026'], names], people],
    [
      [
        ['Phone list', 'March'],
        ['Patient number', ...names.slice(1)],
      ],
      people,
    ],
    [[['Mom #', ...names.slice(1)]], ['3125550001', ...people, '3125550002']],
    [[['Work', ...names.slice(1)]], ['3125550001', ...people, '3125550002']],
    [[['Hi Ada', 'my phone is broken: 202-555-0166']], ['2025550166', '3125550001', ...people, '3125550002']],
  ];
  for (const [above, numbers] of cases) assert.deepEqual(numbersInTable([...above, ...rows]), numbers, String(above));
  // No column is named for telephone numbers here. "Number" is still enough to mark the header
  // row, and Account is passed over as a name for codes.
  const { lines } = linesOf([['3125550001', 'Ann', '2025550188']], ['Account', 'Name', 'Number']);
  assert.equal(lines[0].phoneNumber, '2025550188');
  const unnamed = [
    ['', 'Name', 'Record ID', 'Phone', 'Type'],
    ['0', 'Ann', '1000000001', 'none', 'Mobile'],
    ['1', 'Bob', '2025550132', '2025550188', 'Mobile'],
  ];
  assert.deepEqual(numbersInTable(unnamed), ['2025550188']);
});

test('the columns of a file are told apart whatever its first line is', async () => {
  const table = [
    ['Name', 'Phone'],
    ['Lee, Ann', '202-555-0188'],
  ];
  for (const [before, separator] of [
    ['', ';'],
    ['', '|'],
    ['sep=;\r\n', ';'],
    ['Our customers\r\n', '\t'],
    ['Our customers | March\r\n', ';'],
  ]) {
    // Two empty cells end each line, and readTable must cut them off again. Taking the last two
    // rows leaves out whatever stood before the table.
    const text = before + table.map((cells) => [...cells, '', ''].join(separator)).join('\r\n');
    assert.deepEqual((await readTable(Buffer.from(text))).slice(-2), table, text);
  }
  // There are four commas against two semicolons, but only the semicolon divides both lines.
  const [names] = await readTable(Buffer.from('Phone;Notes\n2025550188;Ann, Max, Sam, Zoe, Lee'));
  assert.deepEqual(names, ['Phone', 'Notes']);
});
