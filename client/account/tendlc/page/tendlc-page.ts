/*
 * Shows how far an account's company and use case have come in their 10DLC registration, and holds
 * the forms for both. One load feeds the page, and signals derived from it decide the stages, the
 * texts and which sections are open. Events from the server either change the stage of the loaded
 * company in place or, while nothing was submitted, cause a new load. A load also follows when the
 * hub listens again and when one of the forms has been submitted. Effects watch both stages and
 * tell users whose unsent input has been overtaken by somebody else's submission.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, linkedSignal, untracked, viewChild } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmFoldHeading } from '../../../kit/lists/collapse/vlm-fold-heading';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { VlmEmailUs, VlmTextUsDialog } from '../../../portal';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AccountHeader } from '../../area/account-header';
import { AccountTendlcApiService } from '../api/account-tendlc-api-service';
import { AccountTendlcMapService } from '../api/account-tendlc-map-service';
import { TendlcCompanySetup } from '../company/tendlc-company-setup';
import type { TenDlcCompany } from '../tendlc-state';
import { isApproved, TenDlcStage } from '../tendlc-state';
import { TendlcUsecaseSetup } from '../use-case/tendlc-usecase-setup';

/** Where the account stands with the carriers, and what they still have to be told. */
@Component({
  selector: 'vlm-account2-tendlc',
  imports: [
    AccountHeader,
    NgTemplateOutlet,
    TendlcCompanySetup,
    TendlcUsecaseSetup,
    VlmButton2,
    VlmContentSpinner,
    VlmEmailUs,
    VlmFoldHeading,
    VlmLoadFailed,
    VlmTextUsDialog,
  ],
  templateUrl: './tendlc-page.html',
  styleUrl: './tendlc-page.scss',
})
export class TendlcPage {
  private readonly api = inject(AccountTendlcApiService);
  private readonly mapService = inject(AccountTendlcMapService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly subscriptions = unsubscribeAll();
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly companySetup = viewChild(TendlcCompanySetup);
  private readonly useCaseSetup = viewChild(TendlcUsecaseSetup);

  protected readonly status = TenDlcStage;
  protected readonly helpLink = `${AppConfig.zentoriaLink}/10dlc`;
  protected readonly loading = loadedRecord({
    owner: () => this.permissionsService.accountId,
    load: () => this.api.getTenDlcState(),
    failure: 'There was error loading Account 10DLC state',
  });
  protected readonly state = this.loading.value;
  /** As it was loaded, until the carriers have decided. */
  protected readonly company = linkedSignal<TenDlcCompany | undefined>(() => this.state()?.company);
  protected readonly companyCompleted = computed(() => isApproved(this.company()?.stage));
  protected readonly useCase = computed(() => this.state()?.useCases[0]);
  /**
   * Keeps the first entry of each refNo: A, A, B leaves the entries at 0 and 2. Entries without a
   * refNo count as equal too, so just the first of those stays.
   */
  protected readonly uniqUseCases = computed(() => {
    const useCases = this.state()?.useCases ?? [];
    return useCases.filter(({ refNo }, i) => useCases.findIndex((other) => other.refNo === refNo) === i);
  });
  /** Each load opens the section that its user has to go on with. */
  protected readonly isCompanyExpanded = linkedSignal<TenDlcCompany | undefined, boolean>({
    // This reads the loaded company and not the signal that events update, so a new stage from an
    // event leaves the section open or shut as it is.
    source: () => this.state()?.company,
    // A company that isn't approved opens the section. With an approved one, or none yet, the
    // section stays as it was, and it starts closed.
    computation: (company, previous) => (company ? !isApproved(company.stage) : false) || (previous?.value ?? false),
  });
  protected readonly isUseCaseExpanded = linkedSignal<TenDlcCompany | undefined, boolean>({
    source: () => this.state()?.company,
    // The reverse of the company's section: approval opens this one, since the use case comes
    // next. Any other stage keeps what was there.
    computation: (company, previous) => isApproved(company?.stage) || (previous?.value ?? false),
  });

  constructor() {
    const serverEventsService = inject(ServerEventsService);
    // Subscribing comes before joining the group below, so that no event of the group can arrive
    // unheard.
    this.subscriptions['company'] = serverEventsService.subscribeOnTendlcCompanyStatusChangedEvent(
      ({ companyId, companyVerificationStatusId }) => {
        // Only now the company has its name, and its id where nothing of it was stored before.
        if (this.company()?.stage === TenDlcStage.notSubmitted) {
          this.loading.reload();
          return;
        }
        const stage = companyVerificationStatusId as TenDlcStage;
        // An event for another company returns the same object, which a signal takes as no change.
        // Otherwise the stage goes into a copy first, because recalcHeader has to see the new
        // stage.
        this.company.update((company) =>
          company && company.id === companyId ? this.mapService.recalcHeader({ ...company, stage }) : company,
        );
      },
    );
    serverEventsService.joinGroup(`tcr_company_${this.permissionsService.accountId}`);
    // The stage is handed over as a function, so that the effect inside reads the signals itself
    // and runs again when they change. These calls belong in the constructor, since effect needs
    // an injection context.
    this.tellLoss(() => this.company()?.stage, this.companySetup);
    this.tellLoss(() => this.useCase()?.stage, this.useCaseSetup);
    // What the carriers decided while the hub was away is not told again.
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() => this.loading.reload());
  }

  protected onCompanySubmit(): void {
    this.isCompanyExpanded.set(false);
    this.loading.reload();
  }

  protected onUseCaseSubmit(): void {
    // The load that follows computes this signal anew, but a value that is already true survives
    // it whatever the company's stage is.
    this.isUseCaseExpanded.set(true);
    this.loading.reload();
    void this.permissionsService.reloadPermissions(true);
  }

  /** The form of what a colleague has submitted goes, with what its user has just typed. */
  private tellLoss(stage: () => TenDlcStage | undefined, form: () => { hasUnsent(): boolean } | undefined): void {
    // Only the stage is tracked. The form is asked untracked, or each change in it could run the
    // effect again after the stage has moved on. Angular runs a component's effects before it
    // updates that component's template, so a form that is about to go can still answer here.
    effect(() => {
      const isOpen = stage() === TenDlcStage.notSubmitted;
      if (isOpen || !untracked(() => form()?.hasUnsent())) return;
      this.vlmNotificationService.showInfo(
        'Somebody else has submitted these details. What you changed last is not among them.',
      );
    });
  }

  /** The looks of a section: what has to be done, what waits and what is done. */
  protected styleOf(stage?: TenDlcStage): string {
    // Two stages count as approved, 3 and 5, so they are asked for first. Rejected, not submitted
    // and unknown all look open; only the icon sets a rejected one apart.
    if (isApproved(stage)) return 'tendlc__done';
    return stage === TenDlcStage.inReview ? 'tendlc__waiting' : 'tendlc__open';
  }

  protected iconOf(stage?: TenDlcStage): string {
    if (isApproved(stage)) return 'fa-circle-check';
    if (stage === TenDlcStage.inReview) return 'fa-clock';
    return stage === TenDlcStage.rejected ? 'fa-circle-exclamation' : 'fa-circle-dot';
  }
}
