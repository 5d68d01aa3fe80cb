/*
 * Shows a registered use case as label and value pairs through TendlcRows. The details hold the
 * use case and the opt-in method as ids, which are looked up in the registration tables to get
 * readable names.
 */
import { Component, computed, input } from '@angular/core';
import type { TenDlcUseCaseDetails } from '../../business/registration/tendlc-records';
import type { TendlcRow } from '../tendlc-rows';
import { TendlcRows } from '../tendlc-rows';
import { optInMethods, useCaseDefinitions } from '../../business/registration/tendlc-tables';

/** What a use case has been registered with. */
@Component({
  selector: 'vlm-tendlc-usecase-details',
  imports: [TendlcRows],
  template: `<vlm-tendlc-rows [rows]="rows()" />`,
})
export class TendlcUsecaseDetails {
  readonly details = input.required<TenDlcUseCaseDetails>();

  protected readonly rows = computed<TendlcRow[]>(() => {
    const details = this.details();
    // An id that a table lacks gives undefined, and so a dash, as does a sample message that was
    // not filled in. The lending row never shows a dash, because a missing answer reads as 'No'.
    return [
      ['UseCase:', useCaseDefinitions.find(({ id }) => id === details.useCaseId)?.name],
      ['Vertical:', details.tenDlcVertical?.name],
      ['Use Case description:', details.description],
      ['Sample message:', details.sampleMessage1],
      ['Sample message 2:', details.sampleMessage2],
      ['Sample message 3:', details.sampleMessage3],
      ['Sample message 4:', details.sampleMessage4],
      ['Opt-In Description:', optInMethods.find(({ id }) => id === details.optInMethodId)?.name],
      ['Will this campaign ask for loan or direct lending info?:', details.loanOrDirectLending ? 'Yes' : 'No'],
    ];
  });
}
