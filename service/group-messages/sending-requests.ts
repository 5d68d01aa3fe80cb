import { createHash } from 'node:crypto';
import type {
  SendGroupMergeMessageDto,
  SendGroupMessageDto,
} from '../../client/group-messages/api/group-messages-dto.ts';
import { dashboardFor, finder } from '../business/access.ts';
import { textableNumber } from '../business/phone-number.ts';
import type { GroupDraft, ScheduledGroupMessage } from '../business/records.ts';
import type { Check } from '../http/checks.ts';
import { flag, listOf, number, oneOf, optional, read, record, text } from '../http/checks.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { mediaCheck, storedMedia } from '../messaging/attached-media.ts';
import { emptyMessage, withoutDeadLinks } from '../messaging/outgoing-text.ts';
import { firstTime, scheduleChecks, scheduleIn } from '../messaging/schedule.ts';
import type { Parts } from '../parts.ts';
import { audienceOf } from './audience.ts';

const fieldId: Check<number | string> = (value, name) => (typeof value === 'number' ? value : text(value, name));

const contentChecks = {
  LocationId: number,
  Message: text,
  ExcludedPhoneNumbers: listOf(text),
  AutosignatureId: optional(number, 0),
  Attachments: mediaCheck,
  ...scheduleChecks,
  GroupMessageMergeFields: listOf(
    record({ id: fieldId, wrappedId: text, missingBehavior: oneOf(1, 2, 3), replacementText: optional(text, '') }),
  ),
  MessageUid: optional(text),
};

const numbersOf = (typed: string[]) => typed.flatMap((number) => textableNumber(number) ?? []);

/** The requests by which messages for many are written, and changed as long as they wait. */
export function addSendingRequests({ router, business, addresses, groupTexts }: Parts): void {
  const groupOf = finder(business, business.groups, 'group');
  const scheduledOf = finder(business, business.scheduledGroupMessages, 'scheduled group message');
  /** What came under each identifier. */
  const known = new Map<string, string>();

  function replacedBy({ user, path }: Call<'id'>): ScheduledGroupMessage | undefined {
    if (!path.id) return undefined;
    if (business.groupMessages.has(Number(path.id))) {
      throw new HttpError(409, 'This message has gone out already and cannot be changed any more.');
    }
    return scheduledOf(user, path.id);
  }

  function recipientsIn({ user, body }: Call<'id'>, locationId: number) {
    const request = read<Pick<SendGroupMessageDto, 'GroupIds' | 'GroupMessageItems' | 'ToEligibleContacts'>>(body, {
      GroupIds: listOf(number),
      GroupMessageItems: listOf(record({ PhoneNumber: text })),
      ToEligibleContacts: flag,
    });
    return {
      isForAllEligible: request.ToEligibleContacts,
      groupIds: request.GroupIds.map((id) => groupOf(user, id, locationId).id),
      phoneNumbers: numbersOf(request.GroupMessageItems.map(({ PhoneNumber }) => PhoneNumber)),
    };
  }

  function sheetIn({ user, body }: Call<'id'>) {
    const request = read<Pick<SendGroupMergeMessageDto, 'RecipientsListId'>>(body, { RecipientsListId: text });
    const sheet = business.mergeSheets.get(request.RecipientsListId);
    if (sheet?.accountId !== user.accountId) throw new HttpError(404, 'The sheet is gone. Please upload it again.');
    return { isForAllEligible: false, groupIds: [], phoneNumbers: [], sheetId: sheet.id };
  }

  function take(call: Call<'id'>, isMerge: boolean): void {
    const { user, path, body } = call;
    const request = read(body, contentChecks);
    const uniqueIdentifier = request.MessageUid ?? '';
    const content = createHash('sha256')
      .update(JSON.stringify([user.id, path, body]))
      .digest('base64');
    const earlier = uniqueIdentifier && known.get(uniqueIdentifier);
    // Whoever has lost the answer asks once more, and must not text everybody again.
    if (earlier === content) return;
    // One that waits can be changed again.
    if (earlier && !path.id)
      throw new HttpError(409, 'This message has gone out, or is scheduled, as it was before you changed it.');

    const replaced = replacedBy(call);
    const { id: locationId } = dashboardFor(business, user, request.LocationId);
    if (replaced && replaced.locationId !== locationId) {
      throw new HttpError(400, 'This message belongs to another dashboard.');
    }
    const signatureId = request.AutosignatureId;
    const draft: GroupDraft = {
      locationId,
      // Whoever changes a message and leaves the signature below it does not become its sender.
      userId: signatureId && replaced?.signatureId === signatureId ? replaced.userId : user.id,
      text: request.Message,
      media: storedMedia(business, addresses, user, request.Attachments),
      signatureId,
      mergeFields: request.GroupMessageMergeFields,
      excludedNumbers: numbersOf(request.ExcludedPhoneNumbers),
      ...(isMerge ? sheetIn(call) : recipientsIn(call, locationId)),
    };
    const isEmpty = !draft.media.length && !withoutDeadLinks(business, locationId, draft.text);
    if (isEmpty) throw new HttpError(400, emptyMessage);
    const when = scheduleIn(request);
    if (request.IsRecurring && !when) throw new HttpError(400, 'A repeating message needs a time to begin.');
    const audience = audienceOf(business, draft);
    if (audience.recipients.length === 0) {
      throw new HttpError(400, 'There is nobody whom this message could go to.');
    }
    business.attach(draft.media, locationId);
    const id = replaced?.id ?? business.newId();
    if (when) {
      const isSameSeries = JSON.stringify(replaced?.recurrence) === JSON.stringify(when.recurrence);
      const timesSent = (isSameSeries && replaced?.timesSent) || 0;
      groupTexts.schedule({ ...draft, ...when, id, timeUTC: firstTime(business, locationId, when), timesSent });
    } else {
      groupTexts.unschedule(id);
      groupTexts.send(draft, id, { audience });
    }
    if (uniqueIdentifier) known.set(uniqueIdentifier, content);
  }

  const withoutId = (call: Call) => ({ ...call, path: { id: '' } });
  router.on('POST', 'webservices/group-messages', (call) => take(withoutId(call), false));
  router.on('PUT', 'webservices/group-messages/scheduled/:id', (call) => take(call, false));
  router.on('POST', 'webservices/group-messages/merge', (call) => take(withoutId(call), true));
  router.on('PUT', 'webservices/group-messages/merge/:id', (call) => take(call, true));
}
