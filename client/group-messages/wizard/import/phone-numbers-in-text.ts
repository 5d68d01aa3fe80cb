/** North American numbers in the usual ways of writing, with single blanks between their parts. */
const areaCode = String.raw`[2-9](?!11)[0-8]\d`;
const gap = String.raw` ?(?:[.-] ?)?`;
const phoneNumber = new RegExp(
  String.raw`(?:^|[ (])(?:\+?1${gap})?(?:\( ?${areaCode} ?\)|${areaCode})${gap}[2-9](?!11)\d\d${gap}\d{4}(?=$|[ )x]|\.(?: |$))`,
  'g',
);

/** So many are found in a moment, between which the page stays in use. */
const PORTION = 2000;

/** The telephone numbers in a text, as they are written there. */
export async function findPhoneNumbers(text: string): Promise<string[]> {
  const found: string[] = [];
  for (const [match] of text.replace(/\s+/g, ' ').matchAll(phoneNumber)) {
    found.push(match);
    if (found.length % PORTION === 0) await new Promise((resolve) => setTimeout(resolve));
  }
  return found;
}
