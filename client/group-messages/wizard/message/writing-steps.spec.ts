/*
 * Drives the writing steps as a user would, by clicking visible controls in a small host
 * component, and checks which requests go out. Time is faked, so `settle` moves timers and lets
 * promises run; a request that nobody flushes stands for a server that does not answer. `setUp`
 * must come first in each test, since it creates the host and the page that the other helpers use.
 * The cases cover merge fields, a retry in doubt, a schedule that has run out, replacing a stored
 * message, and a sheet that lost a column.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { ComposeMessageService } from '../../../composer/bus/compose-message-service';
import type { ComposeInitialMessage } from '../../../composer/bus/compose-records';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDialogHost } from '../../../kit/dialogs/vlm-dialog-host';
import { AppBusService } from '../../../session/bus/app-bus-service';
import { fakeSending } from '../../../testing/fake-sender';
import { TestSession } from '../../../testing/test-session';
import type { ScheduledGroupMessageDetailDto } from '../../api/group-messages-dto';
import { GroupMessagesMapService } from '../../api/group-messages-map-service';
import { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import { wizardProviders } from '../wizard-base';
import type { WizardStep } from '../wizard-steps';
import { WritingSteps } from './writing-steps';

@Component({
  selector: 'vlm-host',
  imports: [VlmDialogHost, WritingSteps],
  providers: wizardProviders,
  template: `
    <vlm-gm-writing-steps [groupMessage]="message" [(step)]="step" />
    <div vlmDialogHost></div>
  `,
})
class Host {
  /**
   * Has to be set before the component is created, because the initializer of `message` reads it.
   */
  static isMerge: boolean;
  readonly message = new GroupMessageRequest(1, Host.isMerge);
  readonly step = signal<WizardStep>('message');
  readonly bus = inject(ComposeMessageService);
  readonly wizard = inject(GroupMessageWizardService);
}

describe('writing to many', () => {
  let host: Host;
  let page: HTMLElement;
  const [showError, showFailure] = [vi.fn(), vi.fn()];

  const settle = (time = 600) => vi.advanceTimersByTimeAsync(time);
  // The message step stays in the page while another step shows. Without this filter its hidden
  // "Next" would be found before the visible one.
  const isShown = (element: Element) => !element.closest('[hidden]');
  // `match` also takes the requests it returns off the list of open ones, so each call gives only
  // what was sent since the last.
  const sent = () => TestBed.inject(HttpTestingController).match(({ method }) => method !== 'GET');

  async function click(name: string) {
    const controls = [...page.querySelectorAll<HTMLElement>('button, label')].filter(isShown);
    // The whole trimmed text has to match, which keeps "Update Field" apart from "Update Fields".
    // A missing control makes the test fail right here.
    controls.find(({ textContent }) => textContent.trim() === name)!.click();
    await settle();
  }

  async function setUp(initial: ComposeInitialMessage, isMerge = false) {
    Host.isMerge = isMerge;
    const lookups = { getAutosignaturesLookup: async () => [], getCustomFields: async () => [] };
    TestBed.configureTestingModule({
      providers: [
        new TestSession().providers,
        fakeSending(),
        { provide: VlmNotificationService, useValue: { showError, showFailure } },
        { provide: LookupApiService, useValue: { ...lookups, getReviewsCampaignLookups: async () => [] } },
      ],
    });
    TestBed.inject(AppBusService).onPermissions({ userId: 1, userName: '', accountId: 1 });
    const fixture = TestBed.createComponent(Host);
    host = fixture.componentInstance;
    page = fixture.nativeElement as HTMLElement;
    document.body.append(page);
    host.bus.setInitialMessage(initial);
    await settle();
  }

  beforeEach(() => {
    // The schedules in the tests are relative to this moment: one lies a minute ahead, the other a
    // day.
    vi.useFakeTimers({ now: new Date('2027-01-01T12:00:00Z') });
    vi.stubGlobal('matchMedia', () => ({ matches: false }));
    showError.mockReset();
    showFailure.mockReset();
  });

  // The page was put into the body by hand, so it is taken out by hand; otherwise the next test
  // would start beside it.
  afterEach(() => {
    page.remove();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('asks about each field what happens without a value, and sends the message once', async () => {
    await setUp({ message: 'Hi $[MF_static.firstName] $[MF_static.lastName]' });
    await click('Update Fields');
    // No option is chosen yet, so this click must be refused.
    await click('Update Field');
    expect(page.textContent).toContain('Please select an option.');
    await click('Skip this field');
    await click('Update Field');
    await click('Exclude contacts missing this field');
    await click('Update Field');
    await click('Next');
    expect(page.textContent).toContain('You crushed it!');
    await click('Next');
    const states: string[] = [];
    host.wizard.subscribeWizardState(({ action }) => states.push(action));
    await click('Send');
    // The second click comes while the first request is still open and must not make another.
    await click('Send');
    const [request, ...others] = sent();
    expect(others).toEqual([]);
    // The answers come back in the order of the fields: skipping the first gives 2, leaving out
    // contacts without the second gives 3.
    expect(request.request.body).toMatchObject({
      Message: 'Hi $[MF_static.firstName] $[MF_static.lastName]',
      GroupMessageMergeFields: [
        { wrappedId: '$[MF_static.firstName]', missingBehavior: 2 },
        { wrappedId: '$[MF_static.lastName]', missingBehavior: 3 },
      ],
    });
    // No answer comes; the server takes the next try for the same message.
    await settle(60_000);
    // After the silence it is unknown whether the message arrived, so the request is marked as in
    // doubt.
    expect([showFailure.mock.lastCall?.[0], host.message.isInDoubt()]).toEqual(['Error Sending Message', true]);
    await click('Send');
    const [second] = sent();
    // The retry has to carry the very same body as the first try.
    expect(second.request.body).toEqual(request.request.body);
    second.flush(null);
    await settle();
    // Only the try that was answered reports the message as sent.
    expect(states).toEqual(['action:message-sent']);
  });

  it('lets nothing out whose time has passed since it was chosen', async () => {
    await setUp({ message: 'Hello you', scheduledDateTime: new Date('2027-01-01T12:01:00Z') });
    await click('Next');
    await click('Next');
    // Three settles of 600 ms have passed by now. Another minute makes it 12:01:01.8, just past
    // the chosen 12:01.
    await settle(60_000);
    await click('Schedule');
    expect([sent().length, host.step()]).toEqual([0, 'message']);
    expect(showError).toHaveBeenCalledWith('The scheduled time has passed. Please choose another.');
  });

  it('takes the place of a scheduled message only once its writer has seen what others have made of it', async () => {
    await setUp({ message: 'Hello you', scheduledDateTime: new Date('2027-01-02T12:00:00Z') });
    const stored = {
      ...{ id: 9, message: 'Hello', individualRecipients: [], groups: [], attachments: [], excludedPhoneNumbers: [] },
      ...{ scheduleDateTime: '2027-01-02T12:00:00Z', mergeFields: [] },
    } as Partial<ScheduledGroupMessageDetailDto> as ScheduledGroupMessageDetailDto;
    // A stored message makes the last step replace message 9 instead of creating a new one.
    host.message.stored.set(await TestBed.inject(GroupMessagesMapService).mapScheduledGroupMessageDetail(stored));
    await click('Next');
    await click('Next');
    const answerLatest = async (message: string) => {
      // Sending first fetches the stored message afresh, by its id 9; this request is the one to
      // answer.
      const isLatest = ({ method, url }: { method: string; url: string }) => method === 'GET' && url.endsWith('/9');
      TestBed.inject(HttpTestingController)
        .expectOne(isLatest)
        .flush({ ...stored, message });
      await settle();
      // Loading a module on demand does not hang on the faked timers, so it is awaited by itself.
      // The settle after it lets the loaded part show.
      await vi.dynamicImportSettled();
      await settle();
    };
    await click('Schedule');
    await answerLatest('Closed on Monday');
    // The stored text was "Hello" when the writer began. Now it is another, so the first click
    // shows it and sends nothing.
    expect([sent().length, page.querySelector('[role=dialog]')?.textContent]).toEqual([
      0,
      expect.stringContaining('Closed on Monday'),
    ]);
    expect(showFailure).toHaveBeenCalledOnce();
    await click('Schedule');
    await answerLatest('Closed on Monday');
    // The same text comes back a second time, so the writer has seen it and the PUT may go out.
    expect(sent().map(({ request }) => [request.method, request.body.Message])).toEqual([['PUT', 'Hello you']]);

    // No answer comes, but the server has it.
    await settle(60_000);
    await click('Schedule');
    await answerLatest('Hello you');
    // The latest text is now the writer's own from the unanswered try. It differs from the one
    // seen before, yet one click is enough to send again.
    expect(sent().length).toBe(1);
  });

  it('notices that a new sheet has no column that the text uses', async () => {
    await setUp({ message: 'Hi [Name] of [City]' }, true);
    // Two fields of 200 characters and 7 characters of plain text make 407. At 153 characters for
    // each part of a long text that gives the 3 texts expected at the end.
    const [name, city] = ['Name', 'City'].map((fieldName) => ({ fieldName, averageLength: 200 }));
    host.message.mergeFields.set([name, city]);
    await settle();
    // The column goes while the text still uses it, as when another sheet is uploaded.
    host.message.mergeFields.set([name]);
    await settle();
    await click('Next');
    expect(host.step()).toBe('message');
    expect(page.querySelector('vlm-merge-data-fields [role=alert]')?.textContent).toContain('“City”');

    // With the column back, the same text passes without being touched.
    host.message.mergeFields.set([name, city]);
    await settle();
    await click('Next');
    expect([host.step(), host.message.messageToSend()]).toEqual(['scanner', 'Hi [Name] of [City]']);
    expect(page.querySelector('vlm-message-counter')?.textContent).toMatch(/^3 texts.*\*$/);
  });
});
