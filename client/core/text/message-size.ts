/** GSM 03.38, the alphabet of text messages. */
const alphabet =
  '@£$¥èéùìòÇ\nØø\rÅåΔ_ΦΓΛΩΠΨΣΘΞÆæßÉ !"#¤%&\'()*+,-./0123456789:;<=>?¡ABCDEFGHIJKLMNOPQRSTUVWXYZÄÖÑÜ§¿' +
  'abcdefghijklmnopqrstuvwxyzäöñüà';
/** Its extension table, whose characters take two places each. */
const extension = '\f^{}\\[~]|€';

export interface MessageSize {
  texts: number;
  /** Places used and left in the last text. */
  chars: number;
  remainChars: number;
}

/**
 * How many texts a message takes. A single character outside the alphabet makes the whole message UCS-2, with less than
 * half the room; a message of several texts loses some room in each to their order. What reads as one character is
 * never divided between two texts.
 */
export function measureMessage(text: string): MessageSize {
  const characters = [...text];
  const isGsm = characters.every((character) => alphabet.includes(character) || extension.includes(character));
  const [alone, inSeries] = isGsm ? [160, 153] : [70, 67];
  const placesOf = (character: string) => (isGsm ? (extension.includes(character) ? 2 : 1) : character.length);

  const total = characters.reduce((sum, character) => sum + placesOf(character), 0);
  if (total <= alone) return { texts: total ? 1 : 0, chars: total, remainChars: alone - total };

  let texts = 1;
  let chars = 0;
  const units = isGsm ? characters : Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment);
  for (const unit of units) {
    const places = placesOf(unit);
    if (chars + places > inSeries) {
      texts++;
      chars = 0;
    }
    chars += places;
  }
  return { texts, chars, remainChars: inSeries - chars };
}
