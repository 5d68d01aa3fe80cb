import type { DomainUtilsService } from '../../../core/text/domain-utils-service';
import type { GroupMessageRequest } from '../group-message-request';

/** The second letters of the countries' domains, by the first. */
const countries = Object.entries({
  a: 'cdefgilmnoqrstuwxz',
  b: 'abdefghijmnorstvwyz',
  c: 'acdfghiklmnoruvxyz',
  d: 'ejkmoz',
  e: 'cegrstu',
  f: 'ijkmor',
  g: 'abdefghilmnpqrstuwy',
  h: 'kmnrtu',
  i: 'delmnoqrst',
  j: 'emop',
  k: 'eghimnrwyz',
  l: 'abcikrstuvy',
  m: 'acdghklmnopqrstuvwxyz',
  n: 'acefgilopruz',
  p: 'aefghklmnrstwy',
  r: 'eouw',
  s: 'abcdeghijklmnortuvyz',
  t: 'cdfghjklmnoprtvwz',
  u: 'agkmsyz',
  v: 'aceginu',
  w: 'fs',
  y: 'etu',
  z: 'amw',
}).map(([first, second]) => `${first}[${second}]`);
const topLevel =
  `aero|arpa|asia|biz|cat|com|coop|edu|gov|info|int|jobs|mil|mobi|museum|name|net|org|om|pro|qa|tel|travel|` +
  countries.join('|');
const credential = (length: number) => String.raw`(?:[\w$.+!*'(),;?&=-]|%[\da-f]{2}){1,${length}}`;
const scheme = String.raw`(?:https?|rtsp)://(?:${credential(64)}(?::${credential(25)})?@)?`;
const byte = String.raw`25[0-5]|2[0-4]\d|[01]\d{2}|[1-9]\d|[1-9]`;
const host = String.raw`(?:(?:${byte})(?:\.(?:${byte}|0)){3}|(?:[a-z\d][a-z\d-]{0,64}\.)+(?:${topLevel}))`;
const path = String.raw`(?:/(?:[\w;/?:@&=#~.+!*'(),-]|%[\da-f]{2})*)?`;
const endingUrl = new RegExp(String.raw`(?:${scheme})?${host}(?::\d{1,5})?${path}$`, 'i');

/** What the filters of mobile carriers take offence at. */
const rules = {
  allCaps: /[A-Z]{2}/,
  emailAddresses: /[\w.-]+@[\w.-]+\.[\w-]+/,
  hasBitOrGooShortener: /bit\.ly|goo\.gl/,
  endingUrl,
  dollarSigns: /\$/,
};
export type ScanFinding = keyof typeof rules;

/** The best score. */
export const bestScore = 5;

/** What a text says itself, without the fields that get their values later. */
export function readOwnText(message: GroupMessageRequest, domainUtilsService: DomainUtilsService): string {
  const text = domainUtilsService.getMergeFieldsAverageCount(message.messageToSend(), message.mergeFields());
  return message
    .groupMessageMergeFields()
    .reduce((rest, { wrappedId }) => rest.replaceAll(wrappedId, ''), text.cleanedMessage)
    .replace(/\$\[UMF_[\w.]+\]/g, '');
}

/** In the order in which a screen tells them. */
export function scanMessage(text: string): ScanFinding[] {
  return (Object.keys(rules) as ScanFinding[]).filter((finding) => rules[finding].test(text));
}

/** Each finding takes a point, but for public link shorteners. */
export function scoreOf(findings: readonly ScanFinding[]): number {
  return bestScore - findings.filter((finding) => finding !== 'hasBitOrGooShortener').length;
}
