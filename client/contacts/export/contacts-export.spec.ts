/*
 * Tests the export service, the columns dialog and the history page against mocked server calls
 * and server events. The service test follows calls from the question to the request, the dialog
 * test clicks through the rendered checkboxes and reads the answers, and the page test checks
 * which rows get a link. The mocks are shared by all tests and reset before each one, so each test
 * sets the answers it needs first.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { TestSession } from '../../testing/test-session';
import { ContactsFilter } from '../filter/contacts-filter';
import { ContactsExportApiService } from './api/contacts-export-api-service';
import { ContactsExportService } from './contacts-export-service';
import { ContactsExportHistoryPageComponent } from './history/contacts-export-history-page';
import { ContactsExportOptionsDialogComponent } from './options/contacts-export-options-dialog';

/**
 * Made once for the file, so calls and answers would leak from one test into the next without the
 * reset in beforeEach.
 */
const api = { exportContacts: vi.fn(), getExportHistory: vi.fn() };
const hub = {
  joinGroup: vi.fn(),
  subscribeOnContactsExportStateChanged: vi.fn(),
  subscribeOnContactsBatchUploadCompleted: vi.fn(),
};

beforeEach(() => {
  for (const mock of [api, hub].flatMap(Object.values)) mock.mockReset();
  // NEVER neither emits nor completes, so whatever subscribes to listening$ gets no signal during
  // a test.
  TestBed.configureTestingModule({
    providers: [
      new TestSession({ isAdministrator: true }).providers,
      { provide: ContactsExportApiService, useValue: api },
      { provide: ServerEventsService, useValue: hub },
      { provide: SignalRService, useValue: { listening$: NEVER } },
    ],
  });
});

it('exports the number alone when no other column is chosen, and nothing when the question is cancelled', async () => {
  const ask = vi.spyOn(TestBed.inject(DialogService), 'ask');
  const filter = { ...new ContactsFilter(), archived: true };
  const service = TestBed.inject(ContactsExportService);
  api.exportContacts.mockResolvedValue(undefined);
  for (const answer of [undefined, []]) {
    // The first call to ask answers the question about columns, and later ones give undefined for
    // the progress dialog. The count is cleared in each round, because the spy is shared by both.
    ask.mockClear().mockResolvedValue(undefined).mockResolvedValueOnce(answer);
    await service.exportContacts(1, filter, 'ann', 'displayName', 'desc');
    // With undefined only the question is asked, so 1 call; with [] the progress dialog follows,
    // so 2.
    expect(ask).toHaveBeenCalledTimes(answer ? 2 : 1);
  }
  // These mocks are not cleared between the rounds, so a single call shows that the cancelled
  // round neither joined the group nor exported.
  expect(hub.joinGroup).toHaveBeenCalledOnce();
  expect(api.exportContacts.mock.calls).toEqual([[1, filter, 'ann', 'displayName', 'desc', []]]);
});

it('answers the chosen columns in the order of the file', async () => {
  // The mocked getData returns this record, and the dialog's answers are read from its result.
  // With closeDialog mocked too, the same dialog can be submitted three times.
  const record: { result?: string[] } = {};
  const dialogService = TestBed.inject(DialogService);
  vi.spyOn(dialogService, 'getData').mockReturnValue(record as never);
  vi.spyOn(dialogService, 'closeDialog').mockReturnValue();
  const fixture = TestBed.createComponent(ContactsExportOptionsDialogComponent);
  await fixture.whenStable();
  const press = async (selector: string, text = '') => {
    const found = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector)];
    // A label that is not found makes the click throw, which fails the test at that step.
    found.find(({ textContent }) => textContent.includes(text))!.click();
    await fixture.whenStable();
  };
  const conversation = ['FirstContacted', 'LastMessageSent', 'LastMessageReceived', 'TotalSent', 'TotalReceived'];
  const status = ['Suppressed', 'Archived', 'Blocked', 'OptOutDate'];
  // Notes starts unchecked and is switched on; Last Name starts checked and is switched off. Notes
  // then stands before the conversation columns, although it was chosen last.
  await press('[role="checkbox"]', 'Notes');
  await press('[role="checkbox"]', 'Last Name');
  await press('button', 'Export');
  expect(record.result).toEqual(['FirstName', 'DisplayName', 'Notes', ...conversation, ...status]);
  // 12 of the 16 columns are checked here, so the first press selects all 16, and the next one,
  // with none left out, clears them.
  await press('vlm-select-all [role="checkbox"]');
  await press('button', 'Export');
  expect(record.result).toHaveLength(16);
  await press('vlm-select-all [role="checkbox"]');
  await press('button', 'Export');
  expect(record.result).toEqual([]);
});

it('links to finished files, and to nothing that would run in the page', async () => {
  const row = { status: 'success', totalContacts: 1, createdAtUTC: new Date(), createdBy: {}, searchFilter: 'ann' };
  const filenames = ['https://files.example/a.csv', 'javascript:alert(1)', ''];
  api.getExportHistory.mockResolvedValue({ data: filenames.map((filename) => ({ ...row, filename })), totalCount: 3 });
  const fixture = TestBed.createComponent(ContactsExportHistoryPageComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Of the three rows only the one with an https address may have a link.
  expect([...page.querySelectorAll('tbody a')].map((link) => link.getAttribute('href'))).toEqual([filenames[0]]);
  // The filter text and the count run together in textContent, and the lookahead rejects
  // "contacts" for a count of 1.
  expect(page.querySelector('tbody')!.textContent).toMatch(/Keyword: ann1 contact(?!s)/);
});
