/*
 * Pairs the tokens of contact fields, user fields and the location request with chips, and hands
 * them to the chip service, which escapes the text and replaces them in one pass. Contact fields
 * are the static ones and those looked up for the location; the others need no lookup.
 */
import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { LookupCacheService } from '../../../session/lookups/lookup-cache-service';
import { MergeFieldsService } from '../merge-fields-service';
import { UserMergeFieldsService } from '../user-merge-fields-service';
import { ChipMarkupService } from './chip-markup-service';

/** A message as markup with the fields of the contact and of the user as chips that tell their names. */
@Pipe({ name: 'vlmMergeFields' })
export class VlmMergeFieldsPipe implements PipeTransform {
  private readonly chipMarkupService = inject(ChipMarkupService);
  private readonly lookupCacheService = inject(LookupCacheService);

  async transform<T extends string | null | undefined>(
    text: T,
    locationId: LocationId,
    sanitize = true,
  ): Promise<T | string> {
    // Null, undefined and an empty text come back as they are, without a lookup.
    if (!text) return text;
    // Without the names the text can still be read.
    const customFields = await this.lookupCacheService.getCustomFields(locationId).catch(() => []);
    // Names are cut after 30 characters: one of 31 shows its first 30 and three dots.
    const draw = (token: string, name: string) => this.chipMarkupService.drawField('merge-field', token, name, 30);
    const fields = [
      ...[...MergeFieldsService.createStaticMergeFields(), ...customFields].map((field) =>
        draw(MergeFieldsService.wrapCustomFieldValue(field), field.fieldName),
      ),
      ...UserMergeFieldsService.createStaticUserFields().map((field) =>
        draw(UserMergeFieldsService.wrapCustomFieldValue(field), field.fieldName),
      ),
      this.chipMarkupService.drawLocation('merge-field'),
    ];
    return this.chipMarkupService.replace(text, fields, sanitize);
  }
}
