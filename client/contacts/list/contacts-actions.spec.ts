/*
 * Presses every mass action of the contacts browser in turn and checks the body that is sent for
 * it. Each row of the table names a button, the path it must post or delete to, and what the body
 * holds beside location and contacts. The dialogs and lookups are faked to answer at once, so a
 * press runs through to its request.
 */
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { ContactsExportService } from '../export/contacts-export-service';
import { ContactsImportService } from '../import/contacts-import-service';
import { ContactsBrowser } from './contacts-browser';

/**
 * Ids count from 1: Ann is 1, Ben 2 and Cat 3.
 */
const contacts = ['Ann', 'Ben', 'Cat'].map((displayName, id) => ({ id: id + 1, displayName }));

// Rows without a third entry expect only the location and the contacts.
it.each<[button: string, path: string, chosen?: object]>([
  ['Add to group', 'contacts/add-groups-to-contacts', { groups: [7] }],
  ['Tag', 'contacts/add-tags-to-contacts', { tags: [9] }],
  ['Archive', 'contacts/archive'],
  ['Suppress', 'contacts/suppress'],
  ['Unarchive', 'contacts/unarchive'],
  ['Unsuppress', 'contacts/unsuppress'],
  ['Remove from Group', 'contacts/remove-groups-from-contacts', { groups: [7] }],
  ['Remove Contact Tag', 'contacts/remove-tags-from-contacts', { tags: [9] }],
  ['Delete Contacts', 'webservices/contacts'],
])('%s: sends the ticked contacts to %s', async (button, path, chosen = {}) => {
  const session = new TestSession({ isAdministrator: true });
  const { request, press } = openAnsweredPage(ContactsBrowser, session, [
    { provide: ContactsExportService, useValue: {} },
    { provide: ContactsImportService, useValue: { subscribeFinished: () => undefined } },
    // Every question is answered with yes, and all that a picker offers is chosen.
    {
      provide: StandardDialogService,
      useValue: { showConfirm3Dialog: async () => true, showDestructiveDialog: async () => true },
    },
    {
      provide: DialogService,
      useValue: { ask: async (_: unknown, { allGroups, allTags }: Record<string, unknown>) => allGroups ?? allTags },
    },
    {
      provide: LookupApiService,
      useValue: { getContactGroups: async () => ({ data: [{ id: 7 }] }), getContactTags: async () => [{ id: 9 }] },
    },
  ]);
  // The list must be answered first, as there are no rows to tick before that.
  (await request('contacts/search')).flush({ contacts, totalCount: 3 });
  await press('Select Ann');
  await press('Select Cat');
  await press('More actions');
  await press(button);
  // Ben was not ticked, so his id 2 is missing between 1 and 3. toEqual also fails on any extra
  // field in the body.
  expect((await request(path)).request.body).toEqual({
    locationId: 1,
    contacts: [1, 3],
    ...chosen,
  });
});
