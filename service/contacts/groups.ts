/*
 * Serves the routes for contact groups: details with texting figures, creation with or without
 * contacts, renaming, deletion and taking out a single contact. Membership is held by the
 * contacts, in `groupIds`, so members are found by going through the dashboard's contacts. New and
 * changed names both pass through `nameFor`, which compares them within one dashboard. Groups that
 * belong to a keyword can be neither renamed nor deleted here.
 */
import type { ContactGroupDto } from '../../client/business/contacts/contact-dto.ts';
import type { ContactGroupDetailsDto, CreateGroupAddContactsDto } from '../../client/contacts/groups/api/groups-dto.ts';
import { finder, managedDashboardFor } from '../business/access.ts';
import { freeName } from '../business/names.ts';
import type { Contact, Group } from '../business/records.ts';
import { listOf, number, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { groupDto, isEligible } from '../lookups.ts';
import type { Parts } from '../parts.ts';
import { managedContacts } from './mass-actions.ts';
import { join, leave } from './membership.ts';

const minute = 60_000;

/** Groups of contacts; whoever answers on the dashboard may describe one, managers add and delete them. */
export function addGroups({ router, business }: Parts): void {
  // The finders are given the array itself, once, so groups have to be added and removed in place,
  // not by assigning a new list.
  const groupOf = finder(business, business.groups, 'group');
  const managedGroupOf = finder(business, business.groups, 'group', managedDashboardFor);
  const contactOf = finder(business, business.contacts, 'contact');

  const membersOf = ({ id, locationId }: Group) =>
    business.contactsOf(locationId).filter(({ groupIds }) => groupIds.includes(id));

  // `own` is the group being renamed; leaving it out lets a group keep its name without clashing
  // with itself.
  const nameFor = (typed: string, locationId: number, own?: Group) =>
    freeName(
      'group',
      typed,
      business.groups.filter((group) => group.locationId === locationId && group !== own).map(({ name }) => name),
    );

  function addGroup(locationId: number, typed: string): Group {
    const name = nameFor(typed, locationId);
    const dateCreatedUTC = new Date().toISOString();
    const group = { id: business.newId(), locationId, name, isKeyword: false, dateCreatedUTC };
    business.groups.push(group);
    return group;
  }

  /** How much was texted with some contacts, and how they answer: the rate in percent, the time in minutes. */
  function figuresOf(contacts: Contact[]) {
    const figures = { individualMessagesSent: 0, totalResponses: 0, responseRate: 0, avgResponseTime: 0 };
    let questions = 0;
    let answers = 0;
    let waited = 0;
    for (const { id } of contacts) {
      // The time of the first text that still waits for an answer. It starts anew with each
      // contact, so nobody's reply counts for a question put to somebody else.
      let asked: number | undefined;
      // The pairing relies on the thread running from the oldest message to the newest.
      for (const { direction, timeUTC } of business.thread(id)) {
        if (direction === 'S') {
          figures.individualMessagesSent += 1;
          // Texts sent in a row are one question, timed from the first. Sent at 10:00 and 10:05,
          // answered at 10:10 and 10:12: two texts and two responses, but one question, one answer
          // and a wait of 10 minutes.
          if (asked === undefined) questions += 1;
          asked ??= Date.parse(timeUTC);
        } else {
          figures.totalResponses += 1;
          // A message that no text came before, or a second reply in a row, is a response but
          // answers no question.
          if (asked === undefined) continue;
          answers += 1;
          waited += Date.parse(timeUTC) - asked;
          asked = undefined;
        }
      }
    }
    // Each answer belongs to a question, so neither division is by zero; without answers both
    // figures stay 0.
    if (answers > 0) {
      // Two answers to three questions give 67.
      figures.responseRate = Math.round((100 * answers) / questions);
      figures.avgResponseTime = Math.round(waited / answers / minute);
    }
    return figures;
  }

  router.on('GET', 'webservices/contacts/groups/:id', ({ user, path }): ContactGroupDetailsDto => {
    const group = groupOf(user, path.id);
    // The figures and opt-outs cover all members, while `groupMembers` counts only the eligible
    // ones, so it can be lower than the size of this list.
    const members = membersOf(group);
    return {
      id: group.id,
      name: group.name,
      notes: group.notes ?? null,
      isKeyword: group.isKeyword,
      keywordId: business.keywords.find(({ groupId }) => groupId === group.id)?.id ?? null,
      groupMembers: members.filter(isEligible).length,
      optOuts: members.filter(({ optedOutUTC }) => optedOutUTC).length,
      ...figuresOf(members),
      dateCreatedUTC: group.dateCreatedUTC,
      lastEditedUTC: group.lastEditedUTC ?? null,
      lastMessageSentUTC: group.lastMessageSentUTC ?? null,
    };
  });

  router.on('POST', 'webservices/contacts/groups', ({ user, query }): ContactGroupDto => {
    const { id } = managedDashboardFor(business, user, query.get('locationId'));
    return groupDto(addGroup(id, query.get('name') ?? ''));
  });

  router.on(
    'POST',
    'functions/contacts-mass-action/webservices/contacts/create-group-add-contacts',
    ({ user, body }): ContactGroupDto => {
      const request = read<CreateGroupAddContactsDto>(body, {
        locationId: number,
        groupName: text,
        contacts: listOf(number),
      });
      // The contacts are looked up before the group is made, so a failure here leaves no empty
      // group behind.
      const contacts = managedContacts(business, user, request);
      const group = addGroup(request.locationId, request.groupName);
      join(group, contacts);
      return groupDto(group);
    },
  );

  router.on('PUT', 'webservices/contacts/groups', ({ user, query }) => {
    const group = groupOf(user, query.get('id'));
    const name = nameFor(query.get('name') ?? '', group.locationId, group);
    // Only a different name is refused: the notes of a keyword's group can still be saved along
    // with its old name.
    if (group.isKeyword && name !== group.name) throw new HttpError(400, 'This group is named after its keyword.');
    group.name = name;
    // Missing notes stay as they are.
    group.notes = query.get('notes') ?? group.notes ?? '';
    group.lastEditedUTC = new Date().toISOString();
  });

  router.on('DELETE', 'webservices/contacts/groups/:id', ({ user, path }) => {
    const group = managedGroupOf(user, path.id);
    if (group.isKeyword) throw new HttpError(400, 'This group belongs to a keyword.');
    // Members leave first, while the group still exists; otherwise their `groupIds` would keep the
    // id of a deleted group.
    leave(group, membersOf(group));
    business.groups.splice(business.groups.indexOf(group), 1);
  });

  router.on('DELETE', 'webservices/contacts/remove-from-group/:contactId/:groupId', ({ user, path }) => {
    const contact = contactOf(user, path.contactId);
    // The contact's own dashboard is passed on, so that the group is looked up there.
    leave(groupOf(user, path.groupId, contact.locationId), [contact]);
  });
}
