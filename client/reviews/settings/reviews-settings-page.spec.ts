import { NEVER } from 'rxjs';
import { ServerEventsService } from '../../session/events/server-events-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import type { ReviewsLocationSettingsDto } from '../api/reviews-dto';
import { ReviewsSettingsPageComponent } from './reviews-settings-page';

const settings: ReviewsLocationSettingsDto = {
  ...{ useReviewReminderMessage: true, reviewReminderMessage: '', reviewNumDaysBeforeReminder: 3 },
  ...{ isReviewReminderIncludeNoClickthrough: true, useReviewThankYouMessage: false, reviewThankYouMessage: '' },
  ...{
    reviewCompanyName: 'Harbor',
    reviewBrandColor: '#00596b',
    reviewCompanyLogoImg: 'https://files.example/old.png',
  },
};

function open() {
  const phoneNumbers = [1, 2].map((id) => ({ id, hasManagerPermissions: true }));
  const session = new TestSession({ phoneNumbers });
  const subscribeOnReviewPlatformConnected = NEVER.subscribe.bind(NEVER);
  const events = { provide: ServerEventsService, useValue: { subscribeOnReviewPlatformConnected } };
  return { ...openAnsweredPage(ReviewsSettingsPageComponent, session, [events]), session };
}

function find(selector: 'textarea'): Promise<HTMLTextAreaElement>;
function find(selector: string): Promise<HTMLImageElement>;
function find(selector: string): Promise<Element> {
  return vi.waitFor(() => {
    const found = document.querySelector(selector);
    if (!found) throw new Error(`There is no ${selector}`);
    return found;
  });
}

it('saves a text and a choice made right after it, one after the other, to the dashboard they were made for', async () => {
  const { openRequests, press, request, session } = open();
  (await request('1/review/settings')).flush(settings);
  await press('Reminder Message');
  const box = await find('textarea');
  expect(box.value).toBe('Hi! We’d still love to have your feedback if you can spare a moment.');

  box.focus();
  box.value = 'How was it?';
  box.dispatchEvent(new Event('input'));
  box.dispatchEvent(new Event('blur'));
  (await request('1/review/settings')).flush(settings);
  const first = await request('1/review/settings');
  await press('Only contacts who clicked');
  session.show({ id: 2 });
  expect(await openRequests()).not.toContainEqual(expect.stringContaining('1/review/settings'));

  first.flush(null);
  (await request('1/review/settings')).flush(settings);
  const second = await request('1/review/settings');
  expect(second.request.body).toMatchObject({
    reviewReminderMessage: 'How was it?',
    isReviewReminderIncludeNoClickthrough: false,
  });

  // The former text would come back, and be stored with the next change.
  session.show({ id: 1 });
  expect(await openRequests()).not.toContainEqual(expect.stringContaining('1/review/settings'));
  second.flush(null);
  expect((await request('1/review/settings')).request.method).toBe('GET');
});

it('changes only what its user has changed, also what could not be saved at first', async () => {
  const { press, request } = open();
  (await request('1/review/settings')).flush({ ...settings, useReviewReminderMessage: false });
  await press('Reminder Message');
  await press('Remind contacts');
  (await request('1/review/settings')).flush({}, { status: 500, statusText: 'Error' });
  await press('Only contacts who clicked');
  const byOthers = { reviewReminderMessage: 'Written by Max', reviewNumDaysBeforeReminder: 9 };
  (await request('1/review/settings')).flush({ ...settings, ...byOthers, useReviewReminderMessage: false });
  const save = await request('1/review/settings');
  expect(save.request.body).toMatchObject({
    ...byOthers,
    useReviewReminderMessage: true,
    isReviewReminderIncludeNoClickthrough: false,
  });
  save.flush(null);
  await vi.waitFor(() => expect(document.querySelector('textarea')?.value).toBe('Written by Max'));
});

it('brings the last saved logo back when its removal is refused', async () => {
  const { press, request } = open();
  (await request('1/review/settings')).flush(settings);
  await press('Branding');
  expect((await find('vlm-attachment-list img')).src).toBe(settings.reviewCompanyLogoImg);
  await press('Remove');
  const removal = await request('branding/logo');
  expect([...(removal.request.body as FormData).keys()]).toEqual([]);
  await vi.waitFor(() => expect(document.querySelector('vlm-attachment-list img')).toBeNull());
  removal.flush({}, { status: 500, statusText: 'Error' });
  expect((await find('vlm-attachment-list img')).src).toBe(settings.reviewCompanyLogoImg);
});
