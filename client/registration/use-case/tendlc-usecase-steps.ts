/*
 * Leads the user through the four steps of a use case and writes the answers into the two-way
 * `details` model. Inside this class the model is written only by `change`, which merges a partial
 * record and hands the result to the script service; `choose` does the same and then emits
 * `onEntered`. The host drives the steps with `next` and `back`. `isSubmitted` is shared between
 * them and `isBlocked`, so that gaps in a step normally count only once the user has tried to
 * leave it.
 */
import type { ElementRef, OnInit } from '@angular/core';
import {
  afterNextRender,
  Component,
  computed,
  inject,
  Injector,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { ATTACHMENTS_RESTRICTIONS } from '../../business/media/file-check';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmMdAreaInput } from '../../kit/inputs/text/vlm-md-area-input';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmUri } from '../../kit/inputs/validators/edit-validators';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { VlmImageLoaderComponent } from '../../kit/media/vlm-image-loader';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { attempt } from '../../kit/requests/attempt';
import { OptInDocumentApiService } from '../../business/registration/opt-in-document-api-service';
import type { TenDlcUseCaseDetails } from '../../business/registration/tendlc-records';
import {
  byName,
  isDocumentMethod,
  OptInMethod,
  optInMethods,
  TenDlcOptInFormKind,
  tenDLCVerticals,
  useCaseDefinitions,
} from '../../business/registration/tendlc-tables';
import { TendlcPopupForm } from './popups/tendlc-popup-form';
import { TendlcPopupKeyword } from './popups/tendlc-popup-keyword';
import { TendlcPopupWebsite } from './popups/tendlc-popup-website';
import { TendlcAttachmentsRestrictionService } from './tendlc-attachments-restriction-service';
import { TendlcUsecaseScriptService } from './tendlc-usecase-script-service';

/**
 * Has to agree with the number of `headers` and with the last branch of `isStepDone`.
 */
const lastStep = 4;

/** What the carriers want to know of a use case, in four steps. The buttons that go through them are its host's. */
@Component({
  selector: 'vlm-tendlc-usecase-steps',
  imports: [
    FormsModule,
    TendlcPopupForm,
    TendlcPopupKeyword,
    TendlcPopupWebsite,
    VlmCheckbox,
    VlmContentSpinner,
    VlmImageLoaderComponent,
    VlmMdAreaInput,
    VlmMdInput,
    VlmPopper,
    VlmRadioButton,
    VlmUri,
  ],
  templateUrl: './tendlc-usecase-steps.html',
  styleUrl: './tendlc-usecase-steps.scss',
  providers: [{ provide: ATTACHMENTS_RESTRICTIONS, useClass: TendlcAttachmentsRestrictionService }],
})
export class TendlcUsecaseSteps implements OnInit {
  readonly details = model.required<TenDlcUseCaseDetails>();
  /** What the first step is called. */
  readonly useCaseHeader = input('Select your Use Case:');
  /** A choice was taken, or a text is finished. */
  readonly onEntered = output();
  /** The last step is done. */
  readonly onSubmit = output();

  private readonly api = inject(OptInDocumentApiService);
  private readonly scripts = inject(TendlcUsecaseScriptService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly injector = inject(Injector);
  /**
   * Readable only once the view exists. `isStepDone` asks for it in steps 3 and 4 alone, and
   * `ngOnInit` does not touch it.
   */
  private readonly form = viewChild.required(NgForm);
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');
  /**
   * Not required, since the loader may not be rendered; its reader has to allow for undefined.
   */
  private readonly loader = viewChild(VlmImageLoaderComponent);

  protected readonly uploading = attempt();
  protected readonly useCases = useCaseDefinitions;
  protected readonly tenDLCVerticals = byName(tenDLCVerticals);
  protected readonly optIns = optInMethods;
  protected readonly optInMethod = OptInMethod;
  /**
   * Undefined for an id that is not in the table, which leaves step 1 undone.
   */
  protected readonly useCase = computed(() => useCaseDefinitions.find(({ id }) => id === this.details().useCaseId));

  readonly step = signal(1);
  readonly isLast = computed(() => this.step() === lastStep);
  /**
   * Set by `next`, cleared by every change of step and by a new opt-in method.
   */
  protected readonly isSubmitted = signal(false);

  protected readonly headers = computed(() => [
    this.useCaseHeader(),
    'Select Vertical:',
    'Use Case Details:',
    'Opt-In Method:',
  ]);
  /**
   * `as const` keeps each `field` a literal type; a plain string would not fit the key that
   * `enter` takes.
   */
  protected readonly texts = [
    { field: 'description', label: 'Use case description' },
    { field: 'sampleMessage1', label: 'Sample message' },
    { field: 'sampleMessage2', label: 'Sample message 2' },
    { field: 'sampleMessage3', label: 'Sample message 3' },
    { field: 'sampleMessage4', label: 'Sample message 4 (optional)' },
  ] as const;

  /** Begins with the first step that is not done yet. */
  ngOnInit(): void {
    const { useCaseId, tenDlcVertical, description, sampleMessage1, sampleMessage2, sampleMessage3 } = this.details();
    const isUseCaseDone = useCaseId && this.scripts.isUseCasesValid(this.details(), useCaseDefinitions);
    // An invalid use case gives 1 even if a vertical is there; a valid one gives 2 without a
    // vertical and 3 with it. Step 4 is never the first, however complete the record is.
    this.step.set(!isUseCaseDone ? 1 : tenDlcVertical ? 3 : 2);
    // With these texts filled in, the step counts as already tried, so another gap, such as the
    // lending answer in step 3, blocks at once. The optional fourth sample is not asked for.
    this.isSubmitted.set(Boolean(description && sampleMessage1 && sampleMessage2 && sampleMessage3));
  }

  /** Whether what is missing has to be mended, or waited for, before it goes on. */
  isBlocked(): boolean {
    // In the last step gaps do not block here, only a running upload does; `next` still refuses to
    // submit an incomplete step.
    return this.uploading.busy() || (!this.isLast() && this.isSubmitted() && !this.isStepDone());
  }

  next(): void {
    // Set before the check, so that a refused attempt leaves the step marked as tried.
    this.isSubmitted.set(true);
    if (!this.isStepDone() || this.uploading.busy()) return;
    if (this.isLast()) this.onSubmit.emit();
    else {
      this.onEntered.emit();
      this.goTo(this.step() + 1);
    }
  }

  /**
   * Asks for no complete step and keeps what was entered. Expects to be called from step 2 or
   * later.
   */
  back(): void {
    this.goTo(this.step() - 1);
  }

  protected readonly yesOrNo = (answer?: boolean) => (answer ? 'Yes' : 'No');

  protected isStepDone(): boolean {
    const details = this.details();
    switch (this.step()) {
      case 1:
        return Boolean(this.useCase()) && this.scripts.isUseCasesValid(details, useCaseDefinitions);
      case 2:
        return Boolean(details.tenDlcVertical);
      case 3:
        // Compared with undefined because `false` is a valid answer too.
        return !this.form().invalid && details.loanOrDirectLending !== undefined;
      default:
        return Boolean(details.optInMethodId) && !this.form().invalid && !this.isDocumentMissing();
    }
  }

  /**
   * The address is only set once an upload has succeeded, so a file that is picked but not yet
   * stored still counts as missing.
   */
  protected isDocumentMissing(): boolean {
    const { optInMethodId, optInFormURL } = this.details();
    return isDocumentMethod(optInMethodId) && !optInFormURL;
  }

  protected enter(field: keyof TenDlcUseCaseDetails, value: string): void {
    this.change({ [field]: value });
  }

  protected change(part: Partial<TenDlcUseCaseDetails>): void {
    // The new part is spread last and wins, and the script service gets the merged record rather
    // than the old one.
    this.details.update((details) => this.scripts.withScript({ ...details, ...part }));
  }

  /** Takes a choice, which is a finished entry. */
  protected choose(part: Partial<TenDlcUseCaseDetails>): void {
    this.change(part);
    this.onEntered.emit();
  }

  protected onUseCaseChange(useCaseId: number): void {
    // Ticks made under the previous use case are dropped; the entries are copied, not altered in
    // place.
    this.choose({ useCaseId, subUseCases: this.details().subUseCases.map((each) => ({ ...each, checked: false })) });
  }

  protected checkSubUseCase(id: number, checked: boolean): void {
    this.choose({
      subUseCases: this.details().subUseCases.map((each) => (each.id === id ? { ...each, checked } : each)),
    });
  }

  protected changeVertical(id: number): void {
    this.choose({ tenDlcVertical: tenDLCVerticals.find((vertical) => vertical.id === id) });
  }

  protected changeOptInMethod(optInMethodId: number): void {
    const details = this.details();
    // Without this, choosing the same method again would clear the data already entered for it.
    if (details.optInMethodId === optInMethodId) return;
    const optInDescription = optInMethods.find(({ id }) => id === optInMethodId)?.name;
    this.isSubmitted.set(false);
    // The cleared record comes first, so that the new id and description override whatever it
    // holds.
    this.choose({ ...this.scripts.clearOptInMethodSpecificData(details), optInMethodId, optInDescription });
  }

  protected async attachmentChanges({ added, deleted }: AttachmentChanges): Promise<void> {
    const isRemoved = deleted.length > 0;
    // Remembered before the change below, to be put back if the upload fails.
    const { optInDocs = [] } = this.details();
    // Without a removal exactly one new file is taken; two at once are ignored.
    if (!isRemoved && added.length !== 1) return;
    const loader = this.loader();
    if (loader) {
      loader.addedAttachments = [];
      loader.deletedAttachments = [];
    }
    // A removal takes precedence over a file added in the same event. It empties the address too,
    // so that the document counts as missing again.
    if (isRemoved) {
      this.choose({ optInDocs: [], optInFormURL: '' });
    } else {
      const [{ blob, ...document }] = added;
      // Shows the document during the upload, without its blob. This is `change` and not `choose`,
      // because the entry is not finished until the file is stored.
      this.change({ optInDocs: [document] });
      const address = await this.upload(blob);
      // A failed upload restores the earlier documents and leaves `optInFormURL` as it was.
      this.choose(
        address ? { optInFormURL: address, optInDocs: [{ ...document, url: address }] } : { optInDocs: [...optInDocs] },
      );
    }
  }

  /** To be called within the click, since it opens a window. */
  protected redirectToOptInKeywordForm(): void {
    const failure = 'There was a problem opening the form.';
    void this.api
      .downloadTenDlcOptInForm(TenDlcOptInFormKind.Keyword)
      .catch((error: unknown) => this.vlmNotificationService.showFailure(failure, error));
  }

  private goTo(step: number): void {
    this.isSubmitted.set(false);
    this.step.set(step);
    // The buttons stand below a step that may be longer than the screen.
    const show = () => this.heading().nativeElement.scrollIntoView?.({ block: 'nearest' });
    // Waits until the new step is rendered before scrolling. The injector is passed because this
    // runs outside an injection context, where `afterNextRender` would otherwise throw.
    afterNextRender(show, { injector: this.injector });
  }

  private async upload(blob: File): Promise<string | undefined> {
    let address: string | undefined;
    // The result of `run` serves only as a flag, so the address leaves the callback through the
    // outer variable and stays undefined if the upload does not complete.
    const isStored = await this.uploading.run('Error update logo', async () => {
      address = await this.api.uploadTenDlcDoc({ blob, filename: blob.name });
    });
    if (isStored) this.vlmNotificationService.showSuccess('Document has been updated succesfully');
    return address;
  }
}
