import type { ReviewsLocationSettingsDto } from '../../client/reviews/api/reviews-dto.ts';
import { managedDashboardFor } from '../business/access.ts';
import { fileFor } from '../business/file-kinds.ts';
import { flag, optional, read, text, whole } from '../http/checks.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';

const largestLogo = 500 * 1024;
const longestName = 32;

/** What a dashboard's campaigns begin with, and how the page behind their links looks. */
export function addSettings({ router, business, addresses }: Parts): void {
  const settingsOf = ({ user, path }: Call<'id'>) => managedDashboardFor(business, user, path.id).reviews;

  router.on('GET', 'webservices/locations/:id/review/settings', (call): ReviewsLocationSettingsDto => {
    const { reminder, thanks, companyName, brandColor, logo } = settingsOf(call);
    return {
      useReviewReminderMessage: reminder.isEnabled,
      reviewReminderMessage: reminder.message,
      reviewNumDaysBeforeReminder: reminder.days,
      isReviewReminderIncludeNoClickthrough: reminder.receiver === 'everyone',
      useReviewThankYouMessage: thanks.isEnabled,
      reviewThankYouMessage: thanks.message,
      reviewCompanyName: companyName,
      reviewBrandColor: brandColor,
      reviewCompanyLogoImg: logo ? addresses.of(logo) : null,
    };
  });
  router.on('PUT', 'webservices/locations/:id/review/settings', (call) => {
    const wanted = read(call.body, {
      useReviewReminderMessage: flag,
      reviewReminderMessage: text,
      reviewNumDaysBeforeReminder: whole(0, 365),
      isReviewReminderIncludeNoClickthrough: optional(flag, settingsOf(call).reminder.receiver === 'everyone'),
      useReviewThankYouMessage: flag,
      reviewThankYouMessage: text,
    });
    const settings = settingsOf(call);
    settings.reminder = {
      isEnabled: wanted.useReviewReminderMessage,
      message: wanted.reviewReminderMessage,
      days: wanted.reviewNumDaysBeforeReminder,
      receiver: wanted.isReviewReminderIncludeNoClickthrough ? 'everyone' : 'clicked',
    };
    settings.thanks = { isEnabled: wanted.useReviewThankYouMessage, message: wanted.reviewThankYouMessage };
  });

  router.on('PUT', 'webservices/locations/:id/review/branding/company', (call) => {
    const name = read(call.body, { reviewCompanyName: text }).reviewCompanyName.trim();
    if (!name) throw new HttpError(400, 'Please enter a name.');
    if (name.length > longestName) throw new HttpError(400, `The name can have up to ${longestName} characters.`);
    settingsOf(call).companyName = name;
  });
  router.on('PUT', 'webservices/locations/:id/review/branding/color', (call) => {
    settingsOf(call).brandColor = read(call.body, { reviewBrandColor: text }).reviewBrandColor;
  });
  router.on('PUT', 'webservices/locations/:id/review/branding/logo', (call) => {
    const settings = settingsOf(call);
    const [uploaded] = call.files;
    if (uploaded) {
      if (!/^image\/(png|jpe?g)$/.test(uploaded.mimeType)) throw new HttpError(400, 'The logo must be a JPG or PNG.');
      if (uploaded.data.length > largestLogo) throw new HttpError(400, 'The logo must not exceed 500kB.');
      const file = fileFor(uploaded);
      business.files.set(file.id, file);
      settings.logo = file.id;
    } else delete settings.logo;
  });
}
