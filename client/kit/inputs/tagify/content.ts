/** A chip among the text, known by its token alone. */
export interface Chip {
  value: string;
}

/** What an editor holds, in order. In positions within it a chip counts as one character. */
export type Content = readonly (string | Chip)[];

/** No content keeps this character, so that it is free for other uses. */
export const zeroWidthSpace = '\u200b';

/** A text from outside as it stands in a content. */
export function cleanText(text: string): string {
  return text.replace(/\r\n?/g, '\n').replaceAll(zeroWidthSpace, '');
}

export function lengthOf(content: Content): number {
  return content.reduce((length, part) => length + (typeof part === 'string' ? part.length : 1), 0);
}

export function slice(content: Content, start: number, end = Infinity): Content {
  let at = 0;
  return content.flatMap((part) => {
    const from = at;
    at += typeof part === 'string' ? part.length : 1;
    if (typeof part !== 'string') return from >= start && from < end ? part : [];
    return part.slice(Math.max(start - from, 0), Math.max(end - from, 0)) || [];
  });
}

/** Joins texts that have come to stand side by side. */
export function merge(content: Content): Content {
  const merged: (string | Chip)[] = [];
  for (const part of content) {
    const last = merged.at(-1);
    if (typeof part === 'string' && typeof last === 'string') merged.splice(-1, 1, last + part);
    else if (part !== '') merged.push(part);
  }
  return merged;
}

/** The text with whatever stands for each chip. */
export function join(content: Content, write: (chip: Chip) => string): string {
  return content.map((part) => (typeof part === 'string' ? part : write(part))).join('');
}
