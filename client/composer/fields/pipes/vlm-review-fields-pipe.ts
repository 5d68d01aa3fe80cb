import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { LookupCacheService } from '../../../session/lookups/lookup-cache-service';
import { ReviewsFieldsService } from '../reviews-fields-service';
import { ChipMarkupService } from './chip-markup-service';

/** A message as markup with its requests for a review as chips that tell the campaigns' names. */
@Pipe({ name: 'vlmReviewFields' })
export class VlmReviewFieldsPipe implements PipeTransform {
  private readonly chipMarkupService = inject(ChipMarkupService);
  private readonly lookupCacheService = inject(LookupCacheService);

  async transform<T extends string | null | undefined>(
    text: T,
    locationId: LocationId,
    sanitize = true,
  ): Promise<T | string> {
    if (!text) return text;
    // Without the names the text can still be read.
    const campaigns = await this.lookupCacheService.getReviewsCampaignLookups(locationId).catch(() => []);
    const fields = campaigns.map((campaign) => {
      const token = ReviewsFieldsService.wrapReviewsCampaignValue(campaign);
      return this.chipMarkupService.drawField('review-field', token, campaign.name, 20);
    });
    const location = this.chipMarkupService.drawLocation('review-field');
    return this.chipMarkupService.replace(text, [...fields, location], sanitize);
  }
}
