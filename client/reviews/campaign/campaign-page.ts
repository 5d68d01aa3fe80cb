/*
 * Puts the campaign view under the reviews header and ties it to the router. The id comes from the
 * route, and cancelling or creating turns into navigation, after which the id follows the route's
 * parameters.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmReviewsHeader } from '../header/reviews-header';
import { VlmReviewsCampaign } from './campaign';

/** The campaign that the address names, or the form for a new one. */
@Component({
  selector: 'vlm-reviews-campaign-page',
  imports: [VlmReviewsCampaign, VlmReviewsHeader],
  template: `
    <vlm-reviews-header selected="reviews-campaigns" />
    <vlm-reviews-campaign
      class="vlm-page"
      [id]="id()"
      (onCancel)="navigationService.navigateToReviewsCampaigns()"
      (onCreationCampaign)="navigationService.navigateToReviewsCampaign($event)"
    />
  `,
})
export class ReviewsCampaignPageComponent {
  protected readonly navigationService = inject(NavigationService);
  /**
   * A missing, non-numeric or zero id becomes undefined, which asks for a new campaign.
   * requireSync holds because paramMap emits as soon as it is subscribed to.
   */
  protected readonly id = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('id')) || undefined)),
    { requireSync: true },
  );
}
