import { TestBed } from '@angular/core/testing';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { UserService } from '../../../session/preferences/user-service';
import { TestSession } from '../../../testing/test-session';
import { ContactsImportService } from '../../import/contacts-import-service';
import { GroupsApiService } from '../api/groups-api-service';
import { GroupsPageComponent } from './groups-page';

it('opens as it was left, offers no deletion of a keyword’s group, and turns back when its last row is deleted', async () => {
  // Ids 0 to 49 are keyword groups and id 50 is not, so the one group that may be deleted is alone
  // on page 1.
  const groups: ContactGroup[] = Array.from({ length: 51 }, (_, id) => ({
    id,
    name: `Group ${id}`,
    isKeyword: id < 50,
  }));
  const getContactGroups = vi.fn(async (_locationId: number, page: number, size: number) => ({
    data: groups.slice(page * size, (page + 1) * size),
    totalCount: groups.length,
  }));
  // Splicing by id works because each id equals its index, which holds as long as just the last
  // group is removed.
  const deleteContactGroup = vi.fn(async (id: number) => void groups.splice(id, 1));
  const updateGroupsState = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      new TestSession({ isAdministrator: true }).providers,
      { provide: ContactsImportService, useValue: {} },
      { provide: GroupsApiService, useValue: { deleteContactGroup } },
      { provide: LookupApiService, useValue: { getContactGroups } },
      { provide: StandardDialogService, useValue: { showDestructiveDialog: async () => true } },
      { provide: UserService, useValue: { getGroupsState: async () => ({ size: 50 }), updateGroupsState } },
      { provide: VlmNotificationService, useValue: { showSuccess: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(GroupsPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  // Finds a button by the start of its title, or of its text if it has no title, so "Delete"
  // matches "Delete Group 50". A missing button makes the test throw here.
  const press = async (name: string) => {
    const buttons = [...page.querySelectorAll('button')];
    buttons.find((button) => (button.title || button.textContent.trim()).startsWith(name))!.click();
    await fixture.whenStable();
  };
  const rows = () => page.querySelectorAll('tbody tr').length;

  expect([rows(), page.querySelectorAll('[title^="Delete"]').length]).toEqual([50, 0]);
  await press('Next page');
  expect(rows()).toBe(1);
  await press('Delete');
  expect(deleteContactGroup).toHaveBeenCalledExactlyOnceWith(50);
  // With 50 groups left, page 1 would be empty, so the last request must ask location 1 for page 0
  // again.
  expect([rows(), getContactGroups.mock.lastCall!.slice(0, 3)]).toEqual([50, [1, 0, 50]]);

  await press('Keywords Only');
  expect(getContactGroups.mock.lastCall).toEqual([1, 0, 50, '', true, 'name', 'asc']);
  expect(updateGroupsState).toHaveBeenLastCalledWith({ size: 50, isKeywordOnly: true });
});
