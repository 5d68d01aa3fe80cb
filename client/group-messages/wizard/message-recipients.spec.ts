/*
 * Checks how MessageRecipients keeps group counts, exclusions and single recipients in step when
 * answers arrive late, fail or overtake each other. Counts are promises that the tests settle by
 * hand, while member lists answer by themselves. Which of the two is asked depends on whether
 * anybody is excluded.
 */
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { GroupMessageRequest } from './group-message-request';
import { MessageRecipients } from './message-recipients';

const patients = { id: 5, name: 'Patients' };
const parents = { id: 6, name: 'Parents' };
/**
 * The number ending in 0103 is in both groups, so leaving it out of one must also lower the count
 * of the other.
 */
const members: Record<number, string[]> = { 5: ['2125550101', '2125550102', '2125550103'], 6: ['2125550103'] };

/** Group counts are answered by hand, in the order of `counts`. */
function setUp() {
  const counts: { resolve: (count: number) => void; reject: (error: Error) => void }[] = [];
  const api: Partial<LookupApiService> = {
    getGroupMembersCount: () => new Promise((resolve, reject) => counts.push({ resolve, reject })),
    getContactsForGroup: async (id) =>
      members[id].map((phoneNumber) => ({ phoneNumber })) as Awaited<
        ReturnType<LookupApiService['getContactsForGroup']>
      >,
  };
  TestBed.configureTestingModule({ providers: [{ provide: LookupApiService, useValue: api }] });
  const request = new GroupMessageRequest(1);
  // Pairs of name and count make the order of the groups visible, as well as a count that is still
  // undefined.
  const rows = () => request.selectedGroups().map(({ name, groupMembersCount }) => [name, groupMembersCount]);
  return { counts, recipients: TestBed.inject(MessageRecipients), request, rows };
}

it('counts each group as it was picked last, and asks anew for a count that has failed', async () => {
  const { counts, recipients, request, rows } = setUp();
  const picked = [recipients.pick(request, patients), recipients.pick(request, parents)];
  // Removing and picking again makes a new record for the same id, so the first question about
  // Patients now belongs to a record that is gone.
  recipients.remove(request, patients);
  picked.push(recipients.pick(request, patients));

  // The expectation is attached before the rejection, which would otherwise be reported as
  // unhandled.
  const failed = expect(picked[1]).rejects.toThrow('Offline');
  counts[2].resolve(40);
  counts[1].reject(new Error('Offline'));
  // The answer to the first pick comes last and is dropped, as count() looks for its own record
  // and not for the id: 40 stays, not 7.
  counts[0].resolve(7);
  await Promise.all([failed, picked[0], picked[2]]);
  expect([rows(), request.totalRecipients()]).toEqual([
    [
      ['Parents', undefined],
      ['Patients', 40],
    ],
    40,
  ]);

  // Just Parents lacks a count, so one question is added, as counts[3]. It is asked before
  // countMissing first waits, and 40 + 800 makes 840.
  const counted = recipients.countMissing(request);
  counts[3].resolve(800);
  await counted;
  expect(request.totalRecipients()).toBe(840);
});

it('takes a number in several writings as one', () => {
  const { recipients, request } = setUp();
  const writings = ['(212) 555-0123', '+1 212.555.0123', '2125550123'].map((phoneNumber) => ({ phoneNumber }));
  // The first call adds one of the three writings, the second none.
  expect([recipients.add(request, writings), recipients.add(request, writings)]).toEqual([1, 0]);
  expect(request.totalRecipients()).toBe(1);
});

it('offers a group no more whose members were all taken out, and leaves them out of others', async () => {
  const { counts, recipients, request } = setUp();
  request.groups.set([patients, parents]);
  const picked = recipients.pick(request, patients);
  counts[0].resolve(1);
  await picked;
  // With no others left, the group leaves both the offered and the picked ones. The exclusion
  // stays although no group is picked any more, because exclude() does not go through remove(),
  // which would clear it.
  recipients.exclude(request, patients, ['2125550102'], 0);
  expect([request.offeredGroups(), request.selectedGroups()]).toEqual([[parents], []]);
  expect(request.excludedPhoneNumbers()).toEqual(['2125550102']);
});

it('leaves people out of the message until they are added singly or the last group goes', async () => {
  const { counts, recipients, request, rows } = setUp();
  recipients.add(request, [{ phoneNumber: '(212) 555-0102' }]);
  const picked = Promise.all([patients, parents].map((group) => recipients.pick(request, group)));
  counts[0].resolve(3);
  counts[1].resolve(1);
  await picked;

  // Patients gets its 1 from the argument. Parents is counted again from its members, and its
  // single one is now excluded, hence 0. That count runs unawaited, so the test polls for it.
  recipients.exclude(request, patients, ['2125550102', '2125550103'], 1);
  await vi.waitFor(() =>
    expect(rows()).toEqual([
      ['Patients', 1],
      ['Parents', 0],
    ]),
  );
  // Adding 0103 singly lifts its exclusion and has both groups counted again: 3 less 1 for
  // Patients, 1 for Parents.
  recipients.add(request, [{ phoneNumber: '212-555-0103' }]);
  await vi.waitFor(() =>
    expect(rows()).toEqual([
      ['Patients', 2],
      ['Parents', 1],
    ]),
  );
  expect(request.excludedPhoneNumbers()).toEqual(['2125550102']);

  // Parents is still picked, so the exclusion holds; it goes with the last group. The total of 1
  // is the person added singly.
  recipients.remove(request, patients);
  expect(request.excludedPhoneNumbers()).toEqual(['2125550102']);
  recipients.remove(request, parents);
  expect([request.excludedPhoneNumbers(), request.totalRecipients()]).toEqual([[], 1]);
});
