import type { OutputEmitterRef } from '@angular/core';
import { booleanAttribute, Component, computed, DestroyRef, effect, inject, input, output } from '@angular/core';
import type { TenDlcUseCaseDetails } from '../../../business/registration/tendlc-records';
import { OptInMethod } from '../../../business/registration/tendlc-tables';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { attempt } from '../../../kit/requests/attempt';
import { editedRecord } from '../../../kit/requests/edited-record';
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
  private readonly destroyRef = inject(DestroyRef);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly loading = loadedRecord({
    owner: () => this.permissionsService.accountId,
    load: () => this.load(),
    failure: 'There was error loading Account 10DLC use case',
  });
  private readonly edited = editedRecord(this.loading.value, (...states) => this.scripts.withChanges(...states));
  protected readonly data = this.edited.value;
  private readonly drafts = new DraftSaver(
    (doComplete) =>
      this.edited.save(
        () => this.loadAgain(),
        (details) => this.api.saveTendlcUseCase(details, doComplete),
      ),
    () => this.tell(this.onFailure),
  );
  protected readonly submitting = attempt();
  /** What is lost if somebody else submits the rest. */
  readonly hasUnsent = computed(() => !this.readonly() && !this.submitting.busy() && this.edited.hasChanges());

  constructor() {
    // What agents read out names the use case and the privacy policy as they are now.
    effect(() => {
      if (!this.readonly() && this.loading.value()?.optInMethodId === OptInMethod.verbal) this.drafts.save();
    });
  }

  protected save(): void {
    if (!this.readonly() && this.edited.hasChanges()) this.drafts.save();
  }

  protected async submit(): Promise<void> {
    const isSent = await this.submitting.run('There was error submit Account 10DLC company', () =>
      this.drafts.submit(),
    );
    this.tell(isSent ? this.onSubmit : this.onFailure);
  }

  /** The page may have heard of it already, and shows something else. */
  private tell(output: OutputEmitterRef<void>): void {
    if (!this.destroyRef.destroyed) output.emit();
  }

  private async load(): Promise<TenDlcUseCaseDetails> {
    const details = await this.api.getTendlcUseCaseDetails();
    const privacyPolicyUrl = details.privacyPolicyUrl || (await this.api.getTendlcCompany()).privacyPolicyUrl;
    return this.scripts.withScript({ ...details, ...(privacyPolicyUrl ? { privacyPolicyUrl } : {}) });
  }

  /** None once staff have deleted it. */
  private async loadAgain(): Promise<TenDlcUseCaseDetails | undefined> {
    const latest = await this.load();
    return this.data()?.id && !latest.id ? undefined : latest;
  }
}
