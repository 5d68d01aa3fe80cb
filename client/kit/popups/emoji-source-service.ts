import { Service } from '@angular/core';
import { loadLate } from '../../core/lifecycle/load-late';
import { isOffered } from './offered-emoji';

/** Loads the emoji picker and its data, which come with the client but only when first needed. */
@Service()
export class EmojiSourceService {
  private source?: Promise<string>;

  /** Where the picker finds the emoji: a data address, which also works on a page without a server. */
  load(): Promise<string> {
    this.source ??= this.create().catch((error: unknown) => {
      this.source = undefined;
      throw error;
    });
    return this.source;
  }

  private async create(): Promise<string> {
    const [{ default: all }] = await loadLate(() =>
      Promise.all([import('emoji-picker-element-data/en/emojibase/data.json'), import('emoji-picker-element/picker')]),
    );
    const offered = all.filter(({ emoji }) => isOffered(emoji));
    return `data:application/json,${encodeURIComponent(JSON.stringify(offered))}`;
  }
}
