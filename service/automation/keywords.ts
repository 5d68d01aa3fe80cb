/*
 * Manages keywords and reacts to contacts who text them. Each keyword owns a group of the same
 * name, and whoever texts the keyword becomes a member of it. The routes therefore create, rename
 * and delete both together. The function that addKeywords returns handles a received text: it
 * joins or leaves the group, answers if there is something to send, and tells its caller whether
 * the text was used up.
 */
import type { KeywordDto } from '../../client/automation/keywords/api/keyword-dto.ts';
import { dashboardFor, finder, managedDashboardFor } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import { attachmentDtos, savedAttachments } from '../business/form-attachments.ts';
import { freeName } from '../business/names.ts';
import type { Contact, Keyword } from '../business/records.ts';
import { join, leave } from '../contacts/membership.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { isEligible } from '../lookups.ts';
import { isOptWord } from '../messaging/texts.ts';
import type { Parts } from '../parts.ts';

const longestKey = 50;

export const keywordsOf = (business: Business, locationId: number): Keyword[] =>
  business.keywords.filter((keyword) => keyword.locationId === locationId);

/** The keyword that a text to the dashboard consists of, whatever its letters. */
export function keywordIn(business: Business, locationId: number, text: string): Keyword | undefined {
  // Only blanks around the text are ignored. With a keyword "lab", " LAB " matches and "lab
  // please" does not.
  const word = text.trim().toLowerCase();
  return keywordsOf(business, locationId).find(({ key }) => key.toLowerCase() === word);
}

/** Keywords for managers to set up. Answers a text that is one, and tells whether it was. */
export function addKeywords({
  router,
  business,
  addresses,
  texts,
}: Parts): (contact: Contact, text: string) => boolean {
  const keywordOf = finder(business, business.keywords, 'keyword');
  // Reading a keyword takes access to its dashboard, while changing or deleting it takes the right
  // to manage that dashboard.
  const managedKeywordOf = finder(business, business.keywords, 'keyword', managedDashboardFor);
  // Relies on the rule that a keyword never exists without its group: the routes below store both
  // and remove both.
  const groupOf = ({ groupId }: Keyword) => business.groups.find(({ id }) => id === groupId)!;
  // Membership is recorded on the contacts, not on the group, so it is gathered by going through
  // them.
  const subscribersOf = ({ groupId, locationId }: Keyword) =>
    business.contactsOf(locationId).filter(({ groupIds }) => groupIds.includes(groupId));

  function dto(keyword: Keyword): KeywordDto {
    return {
      id: keyword.id,
      keywordValue: keyword.key,
      response: keyword.response,
      subscribersCount: subscribersOf(keyword).length,
      dateCreated: business.clockTime(keyword.locationId, keyword.dateCreatedUTC),
      groupId: keyword.groupId,
      locationId: keyword.locationId,
      createdByUserName: business.usersEver.find(({ id }) => id === keyword.createdByUserId)?.userName ?? '',
      sendResponse: keyword.sendResponse,
      attachments: attachmentDtos(business, addresses, keyword.attachments),
    };
  }

  /** The key that a form names, if a contact could text it and no other record of the dashboard has it. */
  function keyIn({ form }: Call, locationId: number, own?: Keyword): string {
    const typed = (form.get('keywordValue') ?? '').trim();
    // Blanks inside a key would break "STOP key", whose pattern takes a single word.
    if (/\s/.test(typed) || typed.length > longestKey) throw new HttpError(400, 'A keyword is one short word.');
    // Opt words never get as far as the keywords, so a keyword like that could not be reached.
    if (isOptWord(typed)) throw new HttpError(400, `"${typed}" already lets contacts opt out and in.`);
    // The keyword's own record is left out, so that saving it with an unchanged key is no clash.
    // Its group is left out below for the same reason.
    const others = keywordsOf(business, locationId).filter((keyword) => keyword !== own);
    const key = freeName(
      'keyword',
      typed,
      others.map((keyword) => keyword.key),
    );
    // The group will bear the key as its name, so the key must be free among the dashboard's
    // groups too, including those that belong to no keyword.
    const groups = business.groups.filter((group) => group.locationId === locationId && group.id !== own?.groupId);
    return freeName(
      'group',
      key,
      groups.map(({ name }) => name),
    );
  }

  function fill(keyword: Keyword, key: string, call: Call): void {
    // Stands first so that the other fields keep their values if saving the files throws.
    keyword.attachments = savedAttachments(business, keyword.locationId, keyword.attachments, call);
    keyword.key = key;
    keyword.response = call.form.get('response') ?? '';
    // Only the text "true" switches it on. A form without the field switches it off.
    keyword.sendResponse = call.form.get('sendResponse') === 'true';
  }

  router.on('GET', 'webservices/keywords/:locationId', ({ user, path }) =>
    keywordsOf(business, dashboardFor(business, user, path.locationId).id).map(dto),
  );
  // This address would fit webservices/keyword/:id as well, and it is registered ahead of that
  // one.
  router.on('GET', 'webservices/keyword/check', ({ user, query }) => {
    const { id } = dashboardFor(business, user, query.get('locationId'));
    const found = keywordIn(business, id, query.get('keyword') ?? '');
    // A free keyword is no error: the reply simply has no record in it.
    return found && dto(found);
  });
  router.on('GET', 'webservices/keyword/:id', ({ user, path }) => dto(keywordOf(user, path.id)));

  router.on('POST', 'webservices/keyword', (call) => {
    const { id: locationId } = managedDashboardFor(business, call.user, call.form.get('locationId'));
    const key = keyIn(call, locationId);
    const dateCreatedUTC = new Date().toISOString();
    const group = { id: business.newId(), locationId, name: key, isKeyword: true, dateCreatedUTC };
    // The blank response and the other defaults only complete the record until fill takes over the
    // form's values.
    const keyword: Keyword = {
      id: business.newId(),
      locationId,
      key,
      response: '',
      sendResponse: true,
      groupId: group.id,
      dateCreatedUTC,
      createdByUserId: call.user.id,
      attachments: [],
    };
    // Group and keyword are stored only after this, so a form that is refused leaves neither of
    // them behind.
    fill(keyword, key, call);
    business.groups.push(group);
    business.keywords.push(keyword);
    return dto(keyword);
  });

  router.on('PUT', 'webservices/keyword/:id', (call) => {
    const keyword = managedKeywordOf(call.user, call.path.id);
    fill(keyword, keyIn(call, keyword.locationId, keyword), call);
    // Keeps the group's name equal to the key. keyIn has already made sure that no other group has
    // it.
    groupOf(keyword).name = keyword.key;
    return dto(keyword);
  });

  router.on('DELETE', 'webservices/keyword/:id', ({ user, path }) => {
    const keyword = managedKeywordOf(user, path.id);
    // Members leave while the group can still be found. Removed first, it would be missing for
    // groupOf, and contacts would keep the id of a group that is gone.
    leave(groupOf(keyword), subscribersOf(keyword));
    business.groups.splice(business.groups.indexOf(groupOf(keyword)), 1);
    business.keywords.splice(business.keywords.indexOf(keyword), 1);
  });

  return (contact, text) => {
    // "Stop a&b#" yields "a&b#", while "stop" alone yields nothing. If the word is no keyword of
    // this dashboard, the whole text goes on to the lookup below.
    const [, word] = /^\s*stop\s+(\S+)\s*$/i.exec(text) ?? [];
    const left = word && keywordIn(business, contact.locationId, word);
    if (left) {
      leave(groupOf(left), [contact]);
      // Leaving is not confirmed by a text, but it counts as handled, so no autoresponse follows
      // either.
      return true;
    }
    const keyword = keywordIn(business, contact.locationId, text);
    if (!keyword) return false;
    join(groupOf(keyword), [contact]);
    const { key, response, sendResponse, attachments } = keyword;
    const confirmation = `You have been subscribed to the ${key} list. To opt out of this list text: STOP ${key}.`;
    // sendResponse governs only the confirmation; the response itself goes out regardless.
    // "Welcome!" with a confirmation gives two lines, and a blank response is filtered out so that
    // no empty line leads.
    const answer = {
      text: [response, ...(sendResponse ? [confirmation] : [])].filter(Boolean).join('\n'),
      media: attachments.map(({ file }) => file),
      signatureId: 0,
      isLocationRequest: response.includes('[LocationRequest]'),
    };
    // A contact who may not be texted has still joined the group. The result is true even when
    // nothing is sent, because the text was a keyword.
    if (isEligible(contact) && (answer.text || answer.media.length)) texts.send(contact, undefined, answer);
    return true;
  };
}
