import type { SmsChatSettingsDto } from '../../client/sms-chat/api/sms-chat-dto.ts';
import { managedDashboardFor, mayOpenFile } from '../business/access.ts';
import type { Dashboard, StoredSmsChat } from '../business/records.ts';
import type { Check } from '../http/checks.ts';
import { flag, listOf, number, oneOf, optional, read, record, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { translations } from './translations.ts';

const limited =
  (most: number): Check<string> =>
  (value, name) => {
    if (text(value, name).length > most) throw new HttpError(400, `"${name}" may have ${most} characters.`);
    return value as string;
  };

/** It goes into the styles of a stranger's page. */
const colour: Check<string> = (value, name) => {
  if (!/^#(?:[\da-f]{3}){1,2}$/i.test(text(value, name))) throw new HttpError(400, `"${name}" must be a colour.`);
  return value as string;
};

const pictureAddress: Check<string> = (value, name) => {
  if (!/^https?:/i.test(text(value, name))) throw new HttpError(400, `"${name}" must be the address of a picture.`);
  return value as string;
};

/** The chat window that each dashboard offers on the business's website. */
export function addSmsChat({ router, business, addresses }: Parts): void {
  const answer = ({ accountId, smsChat }: Dashboard): SmsChatSettingsDto => ({
    ...smsChat,
    avatarImage: smsChat.avatarImage && addresses.renew(smsChat.avatarImage),
    accountId,
    langTranslations: translations,
  });

  router.on('GET', 'webservices/sms-chat/settings-internal', ({ user, query }) =>
    answer(managedDashboardFor(business, user, query.get('locationId'))),
  );

  router.on('POST', 'webservices/sms-chat/settings-internal', ({ user, body }) => {
    const wanted = read<StoredSmsChat>(body, {
      id: text,
      enabled: flag,
      headerText: limited(70),
      introText: limited(90),
      formTextColor: colour,
      formBackgroundColor: colour,
      showChatPrompt: flag,
      chatPrompt: limited(145),
      chatPromptDelay: optional(number, null),
      avatarImage: optional(pictureAddress, null),
      iconSize: oneOf('small', 'medium', 'large'),
      iconXOffset: number,
      iconYOffset: number,
      iconTextColor: colour,
      iconBackgroundColor: colour,
      buttonText: limited(30),
      buttonTextColor: colour,
      buttonBackgroundColor: colour,
      customFields: listOf(record({ fieldName: limited(50), isRequired: flag })),
      enableMessageRouting: flag,
      messageRoutingFieldName: limited(256),
      includedDashboards: listOf(record({ id: number, line1: limited(28), line2: limited(28) })),
      prefillMessage: limited(75),
      language: oneOf(...translations.map(({ language }) => language)),
      showOnDesktop: flag,
      showOnMobile: flag,
      excludedPages: listOf(record({ page: text })),
      googleAnalyticsKey: optional(text, null),
      hubspotProjectId: optional(text, null),
      hubspotFormId: optional(text, null),
      isHubspotEnabled: flag,
    });
    const found = business.dashboards.find(({ smsChat }) => smsChat.id === wanted.id);
    const dashboard = managedDashboardFor(business, user, found?.id);
    const { accountId } = dashboard;
    const isOurs = (id: number) => business.dashboards.some((each) => each.id === id && each.accountId === accountId);
    if (!wanted.includedDashboards.every(({ id }) => isOurs(id))) {
      throw new HttpError(400, 'Messages can only go to dashboards of the account.');
    }
    if (wanted.enableMessageRouting && !wanted.messageRoutingFieldName) {
      throw new HttpError(400, 'The list of dashboards needs a name.');
    }
    if (wanted.customFields.length > 2) throw new HttpError(400, 'There is room for two custom fields.');
    const picture = business.files.get(addresses.fileOf(wanted.avatarImage ?? '') ?? '');
    if (picture) {
      // It is opened anew each time.
      if (!mayOpenFile(business, user, picture)) throw new HttpError(400, 'The picture is gone. Please add it again.');
      business.attach([picture.id], dashboard.id);
    }
    dashboard.smsChat = wanted;
  });
}
