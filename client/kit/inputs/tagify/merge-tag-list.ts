import type { Content } from './content';
import { cleanText } from './content';
import type { MergeTag } from './merge-tag';
import { MergeFieldType } from './merge-tag';

/** The merge fields that an editor knows. It keeps the callers' own records, whose labels change while they are shown. */
export class MergeTagList {
  private readonly tags = new Map<string, MergeTag>();
  private tokens?: RegExp;

  find(value: string): MergeTag | undefined {
    return this.tags.get(value);
  }

  /** Puts the records in the place of all others, or of all others of one kind. */
  replace(tags: readonly MergeTag[], type?: MergeFieldType): void {
    for (const [value, tag] of this.tags) if (!type || tag.payload?.type === type) this.tags.delete(value);
    for (const tag of tags) if (tag.value) this.tags.set(tag.value, tag);
    this.tokens = undefined;
  }

  add(tag: MergeTag): void {
    this.tags.set(tag.value, tag);
    this.tokens = undefined;
  }

  /** Finds the tokens in a stored text. */
  parse(text: string): Content {
    this.tokens ??= this.createPattern();
    return cleanText(text)
      .split(this.tokens)
      .map((part, index) => (index % 2 ? { value: part } : part))
      .filter((part) => part !== '');
  }

  private createPattern(): RegExp {
    // A token may begin with another one, as links do: the longer goes first.
    const tags = [...this.tags.values()].sort((a, b) => b.value.length - a.value.length);
    const patterns = tags.map(({ value, payload }) => {
      const escaped = value.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
      // What goes on is another address, and must not be taken apart.
      return payload?.type === MergeFieldType.linksField ? `(?<!\\S)${escaped}(?=[.,!?;:]*(?:\\s|$))` : escaped;
    });
    return new RegExp(`(${patterns.join('|') || '(?!)'})`);
  }
}
