/*
 * Feeds small CSV texts to readPastFile and checks which kind of records it finds, which column it
 * takes for the telephone number, who counts as opted out and how times are read.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { readPastFile } from './past-file.ts';

const zone = 'America/New_York';
const read = (text: string) => readPastFile(Buffer.from(text), zone);

test('whoever wanted no texts is found in any spelling of the columns', async () => {
  // Each cell text fills all columns of its header and matches the entry of refused at the same
  // index. A date under Opted Out counts as a refusal, one under Date Created does not, and an
  // empty opt_in is no refusal either.
  const cases: [header: string, cells: string[], refused: boolean[]][] = [
    ['Opted Out,Blocked', ['No,No', 'No,Yes', 'Y,', '2024-05-01,No'], [false, true, true, true]],
    ['opt_in', ['Yes', 'No', 'true', ''], [false, true, false, false]],
    ['Status', ['Active', 'Opted Out', 'OPT_OUT', 'Unsubscribed'], [false, true, true, true]],
    ['Status,DNC', ['Active,', 'Do Not Text,', 'STOP,', 'Active,Yes'], [false, true, true, true]],
    ['Text Opt Out,Date Created', ['false,2024-05-01', 'TRUE,2024-05-01'], [false, true]],
  ];
  for (const [header, cells, refused] of cases) {
    const lines = cells.map((cell, i) => `a@b.example,617555030${i},Hugo,${cell}`);
    const { kind, records } = await read([`Email Address,phone_number,First Name,${header}`, ...lines].join('\n'));
    assert.equal(kind, 'contacts', header);
    assert.deepEqual(
      records.map(({ isOptedOut }) => isOptedOut),
      refused,
      header,
    );
  }
  // Both number columns hold ten digits, so only their names can tell that the second is the
  // telephone.
  const { records } = await read('Customer Number,Name,Contact Number,Opted Out\n3125550001,Ann,6175550301,Yes');
  assert.equal(records[0].phoneNumber, '6175550301');
});

test('messages are told from what is beside them, at the times of the dashboard', async () => {
  // The first time names no zone and is read in that of the dashboard: 3:04 PM in New York in July
  // is 19:04 UTC. The second is in UTC already and stays. Blocked is here the status of a message
  // and does not opt the contact out.
  const { kind, records } = await read(
    'Message ID,Message Type,Phone,Direction,Sent,Status,Message Body\n' +
      '7,SMS,6175550301,Inbound,7/3/2025 3:04 PM,Blocked,Hi\n8,SMS,6175550301,Outbound,2025-07-03T19:05:00Z,Sent,Ho\n',
  );
  assert.equal(kind, 'messages');
  assert.deepEqual(
    records.map(({ text, timeUTC, isReceived, isOptedOut }) => [text, timeUTC, isReceived, isOptedOut]),
    [
      ['Hi', '2025-07-03T19:04:00.000Z', true, false],
      ['Ho', '2025-07-03T19:05:00.000Z', false, false],
    ],
  );
});
