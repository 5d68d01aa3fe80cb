/*
 * Drives the real groups component through its rendered buttons and checks the pager's label
 * together with the number of rows. It covers a page that vanishes when its last group is removed,
 * and a smaller page size with few groups.
 */
import { TestBed } from '@angular/core/testing';
import { sampleContact } from '../../testing/sample-contact';
import { TestSession } from '../../testing/test-session';
import { VlmContactEditGroups } from './vlm-contact-edit-groups';

it('pages through the groups for as long as a page does not hold them all, and never shows an empty one', async () => {
  TestBed.configureTestingModule({ providers: [new TestSession().providers] });
  const fixture = TestBed.createComponent(VlmContactEditGroups);
  const page = fixture.nativeElement as HTMLElement;
  // One more than the initial page size of 25, so the second page holds a single group.
  const groups = Array.from({ length: 26 }, (_, index) => ({ id: index, name: `Group ${index + 1}` }));
  fixture.componentRef.setInput('locationId', 1);
  fixture.componentRef.setInput('contact', sampleContact({ groups }));
  await fixture.whenStable();
  const press = async (selector: string) => {
    page.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };
  const shown = () => [
    page.querySelector('.page-size__selected')?.textContent.trim(),
    page.querySelectorAll('.vlm-entry').length,
  ];

  await press('[title="Next page"]');
  expect(shown()).toEqual(['26–26', 1]);
  await press('[title^="Remove"]');
  // With 25 groups left there is no pager and hence no label, and the first page is shown in full.
  expect(shown()).toEqual([undefined, 25]);

  // Restores the 26 groups, since the removal above changed the component's own contact.
  fixture.componentRef.setInput('contact', sampleContact({ groups }));
  await fixture.whenStable();
  await press('.page-size__selected');
  await press('.mobile-pagination__selector-row');
  // Eleven groups would fit on a page of 25, but at ten rows a page the pager must stay and show
  // the eleventh alone.
  fixture.componentRef.setInput('contact', sampleContact({ groups: groups.slice(0, 11) }));
  await fixture.whenStable();
  await press('[title="Next page"]');
  expect(shown()).toEqual(['11–11', 1]);
});
