import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { findLinks } from '../../../core/text/link-finder';
import { escapeMarkup } from '../../../kit/dialogs/escape-markup';
import { LinksFieldsService } from '../links-fields-service';
import type { DrawnField } from './chip-markup-service';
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
    const urls = LinksFieldsService.getMessageUrls(text).map((url) =>
      this.chipMarkupService.drawField('link-field', LinksFieldsService.wrapLink(url), url),
    );
    // They stay as they are, although they end with what may be a web address elsewhere in the text.
    const emails = findLinks(text).flatMap(({ raw, schema }): DrawnField[] =>
      schema === 'mailto:' ? [[raw, escapeMarkup(raw)]] : [],
    );
    // One address may begin with another one.
    const fields = [...urls, ...emails].sort(([a], [b]) => b.length - a.length);
    return this.chipMarkupService.replace(text, fields, sanitize);
  }
}
