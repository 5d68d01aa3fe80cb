import { inject, Service } from '@angular/core';
import { findLinks } from '../../core/text/link-finder';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';

/** Shared links, as chips of a message. */
@Service({ autoProvided: false })
export class LinksFieldsService {
  private readonly tagify = inject(VlmTagifyService, { optional: true });
  private readonly tags: MergeTag[] = [];

  /** The web addresses in a text. */
  static getMessageUrls(text: string): string[] {
    return findLinks(text).flatMap(({ raw, schema }) => (schema === 'mailto:' ? [] : raw));
  }

  /** What stands for a link in the text: the address itself, since whoever receives it has to open it. */
  static wrapLink(url: string): string {
    return url;
  }

  /** Puts a link into the message, at the caret. */
  addLinkField(url: string): void {
    const payload = { data: url, id: url, alert: false, type: 'linksField' } as const;
    const tag: MergeTag = { text: url, value: LinksFieldsService.wrapLink(url), payload };
    this.tags.push(tag);
    this.tagify?.initializeOrUpdate({ tags: this.tags }, 'linksField');
    this.tagify?.insertTag(tag);
  }
}
