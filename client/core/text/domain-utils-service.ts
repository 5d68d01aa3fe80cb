import { inject, Service } from '@angular/core';
import type { MessageHint } from './message-hint';
import { measureMessage } from './message-size';
import { StringUtilService } from './string-util-service';

type Text = string | null | undefined;

/** Carriers refuse a longer message, however many texts it would make. */
const maxMessageLength = 1600;

export interface PhoneNumberCheck {
  isValid: boolean;
  /** "invalid" for a malformed number, which screens name in their own words; `errorMessage` tells of any other. */
  errorCode: string;
  errorMessage: string;
}

/** What the service and its users agree on about telephone numbers, names and the length of messages. */
@Service()
export class DomainUtilsService {
  private readonly stringUtilService = inject(StringUtilService);

  prettyFormatPhoneNumber(text: Text): string {
    return this.stringUtilService.prettyFormatPhoneNumber(text);
  }

  isValidPhoneNumberWithShortCode(text: Text): boolean {
    return this.stringUtilService.isValidPhoneNumberWithShortCode(text);
  }

  isValidPhoneNumberSpecified(text: Text): boolean {
    return this.stringUtilService.isValidPhoneNumberSpecified(text);
  }

  /** The stored form of a typed number: its digits, without the country's 1. */
  normalizePhoneNumber(text: Text): string {
    return this.stringUtilService.removeAllNonNumericCharacters(text).replace(/^1(?=\d{10}$)/, '');
  }

  arePhonesTheSame(a: Text, b: Text): boolean {
    const number = this.normalizePhoneNumber(a);
    return number !== '' && number === this.normalizePhoneNumber(b);
  }

  checkPhoneNumber(phone: Text): PhoneNumberCheck {
    const isValid = this.isValidPhoneNumberWithShortCode(phone);
    return { isValid, errorCode: isValid ? '' : 'invalid', errorMessage: '' };
  }

  /** User names come joined from their parts; a missing part leaves a stray blank. */
  fixUserName(name: Text): string {
    return (name ?? '').trim().replace(/\s+/g, ' ');
  }

  /** The texts that a message takes; `extraChars` stands for merge fields that are not in the text yet. */
  getMessagesCount(text: Text, extraChars = 0): number {
    return this.measure(text, extraChars).texts;
  }

  getMessageFullCharCount(text: Text, signature: Text): number {
    return this.withSignature(text, signature).length;
  }

  getMessageHint(text: Text, signature: Text, hasMedia: boolean, extraChars?: number): string {
    return this.getMessageHint2(text, signature, hasMedia, extraChars).message;
  }

  getMessageHint2(
    text: Text,
    signature: Text,
    hasMedia: boolean,
    extraChars = 0,
    hasLocationRequest = false,
  ): MessageHint {
    const fullText = this.withSignature(text, signature);
    const size = this.measure(fullText, extraChars);
    // Attachments travel in a message of their own.
    const texts = size.texts + (hasMedia ? 1 : 0);
    const textsLabel = texts === 1 ? 'text' : 'texts';
    const isTooLong = fullText.length + extraChars > maxMessageLength;
    return {
      ...size,
      texts,
      textsLabel,
      additionalMobileText: '',
      message: texts ? `${texts} ${textsLabel}: ${size.chars}/${size.chars + size.remainChars}` : '',
      signature: Boolean(signature),
      attachments: hasMedia,
      hasLocationRequest,
      hasError: isTooLong,
      fatalError: isTooLong,
    };
  }

  /** Takes the tokens of uploaded merge data, such as "[City]", out of a text and adds up their usual lengths. */
  getMergeFieldsAverageCount(
    text: string,
    fields?: readonly { fieldName: string; averageLength: number }[] | null,
  ): { cleanedMessage: string; fieldsAverageCount: number } {
    let cleanedMessage = text;
    let fieldsAverageCount = 0;
    for (const { fieldName, averageLength } of fields ?? []) {
      const parts = cleanedMessage.split(`[${fieldName}]`);
      fieldsAverageCount += (parts.length - 1) * averageLength;
      cleanedMessage = parts.join('');
    }
    return { cleanedMessage, fieldsAverageCount };
  }

  private measure(text: Text, extraChars: number) {
    return measureMessage((text ?? '') + 'x'.repeat(Math.ceil(extraChars)));
  }

  /** The text as it is sent: the signature follows after a blank. */
  private withSignature(text: Text, signature: Text): string {
    return [text, signature].filter(Boolean).join(' ');
  }
}
