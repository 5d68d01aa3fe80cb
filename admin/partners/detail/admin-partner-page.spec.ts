/*
 * Tests the partner pages through their real routes, with HTTP answers given by hand. open() sets
 * up the router and the fake backend, show() navigates, and next() waits for a request that the
 * test then answers. The first test covers the record shared by the page and its contact tab, and
 * the second covers the sorting and paging of the usage list.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { TestSession } from '@client/testing/test-session';
import { AdminPartnersModule } from '../admin-partners-module';

/**
 * Puts the id into the names, so that an assertion can tell whose data is on the page.
 */
const partner = (id: number) => ({
  id,
  name: `Partner ${id}`,
  signUpDate: '2026-01-05T10:00:00',
  status: 'Active',
  mainContactFirstName: `Main ${id}`,
  mainContactPhoneNumber: '2025550142',
  secondaryContactFirstName: `Second ${id}`,
  secondaryContactPhoneNumber: '2025550143',
});

async function open() {
  const routes = [{ path: 'admin/partners', children: AdminPartnersModule }];
  TestBed.configureTestingModule({
    providers: [provideRouter(routes, withComponentInputBinding()), new TestSession().providers],
  });
  const http = TestBed.inject(HttpTestingController);
  const harness = await RouterTestingHarness.create();
  return {
    page: harness.fixture.nativeElement as HTMLElement,
    // Resolves when the navigation is done, which says nothing about the page's requests. Those
    // are picked up with next().
    show: (path: string) => harness.navigateByUrl(`/admin/partners/${path}`),
    // expectOne throws while no request matches, so waitFor repeats it until the page has sent
    // one. A match also takes the request off the open list, so a later call finds a new one.
    next: (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path))),
  };
}

it('shows nothing of another partner, and keeps what is typed only until then', async () => {
  const { page, show, next } = await open();
  const firstName = () => page.querySelector<HTMLInputElement>('vlm-partner-contact-tab input');
  await show('1/contact');
  // Held back without an answer, so that partner 2 opens while the request for partner 1 is still
  // under way.
  const late = await next('partneroverview/1');
  await show('2/contact');
  (await next('partneroverview/2')).flush(partner(2));
  // Flushing a cancelled request throws. Both ways of dropping the old answer pass: cancelling the
  // request, or ignoring what it brings.
  if (!late.cancelled) late.flush(partner(1));
  await vi.waitFor(() => expect(firstName()?.value).toBe('Main 2'));

  firstName()!.value = 'Nora';
  firstName()!.dispatchEvent(new Event('input'));
  // Changing tabs destroys the contact tab but not the page around it, which holds the record and
  // with it the typed name.
  await show('2/overview');
  await show('2/contact');
  await vi.waitFor(() => expect(firstName()?.value).toBe('Nora'));
  await show('1/contact');
  // Before partner 1 has been answered there must be no input at all, or it would show partner 2's
  // contact under the wrong partner.
  expect(firstName()).toBeNull();
  (await next('partneroverview/1')).flush(partner(1));
  await vi.waitFor(() => expect(firstName()?.value).toBe('Main 1'));
});

it('sorts the usage of all accounts before it cuts it into pages', async () => {
  const { page, show, next } = await open();
  const line = { total: 0, sent: 0, received: 0, deliveryRate: 0 };
  // Chosen so that wrong sorting shows: as text, 100 would come before 9, and the two 95s reveal
  // what happens to equal values. Twelve accounts fill one page of ten and leave two.
  const rates = [95, 100, 9, 95, 50, 51, 52, 53, 54, 55, 56, 57];
  const accounts = rates.map((deliveryRate, i) => ({ ...line, deliveryRate, accountId: i, accountName: `No. ${i}` }));
  await show('1/usage');
  (await next('partnerusage/1')).flush({ currentPeriod: line, sixMonthAvg: line, lifetime: line, accounts });
  const names = () => [...page.querySelectorAll('.vlm-grid__row a')].map(({ textContent }) => textContent);
  await vi.waitFor(() => expect(names()).toHaveLength(10));
  // The delivery rate is the last column. The first click sorts it upwards, so No. 2 with its 9
  // leads.
  const byRate = [...page.querySelectorAll<HTMLElement>('[role=columnheader]')].at(-1)!;
  byRate.click();
  await vi.waitFor(() => expect(names()[0]).toBe('No. 2'));
  byRate.click();
  // Downwards the rates run 100, 95, 95, 57. The equal ones, No. 0 and No. 3, keep their original
  // order and are not reversed.
  await vi.waitFor(() => expect(names().slice(0, 4)).toEqual(['No. 1', 'No. 0', 'No. 3', 'No. 11']));
  page.querySelector<HTMLElement>('[title="Next page"]')!.click();
  // The two lowest rates, 50 and 9, are left for the second page. Sorting within a page could not
  // have brought them together here.
  await vi.waitFor(() => expect(names()).toEqual(['No. 4', 'No. 2']));
});
