import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { TestSession } from '../../testing/test-session';
import { VlmDashboardsSelector } from './vlm-dashboards-selector';
import { VlmMdContactsInput } from './vlm-md-contacts-input';
import { VlmUserSelector } from './vlm-user-selector';

const phoneNumbers = [
  { id: 1, description: 'Harbor Dental North', phoneNumber: '2025550142', formattedPhoneNumber: '202-555-0142' },
  { id: 2, description: 'Harbor Dental South', phoneNumber: '2025550150', formattedPhoneNumber: '202-555-0150' },
  { id: 3, description: 'Harbor Kids', phoneNumber: '2025550161', formattedPhoneNumber: '202-555-0161' },
];

describe('pickers of people and dashboards', () => {
  let session: TestSession;
  const lookups = { getUsersList: vi.fn(), getContactsLookup: vi.fn() };

  beforeEach(() => {
    vi.useFakeTimers();
    session = new TestSession({ phoneNumbers });
    TestBed.configureTestingModule({
      providers: [session.providers, { provide: LookupApiService, useValue: lookups }],
    });
  });
  afterEach(() => vi.useRealTimers());

  it('find a user by Enter alone, and the users of another dashboard after a change', async () => {
    @Component({ imports: [FormsModule, VlmUserSelector], template: `<vlm-user-selector [(ngModel)]="user" />` })
    class Host {
      readonly user = signal<unknown>(null);
    }
    lookups.getUsersList.mockImplementation(async (id: number) => [
      { id, fullName: `Ada of ${id}`, userSearch: 'Ada Brandt ada@harbor.example' },
      { id, fullName: `Max of ${id}`, userSearch: 'Max Rivera max@harbor.example' },
    ]);
    const fixture = TestBed.createComponent(Host);
    const element = fixture.nativeElement as HTMLElement;
    await vi.advanceTimersByTimeAsync(50);
    const choose = async (text: string, needed = 2) => {
      const box = element.querySelector('input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await vi.advanceTimersByTimeAsync(400);
      for (let presses = 0; presses < needed; presses++) {
        expect(fixture.componentInstance.user()).toBeNull();
        // No press submits the form around.
        expect(box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', cancelable: true }))).toBe(false);
        await vi.advanceTimersByTimeAsync(150);
      }
      return element.querySelector('.user-selector__user')?.textContent;
    };
    const remove = async () => {
      element.querySelector('button')!.click();
      await vi.advanceTimersByTimeAsync(50);
    };
    expect(await choose('RIVERA')).toBe('Max of 1');
    await remove();
    expect(await choose('brandt')).toBe('Ada of 1');
    await remove();
    session.show(phoneNumbers[1]);
    expect(await choose('brandt')).toBe('Ada of 2');
    await remove();
    // The first press searches for what is too short to be searched for by itself.
    expect(await choose('max', 3)).toBe('Max of 2');
    expect(lookups.getUsersList.mock.calls).toEqual([[1], [2]]);
  });

  it.each([
    { mode: 'name' as const, value: 'Dana Okafor' },
    { mode: 'phone' as const, value: '202-555-0131' },
  ])('take the $mode of a chosen contact', async ({ mode, value }) => {
    @Component({
      imports: [FormsModule, VlmMdContactsInput],
      template: `<vlm-md-contacts-input [mode]="mode" [(ngModel)]="text" />`,
    })
    class Host {
      readonly mode = mode;
      readonly text = signal('');
    }
    lookups.getContactsLookup
      .mockReset()
      .mockResolvedValue([{ friendlyName: 'Dana Okafor', displayPhoneNumber: '202-555-0131' }]);
    const fixture = TestBed.createComponent(Host);
    const element = fixture.nativeElement as HTMLElement;
    await vi.advanceTimersByTimeAsync(50);
    const box = element.querySelector('input')!;
    const type = async (...keys: string[]) => {
      box.value = '2025';
      box.dispatchEvent(new Event('input'));
      for (const key of keys) box.dispatchEvent(new KeyboardEvent('keydown', { key }));
      await vi.advanceTimersByTimeAsync(400);
    };
    await type('Enter');
    expect(lookups.getContactsLookup).not.toHaveBeenCalled();
    await type();
    expect([fixture.componentInstance.text(), lookups.getContactsLookup.mock.lastCall]).toEqual(['2025', [1, '2025']]);
    element.querySelector<HTMLElement>('vlm-typeahead-option')!.click();
    await vi.advanceTimersByTimeAsync(50);
    expect([fixture.componentInstance.text(), box.value]).toEqual([value, value]);
  });

  it('keep the current dashboard among the chosen ones, and choose hidden ones with all', async () => {
    @Component({
      imports: [FormsModule, VlmDashboardsSelector],
      template: `<vlm-dashboards-selector currentDashboardRequred [(ngModel)]="ids" />`,
    })
    class Host {
      readonly ids = signal([3]);
    }
    const fixture = TestBed.createComponent(Host);
    const element = fixture.nativeElement as HTMLElement;
    const click = async (target: HTMLElement) => {
      target.click();
      await vi.advanceTimersByTimeAsync(50);
    };
    const rows = () => [...element.querySelectorAll<HTMLElement>('.dashboards__row')];
    const { ids } = fixture.componentInstance;
    await vi.advanceTimersByTimeAsync(50);
    expect(ids()).toEqual([1, 3]);
    await click(rows()[0].querySelector('[role="checkbox"]')!);
    await click(rows()[1].querySelector('.dashboards__description')!);
    expect(ids()).toEqual([1, 2, 3]);
    await click(rows()[2].querySelector('[role="checkbox"]')!);
    expect(ids()).toEqual([1, 2]);

    const filter = element.querySelector('input')!;
    filter.value = '555-01-5';
    filter.dispatchEvent(new Event('input'));
    await vi.advanceTimersByTimeAsync(50);
    expect(rows().map((row) => row.textContent)).toEqual([expect.stringContaining('Harbor Dental South')]);
    await click(element.querySelector('vlm-select-all [role="checkbox"]')!);
    expect(ids()).toEqual([1, 2, 3]);
  });
});
