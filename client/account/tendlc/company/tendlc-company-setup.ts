/*
 * Lets a user fill in, confirm and submit the company's registration. The loaded record feeds an
 * edited one, and both drafts and the submission go through DraftSaver, which decides when the
 * edited record is sent. The result leaves the component through its two outputs, by way of tell.
 */
import type { OutputEmitterRef } from '@angular/core';
import { booleanAttribute, Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { attempt } from '../../../kit/requests/attempt';
import { editedRecord } from '../../../kit/requests/edited-record';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { TendlcCompanyDetails, TendlcCompanyFields } from '../../../registration';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AccountTendlcApiService } from '../api/account-tendlc-api-service';
import { DraftSaver } from '../draft-saver';

/** Registers the company with the carriers. What is entered is kept as a draft. */
@Component({
  selector: 'vlm-account2-tendlc-company-setup',
  imports: [
    FormsModule,
    TendlcCompanyDetails,
    TendlcCompanyFields,
    VlmButton2,
    VlmCheckbox,
    VlmContentSpinner,
    VlmLoadFailed,
  ],
  templateUrl: './tendlc-company-setup.html',
  styleUrl: './tendlc-company-setup.scss',
})
export class TendlcCompanySetup {
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly onSubmit = output();
  /** The company may have arrived all the same, when only the answer was lost. */
  readonly onFailure = output();

  private readonly api = inject(AccountTendlcApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly loading = loadedRecord({
    // The record belongs to an account, so the account's id is given as its owner.
    owner: () => this.permissionsService.accountId,
    load: () => this.api.getTendlcCompany(),
    failure: 'There was error loading Account 10DLC company',
  });
  private readonly edited = editedRecord(this.loading.value);
  protected readonly data = this.edited.value;
  /**
   * Drafts and the submission share this function and differ only in doComplete. The edited record
   * is given a fresh read along with the sending, so that it can be combined with what others have
   * stored since.
   */
  private readonly drafts = new DraftSaver(
    (doComplete) =>
      this.edited.save(
        () => this.api.getTendlcCompany(),
        (details) => this.api.saveTenDlcRegistration(details, doComplete),
      ),
    () => this.tell(this.onFailure),
  );
  protected readonly submitting = attempt();
  /** What is lost if somebody else submits the rest. */
  readonly hasUnsent = computed(() => !this.readonly() && !this.submitting.busy() && this.edited.hasChanges());

  protected readonly confirmations = [
    'The details above are those of our official registration documents.',
    'I may register this company with the carriers.',
    'We only text people who have agreed to hear from us.',
  ];
  /**
   * One entry for each statement, in the same order and all unconfirmed at first. A statement
   * added to the list gets its entry here by itself.
   */
  protected readonly confirmed = signal<readonly boolean[]>(this.confirmations.map(() => false));

  protected confirm(index: number, isConfirmed: boolean): void {
    // A new array is made so that the signal notifies. Confirming index 1 first gives [false,
    // true, false].
    this.confirmed.update((all) => all.map((each, i) => (i === index ? isConfirmed : each)));
  }

  protected save(): void {
    // Without changes no request is made, so merely passing through the fields stores nothing.
    if (!this.readonly() && this.edited.hasChanges()) this.drafts.save();
  }

  protected async submit(): Promise<void> {
    // Nothing is sent and neither output fires until the record is loaded and all statements are
    // confirmed.
    if (!this.data() || !this.confirmed().every(Boolean)) return;
    // The submission goes through the saver rather than straight to the API, so that a draft under
    // way is finished first and cannot arrive after it.
    const isSent = await this.submitting.run('There was error submit Account 10DLC company', () =>
      this.drafts.submit(),
    );
    this.tell(isSent ? this.onSubmit : this.onFailure);
  }

  /** The page may have heard of it already, and shows something else. */
  private tell(output: OutputEmitterRef<void>): void {
    // An answer can come after the component is gone, and Angular throws when a destroyed output
    // emits.
    if (!this.destroyRef.destroyed) output.emit();
  }
}
