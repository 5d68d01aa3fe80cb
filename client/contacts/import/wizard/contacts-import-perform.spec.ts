/*
 * Tests how the perform step learns the end of its import from the start call, the hub's events
 * and the history, also when some of these fail. The helper replaces the API, the events, the hub
 * and the toasts by small fakes, while the import and wizard services stay real. Each test picks a
 * way for the start to go, sends events or edits the history, and then compares the toasts and the
 * button text.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ApiResponse } from '../../../core/api/api-messages';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { ContactsBatchUploadCompleted } from '../../../session/events/server-event-records';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { TestSession } from '../../../testing/test-session';
import { ContactsImportApiService } from '../api/contacts-import-api-service';
import type { ContactsImportRequest } from '../contacts-import-request';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';
import { ContactsImportPerformComponent } from './contacts-import-perform';

const complete = 'Contacts import is complete!';
const failed = 'There was error import contacts.';

describe('ContactsImportPerformComponent', () => {
  /** Starts an import of 3 contacts, which the server knows as 7; an earlier one, 6, still runs. */
  async function start({ isRefused = false, isAnswerLost = false, isLineCut = false } = {}) {
    // Stands for the server's message that an import has ended.
    const finished$ = new Subject<ContactsBatchUploadCompleted>();
    // Stands for the hub listening again after a break; reconnect() emits here.
    const listening$ = new Subject<void>();
    const history = [{ id: 6, importStatus: 'In progress' }];
    // Counts the calls for the history, so that a chosen one can fail.
    let looks = 0;
    const toasts: string[] = [];
    const toast = (text: string) => toasts.push(text);
    const api = {
      async getImportHistory() {
        // With a cut line the first look at the history is answered and the second is not.
        if (++looks === 2 && isLineCut) throw new ApiResponse();
        // The array is copied, so an import added later does not show up in an answer already
        // given. The entries themselves are shared, though.
        return { data: [...history] };
      },
      async startContactsImport() {
        // A refusal comes before the history is touched: the server then knows of no import 7.
        if (isRefused) throw new ApiResponse();
        // New imports go to the front, so after the start history[0] is 7 and history[1] is 6.
        history.unshift({ id: 7, importStatus: 'In progress' });
        // Puts what follows into a later microtask, so the end of the import arrives while the
        // caller is waiting for the answer.
        await Promise.resolve();
        // The hub has another line.
        if (isLineCut) finished$.next({ importId: 7, status: 'success' });
        // The import is already in the history here, so it exists on the server although its start
        // seems to fail.
        if (isAnswerLost || isLineCut) throw new ApiResponse();
      },
    };
    TestBed.configureTestingModule({
      providers: [
        new TestSession({ isAdministrator: true }).providers,
        { provide: ContactsImportApiService, useValue: api },
        {
          provide: ServerEventsService,
          useValue: {
            joinGroup: vi.fn(),
            subscribeOnContactsBatchUploadCompleted: finished$.subscribe.bind(finished$),
          },
        },
        { provide: SignalRService, useValue: { listening$ } },
        { provide: VlmNotificationService, useValue: { showSuccess: toast, showError: toast, showFailure: toast } },
      ],
    });
    const wizardService = TestBed.inject(ContactsImportWizardService);
    // Brings the wizard to the perform step before the component is created, as in the real
    // dialog.
    wizardService.notifyWizardState('action:quick-import-perform');
    const fixture = TestBed.createComponent(ContactsImportPerformComponent);
    const request: Partial<ContactsImportRequest> = {
      locationId: 1,
      blobId: 'a',
      groups: [],
      tags: [],
      contactCount: 3,
    };
    fixture.componentRef.setInput('request', request);
    await fixture.whenStable();
    const settle = async () => {
      // A timer runs only after the pending microtasks, so the chained promises of the fakes have
      // been worked off by then.
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    };
    await settle();
    return {
      toasts,
      history,
      button: () => (fixture.nativeElement as HTMLElement).querySelector('vlm-dialog3-footer')!.textContent.trim(),
      finish: async (importId: number, status: ContactsBatchUploadCompleted['status']) => {
        finished$.next({ importId, status });
        await settle();
      },
      reconnect: async () => {
        listening$.next();
        await settle();
      },
      // Follows the order of the real dialog: the wizard is cancelled first, and then the
      // component goes away.
      close: () => {
        wizardService.notifyWizardState('action:cancel');
        fixture.destroy();
      },
    };
  }

  it('shows how its own import ends, and tells of an earlier one in a toast', async () => {
    const { toasts, button, finish } = await start();
    await finish(6, 'failed');
    // Import 6 is not the own one, so its failure becomes a toast and leaves the button alone.
    expect([toasts, button()]).toEqual([[failed], 'IMPORT IN PROGRESS...']);
    await finish(7, 'success');
    expect([toasts, button()]).toEqual([[failed], 'VIEW REPORT']);
  });

  it('shows an import that is refused as failed', async () => {
    const { toasts, button } = await start({ isRefused: true });
    // The start has a failure text of its own, unlike that of an import which fails while running.
    expect([toasts, button()]).toEqual([['There was error start import.'], 'IMPORT FAILED']);
  });

  it('goes on with an import of whose start only the answer was lost', async () => {
    const { toasts, button, finish } = await start({ isAnswerLost: true });
    // Import 7 is in the history although the call threw, so the step must not turn to failed.
    expect(button()).toBe('IMPORT IN PROGRESS...');
    await finish(7, 'success');
    expect([toasts, button()]).toEqual([[], 'VIEW REPORT']);
  });

  it('calls no import failed that has ended, also when neither its start nor the history was answered', async () => {
    const { toasts, button } = await start({ isLineCut: true });
    // The success event came before the call threw, and the second look at the history failed as
    // well. Neither may overwrite the end already shown.
    expect([toasts, button()]).toEqual([[], 'VIEW REPORT']);
  });

  it('tells once how an import ended that goes on without its dialog', async () => {
    const { toasts, history, close, finish, reconnect } = await start();
    close();
    await finish(7, 'success');
    history[0].importStatus = 'Complete';
    // The history now reports the same end that the event has told. A second toast here would
    // break the test.
    await reconnect();
    expect(toasts).toEqual([complete]);
  });

  it('learns from the history what the hub has told while it was away, if the import is surely the own one', async () => {
    const { history, button, reconnect } = await start();
    // This is import 6, the earlier one; its end must not be taken for that of import 7.
    history[1].importStatus = 'Complete';
    await reconnect();
    expect(button()).toBe('IMPORT IN PROGRESS...');

    history[0].importStatus = 'Complete';
    // Two imports, 7 and 8, are now newer than the start, so it is not certain which is the own
    // one, and the step keeps waiting.
    history.unshift({ id: 8, importStatus: 'Complete' });
    await reconnect();
    expect(button()).toBe('IMPORT IN PROGRESS...');

    // With 8 gone, 7 is the only one added since the start, and its end can be shown.
    history.shift();
    await reconnect();
    expect(button()).toBe('VIEW REPORT');
  });
});
