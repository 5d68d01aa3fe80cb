/** Emoji that phones too often lack or draw badly, by their code points. */
const excluded = new Set(
  `1F972 1F9D0 1F978 1F90C 1FAC0 1FAC1 1F977 1FAC2 1F9AC 1F9A3 1F9AB 1F9A4 1FAB6 1F9AD 1FAB2 1FAB3 1FAB0 1FAB1 1FAB4
   1FAD0 1FAD2 1FAA5 1FAD1 1FAD3 1FAD4 1FAD5 1FAD6 1F9CB 1FAA8 1FAB5 1F6D6 1F6FB 1F6FC 1FA84 1FA85 1FA86 1FAA1 1FAA2
   1FA74 1FA96 1FA97 1FA98 1FA99 1FA83 1FA9A 1FA9B 1FA9D 1FA9C 1F607 1FA9E 1FA9F 1FAA0 1FAA4 1FAA3 1FAA6 1FAA7 1F469
   1F468 1F491 1F466 1F467`.split(/\s+/),
);

export function isOffered(emoji: string): boolean {
  const codePoints = [...emoji].map((character) => character.codePointAt(0)?.toString(16).toUpperCase());
  return !excluded.has(codePoints.join('-'));
}
