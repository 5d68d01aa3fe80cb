import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { findLinks } from '../../../../core/text/link-finder';
import { escapeMarkup } from '../../../../kit/dialogs/escape-markup';
import { ChipMarkupService } from './chip-markup-service';

/**
 * A message as markup with its web addresses as chips. In a chain it comes first, with `sanitize` false:
 * `text | vlmLinksFields: false | vlmMergeFields: id : false | async | vlmReviewFields: id | async`.
 */
@Pipe({ name: 'vlmLinksFields' })
export class VlmLinksFieldsPipe implements PipeTransform {
  private readonly chipMarkupService = inject(ChipMarkupService);

  transform<T extends string | null | undefined>(text: T, sanitize = true): T | string {
    if (!text) return text;
    // One address may begin with another one, and an e-mail address ends with one.
    const links = findLinks(text).sort((a, b) => b.raw.length - a.raw.length);
    const fields = links.map(({ raw, schema }) =>
      schema === 'mailto:'
        ? ([raw, escapeMarkup(raw)] as const)
        : this.chipMarkupService.drawField('link-field', raw, raw),
    );
    return this.chipMarkupService.replace(text, fields, sanitize);
  }
}
