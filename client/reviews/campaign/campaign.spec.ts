/*
 * Exercises the campaign component through a small host that feeds it an id, takes over the id of
 * a created campaign and records cancellations. Each test opens the host with a new session,
 * answers the HTTP requests by hand as they turn up, and checks the page text, the request bodies
 * or the calls made. The order of the answers matters: several tests hold one back to see what the
 * component does in the meantime.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GroupMessagesService } from '../../composer/group-messages/group-messages-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingService } from '../../messaging';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { VlmReviewsCampaign } from './campaign';

/**
 * Both live as long as the module, so open resets them before it creates the host. Otherwise one
 * test would start with the id or the calls of another.
 */
const id = signal<number | undefined>(undefined);
const cancelled = vi.fn();

/**
 * Setting the id on creation does what navigation does on the real page: it swaps the form for the
 * loaded campaign.
 */
@Component({
  imports: [VlmReviewsCampaign],
  template: `<vlm-reviews-campaign [id]="id()" (onCancel)="cancelled()" (onCreationCampaign)="id.set($event)" />`,
})
class Host {
  protected readonly id = id;
  protected readonly cancelled = cancelled;
}

/**
 * The campaign's own values differ from the dashboard's, so the page text tells which of them is
 * in force: “Ours” after 2 days against “The dashboard’s” after 1 day.
 */
const stored = {
  id: 7,
  name: 'Spring',
  connectedPlatforms: [],
  reviewCampaignReminder: {
    reminderMessageSendingOptionId: 3,
    customReminderMessage: 'Ours',
    overrideNumDaysBeforeReminderSent: 2,
    overrideReminderRequiresClickthrough: true,
    defaultReminderMessage: 'The dashboard’s',
    defaultNumDaysBeforeReminderSent: 1,
    defaultReminderRequiresClickthrough: false,
  },
  thankYouMessage: { thankYouMessageSendingOptionId: 1 },
};

/**
 * Without an argument the form for a new campaign opens. The second phone number is there so that
 * a test can switch to another dashboard.
 */
function open(campaignId?: number) {
  id.set(campaignId);
  cancelled.mockClear();
  const session = new TestSession({ isAdministrator: true, phoneNumbers: [{ id: 1 }, { id: 2 }] });
  return { ...openAnsweredPage(Host, session), session };
}

/**
 * Assigning a value from a script fires no events, so input and change are dispatched by hand for
 * the form to take up the text.
 */
const type = async (text: string) => {
  const box = await vi.waitFor(() => document.querySelector<HTMLInputElement>('vlm-new-campaign input')!);
  box.value = text;
  box.dispatchEvent(new Event('input'));
  box.dispatchEvent(new Event('change'));
};

/**
 * The assertion hides a miss. Callers click inside waitFor, where the error from an item that is
 * not rendered yet only leads to another try.
 */
const findItem = (name: string) =>
  [...document.querySelectorAll<HTMLElement>('.vlm-menu-item')].find(({ textContent }) => textContent.trim() === name)!;

describe('a review campaign', () => {
  it('is created under a name that is free, and then shown', async () => {
    const { request, press, text, openRequests } = open();
    (await request('/lookup/reviews-campaigns')).flush([{ id: 1, name: 'After a visit' }]);
    await press('Create Campaign');
    // The name is still empty, so the required field stops the submission before any request.
    expect(await openRequests()).toEqual([]);
    // Differs from the stored name only in its capital letter, which the check for duplicates
    // ignores.
    await type('after a visit');
    await press('Create Campaign');
    await vi.waitFor(() => expect(text()).toContain('Campaign with such name already exists'));
    expect(await openRequests()).toEqual([]);

    await type('Spring');
    await press('Create Campaign');
    const creation = await request('/reviews/campaigns/1');
    expect(creation.request.body).toEqual({ name: 'Spring' });
    // The host passes this id back in, which is what makes the component load campaign 7 next.
    creation.flush({ id: 7 });
    (await request('/reviews/campaign/7')).flush(stored);
    await vi.waitFor(() => expect(text()).toContain('you’re on your way to more 5'));
  });

  it('saves one state of its reminder at a time, the newest last, over what others have changed', async () => {
    const { request, press, text, openRequests } = open(7);
    (await request('/reviews/campaign/7')).flush(stored);
    await vi.waitFor(() => expect(text()).toContain('who clicked the link'));
    await press('Default');
    // A save reads the campaign again before it sends. Here somebody else has changed the text
    // meanwhile, so the body must carry “By Max” together with the option picked on this page.
    const reviewCampaignReminder = { ...stored.reviewCampaignReminder, customReminderMessage: 'By Max' };
    (await request('/reviews/campaign/7')).flush({ ...stored, reviewCampaignReminder });
    const first = await request('/7/reminder-message-settings');
    expect(first.request.body).toMatchObject({ reminderMessageSendingOptionId: 2, customReminderMessage: 'By Max' });
    // The save is not answered yet, so the page shows the new choice without waiting for the
    // server. The dashboard's settings ask for no click, hence “Everyone”.
    await vi.waitFor(() => expect(text()).toContain('The dashboard’s This will go to: Everyone'));
    expect(text()).toContain('1 day after you sent');
    // Two more choices are made while the first save is pending. Nothing is sent until it is
    // answered, and the next save then carries option 3, so “None” is passed over.
    await press('None');
    await press('Custom for this campaign');
    expect(await openRequests()).toEqual([]);
    first.flush(null);
    (await request('/reviews/campaign/7')).flush(stored);
    expect((await request('/7/reminder-message-settings')).request.body).toMatchObject({
      reminderMessageSendingOptionId: 3,
    });
  });

  // In the first row the server still has the text this page started from, so the unsaved “Mine”
  // is sent again. In the second somebody has replaced it with “By Max”, which has to survive.
  it.each([
    ['Ours', 'Mine'],
    ['By Max', 'By Max'],
  ])('takes a reminder that could not be saved along with the next thanks, but not over “%s”', async (found, kept) => {
    const { request, text } = open(7);
    const campaign = { ...stored, thankYouMessage: { thankYouMessageSendingOptionId: 3 } };
    (await request('/reviews/campaign/7')).flush(campaign);
    await vi.waitFor(() => expect(text()).toContain('Thank You Message'));
    const write = (part: string, message: string) => {
      const box = document.querySelector<HTMLTextAreaElement>(`vlm-reviews-campaign-${part} textarea`)!;
      box.value = message;
      box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new Event('blur'));
    };
    write('reminder', 'Mine');
    (await request('/reviews/campaign/7')).flush(campaign);
    // The save fails at the network, so “Mine” exists only on this page from here on.
    (await request('/7/reminder-message-settings')).error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(text()).not.toContain('Saving…'));

    write('thanks', 'Thanks');
    const reviewCampaignReminder = { ...stored.reviewCampaignReminder, customReminderMessage: found };
    const requests = TestBed.inject(HttpTestingController);
    // How many readings come before the reminder is saved is left open, so each try answers those
    // that are waiting. match also takes what it returns off the open requests, so a save is seen
    // by one try only.
    await vi.waitFor(() => {
      const readings = requests.match(({ url }) => url.endsWith('/reviews/campaign/7'));
      readings.forEach((reading) => reading.flush({ ...campaign, reviewCampaignReminder }));
      const saved = requests.match(({ url }) => url.endsWith('/7/reminder-message-settings'));
      expect(saved[0]?.request.body).toMatchObject({ customReminderMessage: kept });
    });
    expect((await request('/7/thank-you-message')).request.body).toMatchObject({ customThankYouMessage: 'Thanks' });
  });

  it('begins a text of its own with that of the dashboard', async () => {
    const { request, text } = open(7);
    // There is no text of the campaign's own here, only the dashboard's, which is what the box has
    // to start with.
    const thankYouMessage = { thankYouMessageSendingOptionId: 2, defaultThankYouMessage: 'Thanks from us' };
    const campaign = { ...stored, thankYouMessage };
    (await request('/reviews/campaign/7')).flush(campaign);
    await vi.waitFor(() => expect(text()).toContain('Thanks from us'));
    const choices = document.querySelectorAll<HTMLInputElement>('vlm-reviews-campaign-thanks input[type=radio]');
    choices[2].click();
    const box = () => document.querySelector<HTMLTextAreaElement>('vlm-reviews-campaign-thanks textarea');
    await vi.waitFor(() => expect(box()?.value).toBe('Thanks from us'));
    (await request('/reviews/campaign/7')).flush(campaign);
    // toEqual is strict about extra keys, so the dashboard's default text must not be sent along.
    expect((await request('/7/thank-you-message')).request.body).toEqual({
      thankYouMessageSendingOptionId: 3,
      customThankYouMessage: 'Thanks from us',
    });
  });

  it('keeps a text that has just been left when something else changes at once', async () => {
    const { request, text } = open(7);
    const thankYouMessage = { thankYouMessageSendingOptionId: 3 };
    (await request('/reviews/campaign/7')).flush({ ...stored, thankYouMessage });
    await vi.waitFor(() => expect(text()).toContain('Thank You Message'));
    const box = document.querySelector<HTMLTextAreaElement>('vlm-reviews-campaign-thanks textarea')!;
    box.value = 'Thanks a lot';
    box.dispatchEvent(new Event('input'));
    // “Thanks a lot” has 12 characters. Waiting for the counter makes sure the typed text has
    // arrived before the box is left.
    await vi.waitFor(() => expect(text()).toContain('12/160'));
    box.dispatchEvent(new Event('blur'));
    // Clicked right after the blur, with no request answered in between, so the text can only
    // survive in the page's own state.
    document.querySelector<HTMLInputElement>('vlm-reviews-campaign-reminder input[type=radio]')!.click();
    await vi.waitFor(() => expect(text()).toContain('Recipients will not receive reminders'));
    expect(box.value).toBe('Thanks a lot');
  });

  it('is left when another dashboard is chosen', async () => {
    const { session, request } = open(7);
    // The load is left unanswered on purpose: leaving must not depend on it.
    await request('/reviews/campaign/7');
    expect(cancelled).not.toHaveBeenCalled();
    session.show({ id: 2 });
    await vi.waitFor(() => expect(cancelled).toHaveBeenCalledOnce());
  });

  it('goes into a text only while it can still be used on the current dashboard', async () => {
    const { request, press } = open(7);
    (await request('/reviews/campaign/7')).flush(stored);
    const composeMessage = vi.spyOn(TestBed.inject(MessagingService), 'composeMessage').mockResolvedValue();
    const showError = vi.spyOn(TestBed.inject(VlmNotificationService), 'showError2');
    // The first round offers no campaign and must end in one error and no text. The second offers
    // campaign 7 and must compose without a further error, so the error count stays at one in
    // both.
    for (const offered of [[], [{ id: 7, name: 'Spring' }]]) {
      expect(composeMessage).not.toHaveBeenCalled();
      await press('Use this campaign in');
      await vi.waitFor(() => findItem('Message to a Contact').click());
      (await request('/lookup/reviews-campaigns')).flush(offered);
      await vi.waitFor(() => expect(showError).toHaveBeenCalledOnce());
    }
    await vi.waitFor(() => expect(composeMessage).toHaveBeenCalledWith({ message: '[review:7]' }));

    const composeGroup = vi.spyOn(TestBed.inject(GroupMessagesService), 'composeGroupMessage').mockResolvedValue();
    await press('Use this campaign in');
    await vi.waitFor(() => findItem('Group Message').click());
    // Another lookup is awaited although the last one succeeded, so each use has to ask the server
    // afresh.
    (await request('/lookup/reviews-campaigns')).flush([{ id: 7, name: 'Spring' }]);
    await vi.waitFor(() => expect(composeGroup).toHaveBeenCalledWith({ message: '[review:7]' }));
  });
});
