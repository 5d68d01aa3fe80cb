import { inject, Service } from '@angular/core';
import type { MergeTag } from '../../../kit/inputs/tagify/merge-tag';
import { VlmTagifyService } from '../../../kit/inputs/tagify/vlm-tagify-service';

/** Shared links, as chips of a message. Whoever receives it reads the address. */
@Service({ autoProvided: false })
export class LinksFieldsService {
  private readonly tagify = inject(VlmTagifyService, { optional: true });
  private readonly tags: MergeTag[] = [];

  /** Puts a link into the message, at the caret. */
  addLinkField(url: string): void {
    const payload = { data: url, id: url, alert: false, type: 'linksField' } as const;
    const tag: MergeTag = { text: url, value: url, payload };
    this.tags.push(tag);
    this.tagify?.initializeOrUpdate({ tags: this.tags }, 'linksField');
    this.tagify?.insertTag(tag);
  }
}
