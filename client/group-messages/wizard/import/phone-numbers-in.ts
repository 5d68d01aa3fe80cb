/** North American numbers in the usual ways of writing, with single blanks between their parts. */
const areaCode = String.raw`[2-9](?!11)[0-8]\d`;
const gap = String.raw` ?(?:[.-] ?)?`;
const phoneNumber = new RegExp(
  String.raw`(?:^|[ (])(?:\+?1${gap})?(?:\( ?${areaCode} ?\)|${areaCode})${gap}[2-9](?!11)\d\d${gap}\d{4}(?=$|[ )x]|\.(?: |$))`,
  'g',
);

/**
 * The beginning of another country's number, whose rest is too short to pass for a number of its own. Many write "011"
 * or "00" for the "+"; behind a point or a colon that is the end of a price or a time.
 */
const foreign = /(?:\+[^\w+\n]*[02-9]|(?<![\w.:])0(?:0|11)[ .-]?[2-9])(?:[^\w+\n]*\d){5}/g;

/** The telephone numbers in a text, as they are written there, each looked for when it is asked for. */
export function* phoneNumbersIn(text: string): Iterable<string> {
  for (const [match] of text.replace(foreign, 'x').replace(/\s+/g, ' ').matchAll(phoneNumber)) yield match;
}
