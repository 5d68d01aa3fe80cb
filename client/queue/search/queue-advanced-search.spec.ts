import { TestBed } from '@angular/core/testing';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../testing/test-session';
import { QueueApiService } from '../api/queue-api-service';
import type { AdvancedSearchResult } from '../api/queue-records';
import { QueueAdvancedSearchComponent } from './queue-advanced-search';

function found(totalCount: number, message = 'Hello', pageNum = 0, pageSize = 25): AdvancedSearchResult {
  const hit = { customerId: 7, displayName: '', phoneNumber: '2025550131', messageTimestampUTC: new Date(), message };
  return { data: totalCount ? [hit] : [], totalCount, pageNum, pageSize };
}

describe('QueueAdvancedSearchComponent', () => {
  let session: TestSession;
  const advancedSearch = vi.fn<(...args: unknown[]) => Promise<AdvancedSearchResult>>();
  const showFailure = vi.fn();

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(2027, 2, 31, 15, 30) });
    Element.prototype.scrollIntoView = () => undefined;
    session = new TestSession();
    advancedSearch.mockReset();
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        { provide: ContactApiService, useValue: {} },
        { provide: DialogService, useValue: {} },
        { provide: LookupApiService, useValue: {} },
        { provide: QueueApiService, useValue: { advancedSearch } },
        { provide: VlmNotificationService, useValue: { showFailure } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  async function show() {
    const fixture = TestBed.createComponent(QueueAdvancedSearchComponent);
    const element = fixture.nativeElement as HTMLElement;
    const settle = () => vi.advanceTimersByTimeAsync(50);
    await settle();
    const closed = vi.fn();
    fixture.componentInstance.onClose.subscribe(closed);
    const button = (name: string) =>
      [...element.querySelectorAll('button')].find(({ textContent, title }) => (title || textContent.trim()) === name)!;
    return {
      closed,
      settle,
      button,
      text: () => element.textContent.replace(/\s+/g, ' '),
      click: async (name: string) => {
        button(name).click();
        await settle();
      },
      fill: async (name: string, text: string) => {
        const box = element.querySelector<HTMLInputElement>(`[name="${name}"] input`)!;
        box.value = text;
        box.dispatchEvent(new Event('input'));
        await settle();
      },
    };
  }

  it('starts with the last month, and takes a single day but no reversed or missing one', async () => {
    advancedSearch.mockResolvedValue(found(0));
    const { button, click, fill, text } = await show();
    await click('Search');
    const everybody = { userName: null, contactName: null, phoneNumber: null, keywords: null, includeArchived: false };
    const dates = { startDate: new Date(2027, 1, 28), endDate: new Date(2027, 2, 31) };
    expect(advancedSearch).toHaveBeenCalledWith(1, 0, 25, { ...everybody, ...dates });
    expect(text()).toContain('No conversation matches your current filters.');
    expect(text()).toContain('Searched: Feb 28, 2027 to Mar 31, 2027');

    for (const [day, isSearchable] of [
      ['Mar 31, 2027', true],
      ['Apr 01, 2027', false],
      ['', false],
      ['soon', false],
    ] as const) {
      await fill('startDate', day);
      expect([day, !button('Search').matches('[aria-disabled]')]).toEqual([day, isSearchable]);
    }
  });

  it.each([
    [1, 'There were 1 result found.'],
    [2, 'There were 2 results found.'],
    [1234, 'There were 1,234 results found.'],
  ])('counts %i as it reads', async (count, line) => {
    advancedSearch.mockResolvedValue(found(count));
    const { click, text } = await show();
    await click('Search');
    expect(text()).toContain(line);
    expect(text()).toContain('From 202-555-0131');
  });

  it('turns the pages of what was searched, not of what has been typed since, and forgets them', async () => {
    advancedSearch.mockImplementation(async (_, page, size) => found(60, 'Hello', page as number, size as number));
    const { click, fill, text } = await show();
    await fill('keywords', 'braces');
    await click('Search');
    await fill('keywords', 'bill');
    await click('Next page');
    expect(advancedSearch).toHaveBeenLastCalledWith(1, 1, 25, expect.objectContaining({ keywords: 'braces' }));
    await click('Entries per page');
    await click('100 entries per page');
    expect(advancedSearch).toHaveBeenLastCalledWith(1, 0, 100, expect.anything());
    await click('Next page');
    await click('Clear results');
    expect(text()).not.toContain('found');
    await click('Search');
    expect(advancedSearch).toHaveBeenLastCalledWith(1, 0, 100, expect.objectContaining({ keywords: 'bill' }));
  });

  it('drops the answer for a dashboard that has been left', async () => {
    let answer!: (result: AdvancedSearchResult) => void;
    advancedSearch.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const { click, settle, text } = await show();
    await click('Search');
    session.show({ id: 2 });
    answer(found(1, 'For the other dashboard'));
    await settle();
    expect(text()).not.toContain('For the other dashboard');
  });

  it('keeps the results when the next search fails, and tells so', async () => {
    advancedSearch.mockResolvedValueOnce(found(2)).mockRejectedValueOnce('Busy');
    const { click, text } = await show();
    await click('Search');
    await click('Search');
    expect(showFailure).toHaveBeenCalledWith('There was error loading search results.', 'Busy');
    expect(text()).toContain('There were 2 results found.');
  });

  it('is emptied by "Clear" and closed by the next one', async () => {
    advancedSearch.mockResolvedValue(found(2));
    const { closed, click, text } = await show();
    await click('Search');
    await click('Clear');
    expect([text().includes('Hello'), closed.mock.calls.length]).toEqual([false, 0]);
    await click('Clear');
    expect(closed).toHaveBeenCalledOnce();
  });
});
