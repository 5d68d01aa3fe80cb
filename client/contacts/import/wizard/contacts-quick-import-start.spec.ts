/*
 * Drives the quick import step through real paste events while a fake API holds back its answers.
 * One test follows the whole path: a paste reaches the API, its answer is merged into the two-way
 * bound request, the wizard is told the next step and the box empties. It then destroys the
 * component with a request still open, to prove that a late answer moves nothing.
 */
import { signal, twoWayBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TestSession } from '../../../testing/test-session';
import { ContactsImportApiService } from '../api/contacts-import-api-service';
import type { ContactsImportRequest } from '../contacts-import-request';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';
import { ContactsQuickImportStartComponent } from './contacts-quick-import-start';

it('sends a long pasted text whole, one at a time, and leads nowhere once its dialog is closed', async () => {
  // Holds the resolver of each request, so the test decides when the server answers. A paste that
  // is turned down adds none, which is why the third paste is answered by answers[1].
  const answers: ((stored: object) => void)[] = [];
  const store = vi.fn((..._sent: unknown[]) => new Promise((resolve) => answers.push(resolve)));
  TestBed.configureTestingModule({
    providers: [
      new TestSession({ isAdministrator: true }).providers,
      { provide: ContactsImportApiService, useValue: { storeQuickImportData: store } },
    ],
  });
  const steps: string[] = [];
  TestBed.inject(ContactsImportWizardService).subscribeWizardState(({ action }) => steps.push(action));
  const request = signal({ locationId: 1 } as ContactsImportRequest);
  const fixture = TestBed.createComponent(ContactsQuickImportStartComponent, {
    bindings: [twoWayBinding('request', request)],
  });
  await fixture.whenStable();
  const box = (fixture.nativeElement as HTMLElement).querySelector('textarea')!;
  const paste = async (text: string) => {
    const event = Object.assign(new Event('paste', { cancelable: true }), { clipboardData: { getData: () => text } });
    box.dispatchEvent(event);
    await fixture.whenStable();
  };

  // 13 characters times 50,000 lines makes 650,000 characters, of which the box may show fewer
  // than 2000.
  const numbers = '907-555-0100\n'.repeat(50_000);
  await paste(numbers);
  await paste('907-555-0101');
  // Only the first paste has arrived, uncut; the second came while that request was still open.
  expect(store.mock.calls).toEqual([[1, undefined, numbers]]);
  expect(box.value.length).toBeLessThan(2000);
  expect(numbers).toContain(box.value);
  answers[0]({ blobId: 'a', contactCount: 1 });
  await vi.waitFor(() => expect(steps).toEqual(['action:quick-import-map']));
  await fixture.whenStable();
  expect([request().blobId, box.value]).toEqual(['a', '']);

  await paste('907-555-0101');
  fixture.destroy();
  answers[1]({ blobId: 'b', contactCount: 1 });
  // A timer fires after the pending promise callbacks, so a wrongly sent step would be in the list
  // by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect(steps).toHaveLength(1);
});
