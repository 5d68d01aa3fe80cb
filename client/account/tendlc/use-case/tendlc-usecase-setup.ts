import { booleanAttribute, Component, inject, input, linkedSignal, output } from '@angular/core';
import type { TenDlcUseCaseDetails } from '../../../business/registration/tendlc-records';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { attempt } from '../../../kit/requests/attempt';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { TendlcUsecaseDetails, TendlcUsecaseScriptService, TendlcUsecaseSteps } from '../../../registration';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AccountTendlcApiService } from '../api/account-tendlc-api-service';
import { DraftSaver } from '../draft-saver';

/** Tells the carriers, in four steps, what the business texts for. What is entered is kept as a draft. */
@Component({
  selector: 'vlm-account2-tendlc-usecase-setup',
  imports: [TendlcUsecaseDetails, TendlcUsecaseSteps, VlmButton2, VlmContentSpinner, VlmLoadFailed],
  templateUrl: './tendlc-usecase-setup.html',
  styleUrl: './tendlc-usecase-setup.scss',
})
export class TendlcUsecaseSetup {
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly onSubmit = output();
  /** The use case may have arrived all the same, when only the answer was lost. */
  readonly onFailure = output();

  private readonly api = inject(AccountTendlcApiService);
  private readonly scripts = inject(TendlcUsecaseScriptService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly drafts = new DraftSaver<TenDlcUseCaseDetails>((details, doComplete) =>
    this.api.saveTendlcUseCase(details, doComplete),
  );

  protected readonly loading = loadedRecord({
    owner: () => this.permissionsService.accountId,
    load: () => this.load(),
    failure: 'There was error loading Account 10DLC use case',
  });
  protected readonly data = linkedSignal(() => this.loading.value());
  protected readonly submitting = attempt();

  protected save(): void {
    const data = this.data();
    if (data && !this.readonly()) this.drafts.save(data);
  }

  protected async submit(): Promise<void> {
    const data = this.data();
    if (!data) return;
    const isSent = await this.submitting.run('There was error submit Account 10DLC company', () =>
      this.drafts.submit(data),
    );
    (isSent ? this.onSubmit : this.onFailure).emit();
  }

  private async load(): Promise<TenDlcUseCaseDetails> {
    const details = await this.api.getTendlcUseCaseDetails();
    const privacyPolicyUrl = details.privacyPolicyUrl || (await this.api.getTendlcCompany()).privacyPolicyUrl;
    const loaded = this.scripts.withScript({ ...details, ...(privacyPolicyUrl ? { privacyPolicyUrl } : {}) });
    if (!this.readonly() && loaded.voiceOptInScript !== details.voiceOptInScript) this.drafts.save(loaded);
    return loaded;
  }
}
