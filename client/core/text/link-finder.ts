import type { Match } from 'linkify-it';
import { LinkifyIt } from 'linkify-it';

/** Younger top-level domains that businesses use, beside the finder's own list and the two-letter ones. */
const domains =
  'app blog care center church city click clinic cloud club community company consulting dental design dev digital ' +
  'doctor email events expert family fitness global group guide health help homes hospital live law link marketing ' +
  'media mobi network news one online page photography place plus realty rentals repair restaurant salon school ' +
  'services site social solutions space store studio support systems team tech today tools top travel vet video ' +
  'website work world xyz zone';

function createFinder(): LinkifyIt {
  return new LinkifyIt({ fuzzyLink: true, fuzzyIP: true })
    .add('//', null)
    .add('ftps:', { validate: (text, position, self) => self.testSchemaAt(text, 'ftp:', position) })
    .tlds(domains.split(' '), true);
}

/** It takes long to get ready, and few texts hold anything like a domain, a number of a machine or a scheme. */
let finder: LinkifyIt | undefined;
const candidate = /[^\s.]\.[a-z\u00a1-\uffff]{2}|\d\.\d+\.\d|@|:\/\/|mailto:/i;

/** "See you then.It was fun" and "at 10.30.am" hold no addresses, although .it and .am are domains. */
const sentence = /\.[A-Z][a-z]+$|^[\d.]+\.[a-z]+$/;

/** Gets it ready before the first text that needs it. */
export function prepareLinkFinder(): void {
  findLinks('mail@velmora.example');
}

export const mayHoldLinks = (text: string) => candidate.test(text);

/** The web and e-mail addresses in a plain text, also those written without a scheme. */
export function findLinks(text: string): Match[] {
  if (!mayHoldLinks(text)) return [];
  finder ??= createFinder();
  return (finder.match(text) ?? []).filter(({ schema, raw }) => schema || !sentence.test(raw));
}
