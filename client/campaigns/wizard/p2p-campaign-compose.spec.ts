/*
 * Drives the whole wizard through its page, from the name to the creation, with the server
 * replaced by promises that each test settles itself. That lets a test decide in which order
 * counts and creations come back, and whether they fail. Time is faked as well, so every action is
 * followed by a jump of the clock that lets pending work finish. The host provides what a real
 * wizard would, and gives the tests its request, message bus and wizard service.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { ApiResponse } from '../../core/api/api-messages';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import { fakeSending } from '../../testing/fake-sender';
import { TestSession } from '../../testing/test-session';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { NewP2pCampaign } from '../campaign-records';
import { campaignWizardProviders } from './campaign-wizard-base';
import { P2pCampaignWizardService } from './campaign-wizard-service';
import { P2pCampaignCompose } from './p2p-campaign-compose';
import { P2pCampaignRequest } from './p2p-campaign-request';

@Component({
  selector: 'vlm-host',
  imports: [P2pCampaignCompose, VlmDialogHost],
  providers: campaignWizardProviders,
  template: `
    <vlm-p2p-campaign-compose [request]="request" />
    <div vlmDialogHost></div>
  `,
})
class Host {
  /**
   * The location is the phone number with id 1 of the test session, whose time zone the
   * confirmation is expected to show.
   */
  readonly request = new P2pCampaignRequest(1);
  readonly bus = inject(ComposeMessageService);
  readonly wizard = inject(P2pCampaignWizardService);
}

/**
 * The two ends of a pending promise, kept so that a test can settle it when it likes.
 */
interface Answer<T> {
  resolve: (value: T) => void;
  reject: (reason: unknown) => void;
}

describe('the steps of a campaign', () => {
  let host: Host;
  let page: HTMLElement;
  let counts: Answer<number>[];
  let creations: (Answer<number> & { campaign: NewP2pCampaign })[];
  // Made once for all tests, and therefore reset before each.
  const [showFailure, navigateToP2pCampign] = [vi.fn(), vi.fn()];

  // Runs the timers due within 600 ms and lets promises settle between them.
  const settle = (time = 600) => vi.advanceTimersByTimeAsync(time);
  // The name and message steps stay in the page while hidden, so without this a search for "Next"
  // could hit the wrong one.
  const isShown = (element: Element) => !element.closest('[hidden]');
  // Goes by the title, then the aria-label, then the text. If nothing matches, the result is
  // undefined and the click on it throws, which fails the test.
  const find = (name: string) =>
    [...page.querySelectorAll<HTMLElement>('button, label')]
      .filter(isShown)
      .find((control) => (control.title || (control.ariaLabel ?? control.textContent.trim())) === name)!;

  async function click(name: string) {
    find(name).click();
    await settle();
  }

  async function pick(name: string) {
    page.querySelector<HTMLElement>('vlm-dropdown button, vlm-dropdown [role=combobox]')!.click();
    await settle();
    // Searched in the whole document, as the list of options need not lie inside the host's
    // element.
    [...document.querySelectorAll<HTMLElement>('[role=option]')].find((o) => o.textContent.trim() === name)!.click();
    await settle();
  }

  async function name(text: string) {
    const box = page.querySelector<HTMLInputElement>('vlm-edit-input input')!;
    box.value = text;
    // Setting the value from code fires no event, and the form's binding listens for this one.
    box.dispatchEvent(new Event('input'));
    await settle();
  }

  beforeEach(async () => {
    // A fixed now keeps the scheduled time of the first test in the future.
    vi.useFakeTimers({ now: new Date('2027-01-01T12:00:00Z') });
    vi.stubGlobal('matchMedia', () => ({ matches: false }));
    for (const mock of [showFailure, navigateToP2pCampign]) mock.mockReset();
    counts = [];
    creations = [];
    // Serves both kinds of count, so the entries stand in the order of the requests, whichever
    // group they are for.
    const count = () => new Promise<number>((resolve, reject) => counts.push({ resolve, reject }));
    const lookups = {
      getAutosignaturesLookup: async () => [],
      getCustomFields: async () => [],
      getGroupsForLocation: async () => [{ id: 5, name: 'Parents' }],
      getEligibleContactsCount: count,
      getGroupMembersCount: count,
    };
    const api: Partial<P2pCampaignsApiService> = {
      // Each call is kept with the campaign it was given, so that a retry can be compared with the
      // first try.
      createCampaign: (campaign) => new Promise((resolve, reject) => creations.push({ campaign, resolve, reject })),
    };
    TestBed.configureTestingModule({
      providers: [
        new TestSession({
          phoneNumbers: [{ id: 1, timeZoneId: 'Hawaiian Standard Time', hasManagerPermissions: true }],
        }).providers,
        fakeSending(),
        { provide: LookupApiService, useValue: lookups },
        { provide: NavigationService, useValue: { navigateToP2pCampign } },
        { provide: P2pCampaignsApiService, useValue: api },
        { provide: VlmNotificationService, useValue: { showFailure } },
      ],
    });
    const fixture = TestBed.createComponent(Host);
    host = fixture.componentInstance;
    page = fixture.nativeElement as HTMLElement;
    // Attached to the document, and removed again after each test so that the next one starts with
    // an empty body.
    document.body.append(page);
    await settle();
  });

  afterEach(() => {
    page.remove();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('text only the group that is left, once all of it is counted', async () => {
    await name('Spring');
    // The way over the header takes the name along.
    await click('MESSAGE');
    // 00:05 UTC on March 6 is 14:05 on March 5 in Hawaii, ten hours behind, so the confirmation
    // has to show the day before.
    host.bus.setInitialMessage({ message: 'Hello', scheduledDateTime: new Date('2027-03-06T00:05:00Z') });
    await pick('All active, eligible contacts');
    await click('Remove All active, eligible contacts');
    await pick('Parents');
    // This answer is for the group already removed, and its 900 must not turn up in the total.
    counts[0].resolve(900);
    counts[1].reject(new ApiResponse());
    await settle();
    // Nobody is counted, Next is shut because the number of Parents is unknown, and the failure
    // was told once.
    expect([
      host.request.totalRecipients(),
      find('Next').matches('[aria-disabled]'),
      showFailure.mock.calls.length,
    ]).toEqual([0, true, 1]);
    await click('Count again Parents');
    counts[2].resolve(12);
    await settle();
    await click('Next');
    expect(page.querySelector('.time')?.textContent.replace(/\s+/g, ' ')).toContain('3/5/27 at 2:05 PM.');
    // No stop message was set, so there are no boxes to tick and the first click creates.
    await click('Create Campaign');
    const [{ campaign }] = creations;
    expect(campaign).toMatchObject({
      name: 'Spring',
      toEligibleContacts: false,
      groups: [{ id: 5, groupMembersCount: 12 }],
      messageToSend: 'Hello',
    });
  });

  it('count the texts anew when a list with columns comes or goes', async () => {
    const counter = () => page.querySelector('vlm-message-counter')!.textContent.trim().replace(/\s/g, ' ');
    host.bus.setInitialMessage({ message: 'Hi [City]' });
    await settle();
    // The field is unknown here and counts as plain text: 9 characters, of which the two brackets
    // take double room in the GSM alphabet, which makes 11.
    expect(counter()).toBe('1 text: 11/160');
    const mergeFields = [{ fieldName: 'City', averageLength: 10 }];
    host.request.uploadedRecipients.set([{ blobId: 'a', contactCount: 3, mergeFields }]);
    await settle();
    // Now the field counts with its average length: 3 for "Hi " and 10 for the city. The asterisk
    // marks the number as approximate.
    expect(counter()).toBe('1 text: 13/160*');
    host.request.uploadedRecipients.set([]);
    await settle();
    expect(counter()).toBe('1 text: 11/160');
  });

  it('create one campaign, whose failure can be tried again', async () => {
    await click('MESSAGE');
    host.bus.setInitialMessage({ message: 'Hello' });
    // A list brings its own count, so no count has to be answered before Next opens.
    host.request.uploadedRecipients.set([{ blobId: 'a', contactCount: 3 }]);
    host.request.stopMessage.set('Text STOP to opt out');
    await settle();
    // Without a name this leads back to the name step, which is why Next is needed twice after the
    // name is typed: once to the message, once to the confirmation.
    await click('Next');
    expect(page.querySelector('vlm-control-errors')?.textContent).toContain('Please name your campaign.');
    await name('Spring');
    await click('Next');
    await click('Next');

    await click('Create Campaign');
    // The stop message calls for two ticks, and with none nothing is sent.
    expect(creations).toEqual([]);
    page.querySelectorAll<HTMLElement>('[role=checkbox]').forEach((box) => box.click());
    await settle();
    const states: string[] = [];
    host.wizard.subscribeWizardState(({ action }) => states.push(action));
    await click('Create Campaign');
    // The first creation is still pending, so this click must not start a second.
    await click('Create Campaign');
    expect(creations.length).toBe(1);
    creations[0].reject(new ApiResponse());
    await settle();
    expect(showFailure.mock.calls[0][0]).toBe('Error Sending Message');
    await click('Create Campaign');
    creations[1].resolve(77);
    await settle();
    expect([states, navigateToP2pCampign.mock.calls]).toEqual([['action:message-sent'], [[77]]]);
    // The id belongs to the request and not to the try, which lets the server recognise the
    // repetition.
    expect(creations[1].campaign.uniqueIdentifier).toBe(creations[0].campaign.uniqueIdentifier);
  });
});
