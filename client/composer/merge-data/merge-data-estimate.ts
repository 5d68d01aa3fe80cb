import type { Signal } from '@angular/core';
import { inject } from '@angular/core';
import type { MergeDataField } from '../../business/group-messages/group-message-records';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import type { MessageHint } from '../../core/text/message-hint';
import type { ThreadComposeComponent } from '../box/thread-compose';

/** Counts the texts that a message takes for each recipient, with every column of a sheet at its usual length. */
export function estimateTexts(
  domainUtilsService: DomainUtilsService,
  { text, signature, hasMedia }: { text: string; signature: string; hasMedia: boolean },
  fields: readonly MergeDataField[],
): MessageHint {
  const { cleanedMessage, fieldsAverageCount } = domainUtilsService.getMergeFieldsAverageCount(text, fields);
  return domainUtilsService.getMessageHint2(cleanedMessage, signature, hasMedia, fieldsAverageCount);
}

/**
 * Counts the texts that the composer's message takes for each recipient, with every column of a sheet at the usual length
 * of its values. The function is for the composer's `messageHint`; the asterisk stands for a note beside the composer.
 */
export function mergeDataEstimate(
  composer: Signal<ThreadComposeComponent | undefined>,
  fields: Signal<readonly MergeDataField[]>,
): () => Partial<MessageHint> {
  const domainUtilsService = inject(DomainUtilsService);
  let counted: { length: number; fields: readonly MergeDataField[] } | undefined;
  let average = { cleanedMessage: '', fieldsAverageCount: 0 };
  return () => {
    const { MessageToSend: text, selectedAutoSignature: signature, mmsMedias } = composer() ?? {};
    if (!text) return {};
    // While its length stays the same, a long message is not searched again.
    if (text.length !== counted?.length || fields() !== counted.fields) {
      counted = { length: text.length, fields: fields() };
      average = domainUtilsService.getMergeFieldsAverageCount(text, fields());
    }
    const signatureText = signature?.id ? signature.signature : '';
    const hint = domainUtilsService.getMessageHint2(
      average.cleanedMessage,
      signatureText,
      !!mmsMedias?.length,
      average.fieldsAverageCount,
    );
    return hint.message ? { ...hint, message: `${hint.message}*`, additionalMobileText: '*' } : hint;
  };
}
