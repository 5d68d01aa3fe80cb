/*
 * Searches for free numbers by country and area code and offers them in portions of nine. A search
 * fills the pool, and each portion is moved from the front of the pool into numbers, so a number
 * is not offered twice from one search. The chosen number is put into the workflow's state, where
 * the confirming step reads it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import { VlmMdNumberInput } from '../../../kit/inputs/text/vlm-md-number-input';
import { VlmExternal } from '../../../kit/inputs/validators/vlm-external';
import { attempt } from '../../../kit/requests/attempt';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import { SmsHostingService } from '../sms-hosting-service';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

/** So many are offered at a time. */
const offered = 9;

/**
 * Three digits without a leading zero: 100 and 999 pass, while 99, 1000 and null do not.
 */
const isAreaCode = (code: number | null) => code !== null && code >= 100 && code <= 999;

@Component({
  selector: 'vlm-onboarding-step3-number',
  imports: [FormsModule, TelPipe, VlmButton2, VlmExternal, VlmMdNumberInput, VlmRadioButton],
  templateUrl: './onboarding-step3-number.html',
  styleUrl: './step.scss',
})
export class OnboardingStep3Number {
  private readonly workflow = inject(OnboardingWorkflowService);
  private readonly api = inject(SmsHostingApiService);
  protected readonly smsHostingService = inject(SmsHostingService);

  protected readonly mail = AppConfig.velmoraMail;
  protected readonly phone = AppConfig.velmoraPhone;
  protected readonly country = signal(this.smsHostingService.countryOf(this.workflow.state().countryCode));
  protected readonly areaCode = signal(this.workflow.state().areaCode ?? null);
  protected readonly searching = attempt();
  protected readonly canSearch = computed(() => isAreaCode(this.areaCode()));

  /** None before the first search. */
  protected readonly numbers = signal<readonly string[] | undefined>(undefined);
  /**
   * What the last search found and has not been offered yet. It need not be a signal, as long as
   * the template does not depend on it.
   */
  private pool: string[] = [];

  /**
   * In the manner of Angular's validators, null means that there is no error.
   */
  protected readonly checkAreaCode = (code: number | null) => (isAreaCode(code) ? null : { areaCode: true });

  protected async search(): Promise<void> {
    const [areaCode, countryCode] = [this.areaCode(), this.country().code];
    // isAreaCode returns a plain boolean, so the test for null is what narrows the type to a
    // number for the calls below.
    if (areaCode === null || !isAreaCode(areaCode)) return;
    const found = await this.searching.run('There was a problem retrieving available phone numbers.', async () => {
      // Stored before the request, so that the country and area code are there for the initial
      // values above even if the search fails.
      await this.workflow.update({ countryCode, areaCode });
      return this.api.getOnbAvailableNumbers(areaCode, countryCode);
    });
    // The copy keeps splice from changing the answer's own array. After a failed search numbers
    // becomes an empty list, which differs from undefined, the state before any search.
    this.pool = found ? [...(found.phoneNumbers ?? [])] : [];
    this.numbers.set(this.pool.splice(0, offered));
  }

  protected async showMore(): Promise<void> {
    // With 20 numbers found, the portions are 9, 9 and 2; the next call finds the pool empty and
    // searches again.
    if (this.pool.length) this.numbers.set(this.pool.splice(0, offered));
    else await this.search();
  }

  protected async choose(phone: string): Promise<void> {
    // Awaited, because the next step takes the number from the workflow's state.
    await this.workflow.update({ phone });
    this.workflow.workflowEvent({ step: 'step4-confirm' });
  }
}
