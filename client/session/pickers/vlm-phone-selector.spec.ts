import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import type { PhoneSelection } from './vlm-phone-selector';
import { VlmPhoneSelector } from './vlm-phone-selector';

const dana = { contactId: 1, customerId: 11, friendlyName: 'Dana Okafor', phoneNumber: '2025550131' };
const luis = { contactId: 2, customerId: 12, friendlyName: 'Luis Prado', phoneNumber: '2025550177' };

@Component({
  imports: [VlmPhoneSelector],
  template: `
    <vlm-phone-selector
      [locationId]="locationId()"
      [selectedContact]="selectedContact()"
      [doNotCheckPhone]="isSearch()"
      [addButton]="isAdding()"
      (selectPhone)="take($event)"
    />
    <button id="elsewhere">Send</button>
  `,
})
class Host {
  readonly locationId = signal(1);
  readonly selectedContact = signal<ContactLookup | undefined>(undefined);
  readonly isSearch = signal(false);
  readonly isAdding = signal(false);
  readonly reports: PhoneSelection[] = [];

  /** As the dialogs do it. */
  take(selection: PhoneSelection): void {
    this.reports.push(selection);
    this.selectedContact.set(selection.contact);
  }
}

describe('VlmPhoneSelector', () => {
  const getContactsLookup = vi.fn<(locationId: number, text: string) => Promise<ContactLookup[]>>();

  beforeEach(() => {
    vi.useFakeTimers();
    getContactsLookup
      .mockReset()
      .mockImplementation(async (_, text) =>
        [dana, luis].filter(({ friendlyName, phoneNumber }) => `${phoneNumber} ${friendlyName}`.includes(text)),
      );
    TestBed.configureTestingModule({ providers: [{ provide: LookupApiService, useValue: { getContactsLookup } }] });
  });
  afterEach(() => {
    document.body.replaceChildren();
    vi.useRealTimers();
  });

  async function show() {
    const fixture = TestBed.createComponent(Host);
    const element = fixture.nativeElement as HTMLElement;
    // Only what is part of the page gets the focus.
    document.body.append(element);
    const settle = () => vi.advanceTimersByTimeAsync(20);
    await settle();
    const box = () => element.querySelector('input')!;
    return {
      fixture,
      host: fixture.componentInstance,
      settle,
      box,
      shown: () => element.querySelector('.phone-selector__choice')?.textContent.trim(),
      options: () => [...element.querySelectorAll<HTMLElement>('vlm-typeahead-option')],
      type: async (text: string, wait = 20) => {
        box().focus();
        box().value = text;
        box().dispatchEvent(new Event('input'));
        await vi.advanceTimersByTimeAsync(wait);
      },
      press: async (key: string) => {
        box().dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true }));
        await settle();
      },
      leave: async () => {
        element.querySelector<HTMLElement>('#elsewhere')!.focus();
        await settle();
      },
      remove: async () => {
        element.querySelector<HTMLElement>('.phone-selector__remove')!.click();
        await settle();
      },
    };
  }

  it.each([
    { typed: '(303) 555-0199', report: { phoneNumber: '3035550199', isError: false }, shown: '303-555-0199' },
    { typed: '303555 01 99', report: { phoneNumber: '3035550199', isError: false }, shown: '303-555-0199' },
    { typed: '1 303 555 0199', report: { phoneNumber: '3035550199', isError: false }, shown: '303-555-0199' },
    { typed: '20255', report: { phoneNumber: '20255', isError: false }, shown: '20255' },
    { typed: '2 303 555 0199', report: { phoneNumber: '2 303 555 0199', isError: true } },
    { typed: '12025', report: { phoneNumber: '12025', isError: true } },
    { typed: 'tel:+13035550199', report: { phoneNumber: '3035550199', isError: false }, shown: '303-555-0199' },
    { typed: 'Suite 20200', report: { phoneNumber: 'Suite 20200', isError: true } },
    { typed: '204 W 42nd St, NY 10036', report: { phoneNumber: '204 W 42nd St, NY 10036', isError: true } },
    { typed: '3/12/2026 9:00', report: { phoneNumber: '3/12/2026 9:00', isError: true } },
    { typed: '3/2/2026', report: { phoneNumber: '3/2/2026', isError: true } },
    { typed: '303\t555-0199', report: { phoneNumber: '303\t555-0199', isError: true } },
    { typed: '3-2-2026', report: { phoneNumber: '3-2-2026', isError: true } },
    { typed: '3-12-26', report: { phoneNumber: '3-12-26', isError: true } },
    { typed: '65 6123 4567', report: { phoneNumber: '65 6123 4567', isError: true } },
    { typed: '47 23 34 56 78', report: { phoneNumber: '47 23 34 56 78', isError: true } },
    { typed: 'Lee <303-555-0199>', report: { phoneNumber: '3035550199', isError: false }, shown: '303-555-0199' },
    { typed: '*303·555·0199,', report: { phoneNumber: '3035550199', isError: false }, shown: '303-555-0199' },
    { typed: '5550199', report: { phoneNumber: '5550199', isError: true } },
    { typed: '202-555-0131', report: { phoneNumber: dana.phoneNumber, contact: dana, isError: false } },
  ])('reports the typed "$typed" once, with its contact', async ({ typed, report, shown }) => {
    const screen = await show();
    await screen.type(typed);
    await screen.press('Enter');
    await screen.leave();
    expect(screen.host.reports).toEqual([report]);
    if (report.isError) expect(screen.box().value).toBe(typed);
    else expect(screen.shown()).toContain(shown ?? 'Dana Okafor');
  });

  it.each(['mouse', 'keys'])('reports a contact picked with the %s once', async (way) => {
    const screen = await show();
    await screen.type('Oka', 1100);
    expect(getContactsLookup).not.toHaveBeenCalled();
    await screen.type('Okaf', 1100);
    if (way === 'mouse') {
      screen.options()[0].click();
      await screen.settle();
    } else await screen.press('Enter');
    await screen.leave();
    expect(screen.host.reports).toEqual([{ phoneNumber: dana.phoneNumber, contact: dana, isError: false }]);
  });

  it('lets Enter choose only who is suggested alone, and for the whole text', async () => {
    const screen = await show();
    await screen.type('Okaf', 1100);
    // The list is still that of the text before.
    await screen.type('Okafor');
    await screen.press('Enter');
    expect(screen.host.reports).toEqual([]);
    await screen.press('Enter');
    expect(screen.host.reports).toEqual([{ phoneNumber: dana.phoneNumber, contact: dana, isError: false }]);

    await screen.remove();
    await screen.type('2025', 1100);
    await screen.press('Enter');
    expect([screen.options().length, screen.host.reports.length]).toEqual([2, 2]);
  });

  it('takes the recipient back before the next one is typed', async () => {
    const screen = await show();
    screen.host.selectedContact.set(dana);
    await screen.settle();
    expect(screen.shown()).toContain('Dana Okafor');
    await screen.remove();
    expect(screen.host.reports).toEqual([{ phoneNumber: '', isError: true }]);
    await screen.type('3035550199');
    await screen.leave();
    expect(screen.host.reports.slice(1)).toEqual([{ phoneNumber: '3035550199', isError: false }]);
    expect(screen.shown()).toBe('303-555-0199');
  });

  it('drops the late contact of a number that has been replaced', async () => {
    const screen = await show();
    let answer!: (contacts: ContactLookup[]) => void;
    getContactsLookup.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    await screen.type('2025550131');
    await screen.leave();
    expect(screen.host.reports).toEqual([]);
    await screen.remove();
    await screen.type('2025550177');
    await screen.leave();
    answer([dana]);
    await screen.settle();
    expect(screen.host.reports.at(-1)?.contact).toEqual(luis);
    expect(screen.shown()).toContain('Luis Prado');
  });

  it('looks for the contact in the dashboard that is current by then', async () => {
    const screen = await show();
    const elsewhere = { ...dana, contactId: 31 };
    getContactsLookup.mockImplementation(async (locationId) => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      return [locationId === 1 ? dana : elsewhere];
    });
    await screen.type('2025550131');
    await screen.leave();
    screen.host.locationId.set(2);
    await vi.advanceTimersByTimeAsync(1100);
    expect(screen.host.reports).toEqual([{ phoneNumber: dana.phoneNumber, contact: elsewhere, isError: false }]);
  });

  it('takes a number whose contact cannot be looked up', async () => {
    const screen = await show();
    getContactsLookup.mockRejectedValue(new Error('Offline'));
    await screen.type('2025550131');
    await screen.leave();
    expect(screen.host.reports).toEqual([{ phoneNumber: '2025550131', isError: false }]);
  });

  it('keeps a searched text in its box until the host or the user clears it', async () => {
    const screen = await show();
    screen.host.isSearch.set(true);
    await screen.settle();
    await screen.type('Dana');
    await screen.press('Enter');
    await screen.leave();
    expect([screen.host.reports, screen.box().value]).toEqual([[{ phoneNumber: 'Dana', isError: false }], 'Dana']);
    // The list does not open behind the user's back.
    await vi.advanceTimersByTimeAsync(1100);
    expect(screen.options()).toEqual([]);

    screen.host.selectedContact.set({ phoneNumber: 'Dana' });
    await screen.settle();
    screen.host.selectedContact.set(undefined);
    await screen.settle();
    expect(screen.box().value).toBe('');
    await screen.type('Luis');
    await screen.press('Enter');
    await screen.remove();
    expect([screen.host.reports.length, screen.host.reports[2]]).toEqual([3, { phoneNumber: '', isError: true }]);
  });

  it('adds one number after the other, although their contacts are still looked for', async () => {
    const screen = await show();
    screen.host.isAdding.set(true);
    getContactsLookup.mockImplementation(async (_, text) => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      return text === dana.phoneNumber ? [dana] : [];
    });
    await screen.type('2025550131');
    await screen.press('Enter');
    expect(screen.box().value).toBe('');
    await screen.type('3035550199');
    await screen.press('Enter');
    await screen.type('415');
    await vi.advanceTimersByTimeAsync(1100);
    expect(screen.host.reports.map(({ phoneNumber }) => phoneNumber)).toEqual(['2025550131', '3035550199']);
    expect(screen.box().value).toBe('415');
  });

  it('says nothing more when it goes away', async () => {
    const screen = await show();
    await screen.type('Dana');
    screen.fixture.destroy();
    await screen.settle();
    expect(screen.host.reports).toEqual([]);
  });
});
