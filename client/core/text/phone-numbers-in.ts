// The local service reads files and texts by the same rule. Node loads this file for it as it stands, without others.

const areaCode = String.raw`[2-9](?!11)[0-8]\d`;
const gap = String.raw` ?(?:[./-] ?)?`;
/** Blanks may stand between the parts, but "517739 2025" is a code beside a year. */
const number =
  String.raw`(?:(?:\+ ?)?1\)?${gap})?(?!\d{6} )(?:\( ?${areaCode} ?\)|${areaCode})${gap}[2-9](?!11)\d\d${gap}\d{4}` +
  String.raw`(?=$|[ ()x]|\.0?(?: |$))`;
/**
 * "44 2079460958" is a British number. "34 2025550188" is an age before one of ours, since Spain's have nine digits. The
 * "0" is dialled within a country, as in "0207 946 0958".
 */
const countryCode = String.raw`(?:0|3[09]|4[349]|5[24578]|6[234]|8[1246]|9[01258]|[2-9]\d\d)`;
/** Behind a word, "$" or "#" ten bare digits have no country's code: "Room 204 2025550188", "$250 2025550188". */
const labelled = String.raw`(?<=\p{L}\.? |[$#] ?)\d+ \d{10}(?!\d)`;
const abroad = String.raw`(?:\+|00|011)`;
const restOfWord = String.raw`[^\s+,;|]*`;

/** What a cell is made of, piece by piece. Only the first kind is looked for; none of the others is cut into numbers. */
const pieces = new RegExp(
  [
    `(?<![^ (])(?<own>${number})`,
    // Another country's number, which has seven digits or more, and goes on until one of ours or the next one begins.
    String.raw`(?<!\w)${abroad}(?:[ ().-]*\d){7}${restOfWord}(?: (?!${number}|${abroad})[\d(]${restOfWord})*`,
    // The same without its "+", as in "44 207 946 0958", but not in "Room 301 202-555-0188" or "Ann 65 (202) 555-0188".
    String.raw`(?<!\w)(?!${labelled})(?:${countryCode}[ .-]?|\(${countryCode}\) ?)(?![+(]|1\D|\d{3}[.-])${number}`,
    // A word, a date, a time, a code, and the first number in "Unit 204 513 9221 Main St".
    String.raw`(?:apt|ste|suite|unit)\.? \d{1,4}(?= )|[a-z]+|\+?\d${restOfWord}|\S`,
  ].join('|'),
  'giu',
);

/**
 * The telephone numbers in a text, as they are written there, each looked for when it is asked for. A number has a North
 * American area code and exchange, stands between blanks or in brackets, and ends with its cell: at a tab or a new line.
 */
export function* phoneNumbersIn(text: string): Iterable<string> {
  const plain = text
    .normalize('NFKC')
    .replace(/\p{Cf}/gu, '')
    .replace(/[\p{Pd}\u2212]/gu, '-')
    .replace(/ {2,}/g, ' ')
    // Only a country's code belongs to what follows it in the next column.
    .replace(/(?<=(?:^|\s)\+\d{1,3} ?)\t/g, ' ');
  for (const cell of plain.split(/[^\S ]/)) {
    // Most cells of a long list hold nothing like a number.
    if (!/\d{4}/.test(cell)) continue;
    for (const { groups } of cell.matchAll(pieces)) if (groups?.['own']) yield groups['own'];
  }
}
