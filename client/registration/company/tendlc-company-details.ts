/*
 * Turns the registered details of a company into label and value pairs and hands them to
 * TendlcRows for display. The rows are computed from the data input, so they follow when it
 * changes. Nothing is edited here.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import type { TendlcRow } from '../tendlc-rows';
import { TendlcRows } from '../tendlc-rows';
import type { TenDlcCompanyDetails } from '../../business/registration/tendlc-records';
import { politicalVerticalId, publicCompanyId } from '../../business/registration/tendlc-tables';

/** What a company has been registered with. */
@Component({
  selector: 'vlm-tendlc-company-details',
  imports: [TendlcRows],
  template: `<vlm-tendlc-rows [rows]="rows()" />`,
})
export class TendlcCompanyDetails {
  readonly data = input.required<TenDlcCompanyDetails>();
  /**
   * The pipe is used from code and not in a template, so it is injected and needs a provider.
   */
  private readonly telPipe = inject(TelPipe);

  protected readonly rows = computed<TendlcRow[]>(() => {
    const data = this.data();
    // Shown for a public company and left out for others, so that those do not get two rows with
    // dashes.
    const stock: TendlcRow[] = [
      ['Stock Symbol:', data.stockSymbol],
      ['Stock Exchange:', data.stockExchange?.name],
    ];
    // Goes with the political vertical in the same way.
    const token: TendlcRow[] = [['Campaign Verification Token:', data.campaignVerificationToken]];
    // The order here is the order on screen. Missing values may stay undefined, which TendlcRows
    // shows as a dash. Labels must differ from one another, because the rows are tracked by them.
    return [
      ['Entity Type:', data.entityType?.name],
      ['Legal Company Name:', data.legalName],
      ['DBA Name:', data.name],
      ['EIN:', data.ein],
      ['EIN Issuing Country:', data.einCountry?.name],
      ['Brand Phone Number:', this.telPipe.transform(data.brandPhoneNumber)],
      ['Street address:', data.streetAddress],
      ['City:', data.city],
      ['State/Province:', data.state],
      ['Postal Code:', data.postalCode],
      ['Country:', data.country?.name],
      ['Email:', data.email],
      ...(data.entityType?.id === publicCompanyId ? stock : []),
      ['Vertical:', data.tenDlcVertical?.name],
      ...(data.tenDlcVertical?.id === politicalVerticalId ? token : []),
      ['Website URL:', data.website],
      ['Privacy Policy URL:', data.privacyPolicyUrl],
      ['Terms & Conditions URL:', data.termsAndConditionsUrl],
      ['Alternate business identifier type (optional):', data.businessType?.name],
      ['Alternate business identifier (optional):', data.alternateBusinessId],
    ];
  });
}
