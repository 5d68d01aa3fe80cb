/*
 * Makes its host element start the creation of a campaign on click. The disabled input is read at
 * the moment of the click, and while it is set nothing happens.
 */
import { booleanAttribute, Directive, inject, input } from '@angular/core';
import { P2pCampaignService } from './campaign-service';

/** A click opens the wizard for a new campaign. */
@Directive({ selector: '[vlmCreateP2pCampaignDialog]', host: { '(click)': 'open()' } })
export class VlmCreateP2pCampaignDialog {
  readonly disabled = input(false, { transform: booleanAttribute });
  private readonly p2pCampaignService = inject(P2pCampaignService);

  protected open(): void {
    if (!this.disabled()) void this.p2pCampaignService.createCampaign();
  }
}
