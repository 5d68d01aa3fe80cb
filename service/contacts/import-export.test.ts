/*
 * Drives imports and exports of contacts through the HTTP routes of a running service and waits
 * for their jobs by listening on the hub. `openImports` signs in, joins the two hub groups that
 * hear of finished jobs and returns helpers that upload, start an import and read a contact back.
 * The tests cover finding numbers, mapping columns, choosing what to export, and a full round trip
 * from import to export and back. Events are taken from the hub one by one, so each job's event
 * has to be consumed before the next is expected.
 */
import assert from 'node:assert/strict';
import { openAsBlob } from 'node:fs';
import { join } from 'node:path';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import { HttpTransportType } from '@microsoft/signalr';
import { connectToHub, openService } from '../testing.ts';

const locationId = 103;

async function openImports(t: TestContext) {
  const { address, signIn, request } = await openService(t);
  const token = await signIn('ada');
  const ws = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, token);
  const hub = await connectToHub(t, address, token, HttpTransportType.WebSockets);
  // Both groups are joined before any job starts, so that no completion event is missed.
  await hub.invoke('joinGroupWithToken', 'contactsbatchupload_user_1', token);
  await hub.invoke('joinGroupWithToken', 'contactsexport_user_1', token);

  const upload = (kind: string, content: string | Blob, fields: Record<string, string> = {}) => {
    const form = new FormData();
    // `fields` is spread last and can therefore replace the default `phoneId` as well as add to
    // it.
    for (const [name, value] of Object.entries({ phoneId: String(locationId), ...fields })) form.append(name, value);
    // Pasted text travels as a form field to the quick import; the other kinds send a file to the
    // route named after them.
    if (kind === 'pasted') form.append('rawText', content);
    else form.append('file', new Blob([content]), 'contacts');
    return ws('POST', `contacts/${kind === 'pasted' ? 'quick' : kind}-import`, form);
  };
  const start = (blobId: string, wanted: object = {}) => {
    // The least a start needs; whatever a test passes in `wanted` replaces these defaults.
    const rest = { groupsToAdd: [], tagsToAdd: [], columnMappings: [], updateDuplicates: true };
    return ws('POST', 'contacts/start-import', { phoneId: locationId, blobId, ...rest, ...wanted });
  };
  /** Imports an upload and answers with the figures of its report. */
  const run = async (blobId: string, wanted?: object) => {
    assert.equal((await start(blobId, wanted)).status, 200);
    // The report is complete only after the job, so the event is awaited first; it also brings the
    // id under which the report is found.
    const [name, { status, importId }] = await hub.next();
    assert.deepEqual([name, status], ['contactsBatchUploadCompleted', 'success']);
    const { body } = await ws('GET', `contacts/import-history/${importId}`);
    return [body.contactsCreated, body.contactsAlreadyExist, body.doNotContact];
  };
  /** A contact's form, by the number. */
  const detail = async (search: string) => {
    // The lookup may find several contacts and the first is taken, so the search should be a full
    // number.
    const [found] = (await ws('GET', `lookup/contacts?${new URLSearchParams({ locationId: '103', search })}`)).body;
    return (await ws('GET', `contacts/${locationId}/${found.contactId}`)).body;
  };
  return { token, request, ws, hub, upload, start, run, detail };
}

test('numbers are found in whatever is pasted or uploaded, and a broken file adds nobody', async (t) => {
  const { ws, upload, start, run } = await openImports(t);
  // None of these foreign numbers may be taken for a ten-digit one, however they are written.
  const abroad = '+44 207 946 0958, +442079460958, +52 (1) 555-234-5678, +6561234567, 011 44 207 946 0958';
  // The number ending in 0001 appears in two notations and counts once; the birth date and the
  // chart number are no telephone numbers. That leaves two contacts.
  const pasted = `(907) 555-0000, ${abroad}, +1 907 555 0001; 907.555.0001\nborn 2001-02-03, chart 123456789012`;
  const { blobId, contactCount } = (await upload('pasted', pasted)).body;
  assert.equal(contactCount, 2);
  // Ann's number is too short and Eve has none, which makes two rows without a number; Sam repeats
  // Noa's in another notation. Only Noa is left.
  const patients = 'Name;Number\nNoa;19075550002\nAnn;907-555\nSam;907-555-0002\nEve;\n';
  const leftOut = [
    { count: 2, reason: 'no valid 10-digit phone number' },
    { count: 1, reason: 'the same phone number as another row' },
  ];
  // Both routes must count alike, though the quick one recognises the heading by its lack of
  // digits and the detailed one is told of it.
  for (const kind of ['quick', 'detailed']) {
    const { body } = await upload(kind, patients, { firstRowContainsHeader: 'true' });
    assert.partialDeepStrictEqual(body, { contactCount: 1, leftOut });
  }

  const [group] = (await ws('GET', 'lookup/groups?locationId=103')).body;
  const members = async () => (await ws('GET', `lookup/group-members-count?groupId=${group.id}`)).body;
  // Taken beforehand because the group already has members; only the increase of two is the
  // import's doing.
  const before = await members();
  assert.deepEqual(await run(blobId, { groupsToAdd: [group.id] }), [2, 0, 0]);
  assert.equal(await members(), before + 2);
  // An upload serves one import, so starting it a second time finds nothing.
  assert.equal((await start(blobId)).status, 404);

  // A file that breaks off, binary data and plain text without numbers are each refused at the
  // upload, before anything can be imported.
  for (const content of ['PK\u0003\u0004 was cut off', 'PNG\0\0', 'no numbers in here']) {
    const { status, body } = await upload('detailed', content);
    assert.equal(status, 400, content);
    assert.match(body.message, /^(This file cannot be read|No column of this file holds telephone numbers)/);
  }
});

test('a sheet fills the chosen fields, and leaves known contacts alone when they are not to be updated', async (t) => {
  const { ws, upload, run, detail } = await openImports(t);
  const [birth] = (await ws('GET', 'contacts/custom-fields?phoneId=103')).body;
  const hasHeader = { firstRowContainsHeader: 'true' };
  const excel = await openAsBlob(join(import.meta.dirname, 'one-contact.xlsx'));
  const first = (await upload('detailed', excel, hasHeader)).body;
  // Column 1 is missing from the list because it holds the telephone numbers, which need no
  // mapping.
  assert.partialDeepStrictEqual(first, {
    contactCount: 1,
    existContactCount: 0,
    columns: [
      { index: 0, header: 'Name', value: 'Noa Lind' },
      { index: 2, header: 'Born', value: '1/1/1980' },
    ],
  });
  const mapping = (columnIndex: number, standardField: string | null, customFieldId: number | null = null) => ({
    columnIndex,
    standardField,
    customFieldId,
  });
  // Column 0 goes to a standard field and column 2 to a custom one, so both kinds of mapping are
  // used.
  const inExcel = [mapping(0, 'DisplayName'), mapping(2, null, birth.id)];
  assert.deepEqual(await run(first.blobId, { columnMappings: inExcel }), [1, 0, 0]);

  // Four rows, two contacts: "nobody" is no number and the last row repeats the second one's. The
  // quoted comma must stay inside its cell, and the empty cells must change nothing.
  const sheet =
    '907-555-0000,Renamed,no,,\n907-555-0001,"Bell, Sam",YES,3/4/2024,x\nnobody,Ann,,,\n9075550001,Late,,,\n';
  // Column 0 holds the number, so the four fields belong to columns 1 to 4.
  const inSheet = ['LastName', 'Blocked', 'OptOutDate', 'Suppressed'].map((field, i) => mapping(i + 1, field));
  // The same sheet twice. At first 0001 is new and 0000 known from the workbook: one created, one
  // existing. Then both are known. The last figure is 1 each time, for 0001, who is blocked,
  // suppressed and opted out. Only the second run may rename 0000.
  for (const [updateDuplicates, lastName, report] of [
    [false, '', [1, 1, 1]],
    [true, 'Renamed', [0, 2, 1]],
  ] as const) {
    const { blobId, ...found } = (await upload('detailed', sheet)).body;
    assert.equal(found.contactCount, 2);
    assert.deepEqual(await run(blobId, { columnMappings: inSheet, updateDuplicates }), report);
    const noa = await detail('9075550000');
    assert.partialDeepStrictEqual(noa, { displayName: 'Noa Lind', lastName, isBlocked: false });
    // The sheet has no column for the birth date, so the value from the workbook survives both
    // runs.
    assert.equal(noa.customFields[0].fieldValue, '1/1/1980');
  }
  // "Late" from the repeated row has not replaced the name. The opt-out is midnight on 4 March in
  // the dashboard's zone, seven hours behind UTC on that day.
  assert.partialDeepStrictEqual(await detail('9075550001'), {
    lastName: 'Bell, Sam',
    isBlocked: true,
    isSuppressed: true,
    optedOutUTC: '2024-03-04T07:00:00.000',
  });
  // Three imports were made, but a page holds two: the latest, both from the sheet with its two
  // contacts. The workbook's import would be on the next page.
  const history = (await ws('GET', 'contacts/import-history?phoneId=103&pageNum=0&pageSize=2')).body;
  assert.equal(history.totalCount, 3);
  assert.deepEqual(
    history.imports.map((each: object) => Object.values(each).slice(2)),
    [
      ['Complete', 2],
      ['Complete', 2],
    ],
  );
});

test('an export holds the chosen columns of whom the filter means, and opens by its address alone', async (t) => {
  const { token, request, ws, hub } = await openImports(t);
  const [group] = (await ws('GET', 'lookup/groups?locationId=103')).body;
  const members = (await ws('GET', `lookup/group-contacts?groupId=${group.id}`)).body;
  // Active and archived members of one group are wanted, which should be exactly the members
  // counted above.
  const wanted = {
    ...{ locationId, active: true, archived: true, hasMessageHistory: false, hasNoMessageHistory: false },
    ...{ blocked: false, suppressed: false, optedOut: false, groupMembership: [group.id], tags: [] },
    ...{ orderBy: 'phoneNumber', IsOrderDesc: false, nameOrPhone: null },
    exportContactsOptions: ['DisplayName', 'CustomFields', 'Archived'],
  };
  const path = 'functions/contacts-export/webservices/contacts/export2';
  // The fault spends itself on the first export, so the second, with the same request, succeeds.
  await request('POST', 'simulate/fault', { path: 'jobs/contacts-export', status: 500 });
  await request('POST', path, wanted, token);
  assert.deepEqual(await hub.next(), ['contactsExportStateChanged', { status: 'failed' }]);
  assert.equal((await request('POST', path, wanted, token)).status, 200);
  const history = async () => (await ws('GET', 'contacts/export/history?phoneId=103&pageNum=0&pageSize=50')).body;
  // Read before the event is awaited, to see the entry while its job is still pending.
  assert.equal((await history()).exports[0].exportStatus, null);
  assert.deepEqual(await hub.next(), ['contactsExportStateChanged', { status: 'success' }]);

  // The latest comes first, so the successful export precedes the failed one.
  const [row, failed] = (await history()).exports;
  assert.partialDeepStrictEqual(failed, { exportStatus: 'F', filename: '' });
  assert.partialDeepStrictEqual(row, {
    exportStatus: 'S',
    statusFilters: 'Active, Archived',
    groupFilters: group.name,
    totalContacts: members.length,
  });
  // A plain fetch without the token: the address has to be enough.
  const file = await fetch(row.filename);
  assert.match(file.headers.get('Content-Disposition')!, /^attachment; filename="contacts-.*\.csv"$/);
  const [head, ...lines] = (await file.text()).trim().split('\r\n');
  // The single option CustomFields has become three columns, and the telephone number leads
  // without having been chosen.
  assert.equal(head, '"Phone","Display Name","Date of birth","Insurance","Dentist","Archived"');
  assert.equal(lines.length, members.length);
  assert.match(lines[0], /^"\d{3}-\d{3}-\d{4}","/);
});

test('an export can be read back as it was', async (t) => {
  const { token, request, ws, hub, upload, run, detail } = await openImports(t);
  // An export puts the telephone number in column 0 and these two fields behind it, as the sheet
  // below does, so the same mappings fit both imports.
  const columnMappings = ['DisplayName', 'OptOutDate'].map((standardField, i) => ({
    columnIndex: i + 1,
    standardField,
    customFieldId: null,
  }));
  // One name looks like a formula and the other begins with an apostrophe of its own; the dates
  // come in two notations.
  const given = await upload('detailed', "907-555-0000,=1+2,03-04-2024\n907-555-0001,'-- Sam,2024-07-04T09:30:00Z\n");
  await run(given.body.blobId, { columnMappings });
  const contacts = () => Promise.all(['9075550000', '9075550001'].map(detail));
  const before = await contacts();
  assert.equal(before[0].optedOutUTC, '2024-03-04T07:00:00.000');

  // The nine digits are common to both numbers, and both contacts have opted out, so the export
  // holds exactly these two.
  const wanted = {
    ...{ locationId, active: true, archived: false, hasMessageHistory: false, hasNoMessageHistory: false },
    ...{ blocked: false, suppressed: false, optedOut: true, groupMembership: [], tags: [], nameOrPhone: '907555000' },
    ...{ orderBy: 'phoneNumber', IsOrderDesc: false, exportContactsOptions: ['DisplayName', 'OptOutDate'] },
  };
  await request('POST', 'functions/contacts-export/webservices/contacts/export2', wanted, token);
  await hub.next();
  const [{ filename }] = (await ws('GET', 'contacts/export/history?phoneId=103&pageNum=0&pageSize=1')).body.exports;
  const file = await (await fetch(filename)).text();
  // The file puts an apostrophe before the formula. The import has to remove that one but keep the
  // one that belongs to the other name.
  assert.match(file, /"'=1\+2","2024-03-04 00:00"/);
  const { blobId, contactCount } = (await upload('detailed', file, { firstRowContainsHeader: 'true' })).body;
  assert.equal(contactCount, 2);
  await run(blobId, { columnMappings });
  // Whole contact forms are compared, so any field that the round trip altered would show.
  assert.deepEqual(await contacts(), before);
});
