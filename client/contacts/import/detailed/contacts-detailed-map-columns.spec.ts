/*
 * Walks through the mapping of sheet columns to contact fields, beginning with a failed load of
 * the custom fields. After a retry, two columns are given the two fields called "First Name", one
 * standard and one custom, and the third is left alone. The confirmed mappings must keep the two
 * fields apart and use the columns' own indexes.
 */
import { signal, twoWayBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { provoked } from '../../../testing/provoked';
import { TestSession } from '../../../testing/test-session';
import type { ContactsImportRequest } from '../contacts-import-request';
import { ContactsDetailedMapColumnsComponent } from './contacts-detailed-map-columns';

it('fills each field from one column, and knows standard fields from custom ones of the same name', async () => {
  provoked('Offline');
  // The indexes are 0, 2 and 4, so a mapping that used the position in the list instead would be
  // noticed.
  const columns = ['Given', 'Nick', 'Pet'].map((header, index) => ({ index: index * 2, header, value: 'x' }));
  const request = signal({ locationId: 1, columns } as Partial<ContactsImportRequest> as ContactsImportRequest);
  const getCustomFields = vi.fn(async () => [{ id: 5, fieldName: 'First Name' }]);
  // Just the first call fails; the retry gets the custom field with id 5.
  getCustomFields.mockRejectedValueOnce(new Error('Offline'));
  TestBed.configureTestingModule({
    providers: [new TestSession().providers, { provide: LookupApiService, useValue: { getCustomFields } }],
  });
  const fixture = TestBed.createComponent(ContactsDetailedMapColumnsComponent, {
    bindings: [twoWayBinding('request', request)],
  });
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = async (name: string) => {
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)!.click();
    await fixture.whenStable();
  };
  // Without the fields, confirming would drop all columns.
  await press('Confirm Mapping');
  expect(request().columnMappings).toBeUndefined();
  await press('Try again');

  const open = async (column: number) => {
    page.querySelectorAll<HTMLElement>('vlm-dropdown .picker__button')[column].click();
    await fixture.whenStable();
    return [...page.querySelectorAll('vlm-dropdown')[column].querySelectorAll<HTMLElement>('[role="option"]')];
  };
  // Position counts among the options named "First Name", not among all of them.
  const choose = async (column: number, position: number) => {
    const named = (await open(column)).filter(({ textContent }) => textContent.trim() === 'First Name');
    named[position].click();
    await fixture.whenStable();
  };

  await choose(0, 0);
  // Two options bear this name, but a single one may be marked, so the selection can't be compared
  // by name.
  const marked = (await open(0)).filter(({ ariaSelected }) => ariaSelected === 'true');
  expect(marked.map(({ textContent }) => textContent.trim())).toEqual(['First Name']);
  // Only the custom one is left.
  await choose(1, 0);
  // Both fields of that name are taken by now, so the third column offers neither.
  const others = (await open(2)).map(({ textContent }) => textContent.trim());
  expect(others).toContain('Last Name');
  expect(others).not.toContain('First Name');

  await press('Confirm Mapping');
  // The second column is reported by its index 2, and the third, without a choice, gets no entry.
  // In both entries one of the two targets is null.
  expect(request().columnMappings).toEqual([
    { columnIndex: 0, customFieldId: null, standardField: 'FirstName' },
    { columnIndex: 2, customFieldId: 5, standardField: null },
  ]);
});
