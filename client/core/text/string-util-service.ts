import { Service } from '@angular/core';

/** A "+" with another country's code: without it, some of these numbers have ten digits, too. */
const foreign = /\+\D*[02-9]/;

@Service()
export class StringUtilService {
  /** Separates the paragraphs of one text of the server. */
  readonly paragraphSplitter = '&br;';

  splitStringByParagraphs(text: string): { firstString: string; texts: string[] } {
    const [firstString = text, ...texts] = text ? text.split(this.paragraphSplitter) : [];
    return { firstString, texts };
  }

  escapeRegExp(text: string): string {
    return text.replace(/[.*+\-?^${}()[\]|\\]/g, '\\$&');
  }

  /** Replaces every occurrence; both texts are taken literally. */
  replaceAll(text: string, search: string, replacement: string): string {
    return text.replaceAll(search, () => replacement);
  }

  /** Whether a character lies outside ISO 8859-1. */
  isDoubleByte(text: string): boolean {
    return [...text].some((character) => character.charCodeAt(0) > 255);
  }

  removeAllNonNumericCharacters(value: unknown): string {
    return String(value ?? '').replace(/[^0-9]/g, '');
  }

  isValidPhoneNumberSpecified(text: string | null | undefined): boolean {
    return !foreign.test(text ?? '') && /^1?\d{10}$/.test(this.removeAllNonNumericCharacters(text));
  }

  isValidShortCode(text: string | null | undefined): boolean {
    return /^[^1].{4,5}$/s.test(text ?? '');
  }

  isValidPhoneNumberWithShortCode(text: string | null | undefined): boolean {
    if (this.isValidPhoneNumberSpecified(text)) return true;
    return !foreign.test(text ?? '') && this.isValidShortCode(this.removeAllNonNumericCharacters(text));
  }

  prettyFormatPhoneNumber(text: string | null | undefined): string {
    const digits = this.removeAllNonNumericCharacters(text).replace(/^\d(?=\d{10}$)/, '');
    return digits.replace(/^(\d{3})(\d{3})(\d{4})$/, '$1-$2-$3');
  }

  getMinWidthClass(count: number): string {
    if (count < 10) return 'vlm-min-width10c';
    return count < 20 ? 'vlm-min-width20c' : 'vlm-min-width-c';
  }

  /** Mends the capital letters that phones put at the start of an address. */
  fixUrlProtocol(url: string): string {
    const schemes = ['Https://', 'HTTPS://', 'Http://', 'HTTP://', 'Ftp://', 'FTP://'];
    return schemes.reduce((text, scheme) => text.replace(scheme, scheme.toLowerCase()), url);
  }

  stringSplice(text: string, start: number, insertion: string, remove = 0): string {
    const from = Math.min(start < 0 ? Math.max(text.length + start, 0) : start, text.length);
    return text.slice(0, from) + insertion + text.slice(from + Math.max(remove, 0));
  }

  static formatOrdinals(n: number): string {
    const suffixes: Partial<Record<Intl.LDMLPluralRule, string>> = { one: 'st', two: 'nd', few: 'rd' };
    return `${n}${suffixes[new Intl.PluralRules('en-US', { type: 'ordinal' }).select(n)] ?? 'th'}`;
  }
}
