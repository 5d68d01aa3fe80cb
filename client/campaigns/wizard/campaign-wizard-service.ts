import { Service } from '@angular/core';
import { Subject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';

/** What a wizard's screens ask of its frame. */
export type P2pCampaignAction =
  | 'action:compose'
  | 'action:upload-select'
  | 'action:message-sent'
  /** Asks whether the campaign shall be given up. */
  | 'action:cancel'
  | 'action:cancel-confirm';

export interface P2pCampaignWizardAction {
  action: P2pCampaignAction;
  payload?: unknown;
}

/** Leads one wizard for campaigns from screen to screen. */
@Service({ autoProvided: false })
export class P2pCampaignWizardService {
  private readonly p2pCampaignWizardState$ = new Subject<P2pCampaignWizardAction>();
  readonly subscribeWizardState = subscriberOf(this.p2pCampaignWizardState$);

  notifyWizardState(action: P2pCampaignAction, payload?: unknown): void {
    this.p2pCampaignWizardState$.next({ action, payload });
  }
}
