/** A chip among the text, known by its token alone. */
export interface Chip {
  value: string;
}

/** What an editor holds, in order. In positions within it a chip counts as one character. */
export type Content = readonly (string | Chip)[];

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

/** The text with whatever stands for each chip. */
export function join(content: Content, write: (chip: Chip) => string): string {
  return content.map((part) => (typeof part === 'string' ? part : write(part))).join('');
}
