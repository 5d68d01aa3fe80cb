/*
 * Lets the request that creates a group fail without an answer and checks how the dialog finds out
 * whether the group was made. It looks for the name among the groups and compares the number of
 * members.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { NewGroupDialogComponent } from './new-group-dialog';

it('takes a group for the new one, whose answer was lost, only when it has as many members', async () => {
  // Two contacts are sent along: 2 members and 0 opt-outs match them, 40 and 0 do not.
  for (const [groupMembers, isMade] of [
    [2, true],
    [40, false],
  ] as const) {
    const onCreated = vi.fn();
    const data = { locationId: 1, contactIds: [7, 8], onCreated };
    const dialogs = { getData: () => ({ data }), subscribeDialogEvent: () => EMPTY.subscribe(), closeDialog: vi.fn() };
    const session = new TestSession({ phoneNumbers: [{ id: 1, hasManagerPermissions: true }] });
    const dialog = openAnsweredPage(NewGroupDialogComponent, session, [{ provide: DialogService, useValue: dialogs }]);
    await dialog.type('Name', 'Parents');
    await dialog.press('Create Group');
    // A network error leaves open whether the server has made the group.
    (await dialog.request('create-group-add-contacts')).error(new ProgressEvent('error'));
    (await dialog.request('1/groups')).flush({ items: [{ id: 5, name: 'Parents' }], totalCount: 1 });
    (await dialog.request('groups/5')).flush({ id: 5, name: 'Parents', groupMembers, optOuts: 0 });
    // In neither case is the creation sent a second time.
    expect(await dialog.openRequests()).toEqual([]);
    expect(onCreated).toHaveBeenCalledTimes(isMade ? 1 : 0);
    // The loop sets up the test module twice within one test.
    TestBed.resetTestingModule();
  }
});
