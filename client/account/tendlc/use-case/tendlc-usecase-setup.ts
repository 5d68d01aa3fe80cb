import {
  booleanAttribute,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { ATTACHMENTS_RESTRICTIONS } from '../../../business/media/file-check';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import { VlmMdAreaInput } from '../../../kit/inputs/text/vlm-md-area-input';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmUri } from '../../../kit/inputs/validators/edit-validators';
import type { AttachmentChanges } from '../../../kit/media/attachment-records';
import { VlmImageLoaderComponent } from '../../../kit/media/vlm-image-loader';
import { VlmPopper } from '../../../kit/popups/vlm-popper';
import { attempt } from '../../../kit/requests/attempt';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AccountTendlcApiService } from '../api/account-tendlc-api-service';
import { DraftSaver } from '../draft-saver';
import type { TenDlcUseCaseDetails } from '../tendlc-records';
import type { TendlcRow } from '../tendlc-rows';
import { TendlcRows } from '../tendlc-rows';
import {
  isDocumentMethod,
  OptInMethod,
  optInMethods,
  TenDlcOptInFormKind,
  tenDLCVerticals,
  useCaseDefinitions,
} from '../tendlc-tables';
import { TendlcPopupForm } from './popups/tendlc-popup-form';
import { TendlcPopupKeyword } from './popups/tendlc-popup-keyword';
import { TendlcPopupWebsite } from './popups/tendlc-popup-website';
import { TendlcAttachmentsRestrictionService } from './tendlc-attachments-restriction-service';
import { TendlcUsecaseScriptService } from './tendlc-usecase-script-service';

const yesOrNo = (answer?: boolean) => (answer ? 'Yes' : 'No');

/** Tells the carriers, in four steps, what the business texts for. What is entered is kept as a draft. */
@Component({
  selector: 'vlm-account2-tendlc-usecase-setup',
  imports: [
    FormsModule,
    TendlcPopupForm,
    TendlcPopupKeyword,
    TendlcPopupWebsite,
    TendlcRows,
    VlmButton2,
    VlmCheckbox,
    VlmContentSpinner,
    VlmErrorsSlot,
    VlmImageLoaderComponent,
    VlmLoadFailed,
    VlmMdAreaInput,
    VlmMdInput,
    VlmPopper,
    VlmRadioButton,
    VlmUri,
  ],
  templateUrl: './tendlc-usecase-setup.html',
  styleUrl: './tendlc-usecase-setup.scss',
  providers: [{ provide: ATTACHMENTS_RESTRICTIONS, useClass: TendlcAttachmentsRestrictionService }],
})
export class TendlcUsecaseSetup {
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly onSubmit = output();
  /** The use case may have arrived all the same, when only the answer was lost. */
  readonly onFailure = output();

  private readonly api = inject(AccountTendlcApiService);
  private readonly scripts = inject(TendlcUsecaseScriptService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly form = viewChild(NgForm);
  private readonly loader = viewChild(VlmImageLoaderComponent);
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
  protected readonly uploading = attempt();

  protected readonly useCases = useCaseDefinitions;
  protected readonly tenDLCVerticals = tenDLCVerticals;
  protected readonly optIns = optInMethods;
  protected readonly optInMethod = OptInMethod;
  protected readonly useCase = computed(() => useCaseDefinitions.find(({ id }) => id === this.data()?.useCaseId));
  protected readonly isUseCasesValid = computed(() => this.scripts.isUseCasesValid(this.data(), useCaseDefinitions));

  /** The first that is not done yet. */
  protected readonly step = linkedSignal(() => this.findStep(this.loading.value()));
  protected readonly isSubmitted = linkedSignal(() => {
    const details = this.loading.value();
    return Boolean(details?.description && details.sampleMessage1 && details.sampleMessage2 && details.sampleMessage3);
  });
  protected readonly isSubmittedFinal = signal(false);

  protected readonly rows = computed<TendlcRow[]>(() => {
    const data = this.data();
    return [
      ['UseCase:', this.useCase()?.name],
      ['Vertical:', data?.tenDlcVertical?.name],
      ['Use Case description:', data?.description],
      ['Sample message:', data?.sampleMessage1],
      ['Sample message 2:', data?.sampleMessage2],
      ['Sample message 3:', data?.sampleMessage3],
      ['Sample message 4:', data?.sampleMessage4],
      ['Opt-In Description:', optInMethods.find(({ id }) => id === data?.optInMethodId)?.name],
      ['Will this campaign ask for loan or direct lending info?:', yesOrNo(data?.loanOrDirectLending)],
    ];
  });
  protected readonly yesOrNo = yesOrNo;
  protected readonly headers = ['Select your Use Case:', 'Select Vertical:', 'Use Case Details:', 'Opt-In Method:'];
  protected readonly texts = [
    { field: 'description', label: 'Use case description' },
    { field: 'sampleMessage1', label: 'Sample message' },
    { field: 'sampleMessage2', label: 'Sample message 2' },
    { field: 'sampleMessage3', label: 'Sample message 3' },
    { field: 'sampleMessage4', label: 'Sample message 4 (optional)' },
  ] as const;

  protected enter(field: keyof TenDlcUseCaseDetails, value: string): void {
    this.change({ [field]: value });
  }

  protected change(part: Partial<TenDlcUseCaseDetails>): void {
    this.data.update((data) => data && this.withScript({ ...data, ...part }));
  }

  protected onUseCaseChange(useCaseId: number): void {
    const subUseCases = this.data()?.subUseCases.map((each) => ({ ...each, checked: false })) ?? [];
    this.change({ useCaseId, subUseCases });
    this.save();
  }

  protected checkSubUseCase(id: number, checked: boolean): void {
    const subUseCases = this.data()?.subUseCases.map((each) => (each.id === id ? { ...each, checked } : each)) ?? [];
    this.change({ subUseCases });
    this.save();
  }

  protected changeVertical(id: number): void {
    this.change({ tenDlcVertical: tenDLCVerticals.find((vertical) => vertical.id === id) });
    this.save();
  }

  protected changeOptInMethod(optInMethodId: number): void {
    const data = this.data();
    if (!data || data.optInMethodId === optInMethodId) return;
    const optInDescription = optInMethods.find(({ id }) => id === optInMethodId)?.name;
    this.change({ ...this.scripts.clearOptInMethodSpecificData(data), optInMethodId, optInDescription });
    this.isSubmittedFinal.set(false);
    this.save();
  }

  protected next(): void {
    this.isSubmitted.set(true);
    if (!this.isStepDone()) return;
    this.save();
    this.isSubmitted.set(false);
    this.step.update((step) => step + 1);
  }

  protected back(): void {
    this.isSubmitted.set(false);
    this.step.update((step) => step - 1);
  }

  protected isStepDone(): boolean {
    const data = this.data();
    if (this.step() === 1) return Boolean(this.useCase()) && this.isUseCasesValid();
    if (this.step() === 2) return Boolean(data?.tenDlcVertical);
    return !this.form()?.invalid && data?.loanOrDirectLending !== undefined;
  }

  protected save(): void {
    const data = this.data();
    if (data && !this.readonly()) this.drafts.save(data);
  }

  protected async attachmentChanges({ added, deleted }: AttachmentChanges): Promise<void> {
    const isRemoved = deleted.length > 0;
    const before = this.data();
    if (!before || (!isRemoved && added.length !== 1)) return;
    const loader = this.loader();
    if (loader) {
      loader.addedAttachments = [];
      loader.deletedAttachments = [];
    }
    if (isRemoved) {
      this.change({ optInDocs: [], optInFormURL: '' });
      this.save();
    } else {
      const [{ blob, ...document }] = added;
      this.change({ optInDocs: [document] });
      const address = await this.upload(blob);
      // Another way of opting in has no document, or one of its own.
      if (this.data()?.optInMethodId !== before.optInMethodId) return;
      if (address) this.change({ optInFormURL: address, optInDocs: [{ ...document, url: address }] });
      else this.change({ optInDocs: [...(before.optInDocs ?? [])] });
      this.save();
    }
  }

  /** To be called within the click, since it opens a window. */
  protected downloadKeywordForm(): void {
    const failure = 'There was a problem opening the form.';
    void this.api
      .downloadTenDlcOptInForm(TenDlcOptInFormKind.Keyword)
      .catch((error: unknown) => this.vlmNotificationService.showFailure(failure, error));
  }

  protected isDocumentMissing(): boolean {
    const data = this.data();
    return isDocumentMethod(data?.optInMethodId) && !data?.optInFormURL;
  }

  protected async submit(): Promise<void> {
    this.isSubmitted.set(true);
    this.isSubmittedFinal.set(true);
    const data = this.data();
    if (!data?.optInMethodId || this.form()?.invalid || this.isDocumentMissing() || this.uploading.busy()) return;
    const isSent = await this.submitting.run('There was error submit Account 10DLC company', () =>
      this.drafts.submit(data),
    );
    (isSent ? this.onSubmit : this.onFailure).emit();
  }

  private async load(): Promise<TenDlcUseCaseDetails> {
    const details = await this.api.getTendlcUseCaseDetails();
    const privacyPolicyUrl = details.privacyPolicyUrl || (await this.api.getTendlcCompany()).privacyPolicyUrl;
    const loaded = this.withScript({ ...details, ...(privacyPolicyUrl ? { privacyPolicyUrl } : {}) });
    if (!this.readonly() && loaded.voiceOptInScript !== details.voiceOptInScript) this.drafts.save(loaded);
    return loaded;
  }

  /** Agents read out what the details say now. */
  private withScript(details: TenDlcUseCaseDetails): TenDlcUseCaseDetails {
    if (details.optInMethodId !== OptInMethod.verbal) return details;
    const voiceOptInScript = this.scripts.getDefaultVerbalOptInScript(details, useCaseDefinitions);
    return { ...details, voiceOptInScript };
  }

  private findStep(details?: TenDlcUseCaseDetails): number {
    if (!details?.useCaseId || !this.scripts.isUseCasesValid(details, useCaseDefinitions)) return 1;
    return details.tenDlcVertical ? 3 : 2;
  }

  private async upload(blob: File): Promise<string | undefined> {
    let address: string | undefined;
    const isStored = await this.uploading.run('Error update logo', async () => {
      address = await this.api.uploadTenDlcDoc({ blob, filename: blob.name });
    });
    if (isStored) this.vlmNotificationService.showSuccess('Document has been updated succesfully');
    return address;
  }
}
