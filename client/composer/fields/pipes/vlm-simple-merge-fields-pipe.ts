import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { ChipMarkupService } from './chip-markup-service';

/** A message as markup with the columns of uploaded data as chips. The pattern tells how a column stands in the text. */
@Pipe({ name: 'vlmSimpleMergeFields' })
export class VlmSimpleMergeFieldsPipe implements PipeTransform {
  private readonly chipMarkupService = inject(ChipMarkupService);

  async transform<T extends string | null | undefined>(
    text: T,
    fields: readonly { fieldName: string; caption?: string }[] | null | undefined,
    sanitize = false,
    pattern = '[%FIELD%]',
  ): Promise<T | string> {
    if (!text || !fields) return text;
    const chips = fields.map(({ fieldName, caption = fieldName }) => {
      const token = pattern.replaceAll('%FIELD%', () => fieldName);
      return this.chipMarkupService.drawField('simple-merge-field', token, caption, 20);
    });
    return this.chipMarkupService.replace(text, chips, sanitize);
  }
}
