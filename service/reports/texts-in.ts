const plain = /^[\n\r\f !-_a-~¡£¤¥§¿ÄÅÆÇÉÑÖØÜßàäåæèéìñòöøùüΔΦΓΛΩΠΨΣΘΞ€]*$/;
/** What takes two places in a text. */
const wide = /[\f^{}\\[~\]|€]/g;

/** How many texts the telephone network needs for a message. */
export function textsIn(message: string): number {
  const isPlain = plain.test(message);
  const size = message.length + (isPlain ? (message.match(wide)?.length ?? 0) : 0);
  const [alone, inSeries] = isPlain ? [160, 153] : [70, 67];
  return size <= alone ? 1 : Math.ceil(size / inSeries);
}
