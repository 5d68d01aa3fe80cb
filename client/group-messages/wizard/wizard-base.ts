import { computed, Directive, inject, resource, signal } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { composerProviders } from '../../composer/composer-providers';
import { MergeFieldsEditService } from '../../composer/fields/merge-fields-edit-service';
import type { GroupMessageWizardParameters } from '../../composer/group-messages/group-message-wizards';
import { leavingMany } from '../../composer/group-messages/send-to-many';
import { nextPaint } from '../../core/lifecycle/next-paint';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { GmMergeFieldsEditService } from './fields/gm-merge-fields-edit-service';
import { GroupMessageRequest } from './group-message-request';
import { GroupMessageStart } from './group-message-start';
import { GroupMessageWizardService } from './group-message-wizard-service';

/** Each wizard has its own, so that a second one knows nothing of the first. */
export const wizardProviders = [
  GroupMessageWizardService,
  composerProviders,
  { provide: MergeFieldsEditService, useClass: GmMergeFieldsEditService },
  LookupCacheService,
  GroupMessageStart,
];

/** What both wizards for group messages have in common: their message, the screen on show, and how they end. */
@Directive()
export abstract class WizardBase extends DialogBase<GroupMessageWizardParameters & { locationId: LocationId }, true> {
  protected readonly request: GroupMessageRequest;
  private readonly steps = inject(GroupMessageWizardService);
  protected readonly mode = this.steps.step;
  /** None while the single recipients are edited. */
  protected readonly groupToEdit = this.steps.payload;
  protected readonly isLoading = signal(true);

  private readonly lookupApiService = inject(LookupApiService);
  private readonly standardDialogService = inject(StandardDialogService);

  constructor(isMerge: boolean) {
    super();
    this.request = new GroupMessageRequest(this.data.locationId, isMerge);
    const subscriptions = unsubscribeAll();
    subscriptions['end'] = this.steps.subscribeWizardState(({ action }) => {
      if (action === 'action:cancel') void this.dialogLocalService?.closeDialog();
      if (action === 'action:close-sent') this.answer(true);
      // However its user leaves from here on.
      if (action === 'action:message-sent') this.setResult(true);
    });
    this.followDuplicates();
    void inject(GroupMessageStart)
      .load(this.request, this.data)
      .finally(() => this.isLoading.set(false));
  }

  override mayClose(): boolean | Promise<boolean> {
    if (this.mode() === 'message-sent') return true;
    if (this.steps.sending.busy()) return false;
    if (this.request.isInDoubt()) {
      // The lists on show load anew, where it may stand by now.
      this.setResult(true);
      return this.standardDialogService.showDestructiveDialog(leavingMany);
    }
    const question = this.request.isEditMode()
      ? {
          header: 'Discard Changes?',
          preText: 'Your changes will be dropped. The message stays scheduled as it was.',
          destructiveText: 'Discard Changes',
        }
      : {
          header: 'Cancel Group Message?',
          preText: 'This  will stop the message from being sent and delete it.',
          destructiveText: 'Cancel Message',
        };
    return this.standardDialogService.showDestructiveDialog(question);
  }

  /** Asks after each change of the recipients whether somebody would get the message twice. */
  private followDuplicates(): void {
    const { request } = this;
    // As a text, since the counts that groups get later are of no interest.
    const groups = computed(() => String(request.selectedGroups().map(({ id }) => id)));
    resource({
      params: () => ({ recipients: request.individualRecipients(), groups: groups() }),
      loader: async ({ abortSignal }) => {
        // Thousands of numbers take a while to be put into a request.
        await nextPaint();
        if (abortSignal.aborted) return;
        try {
          const model = request.getComposeCheckDuplicatesReqModel();
          const { containsDuplicates } = await this.lookupApiService.checkDuplicatesForContactGroupCompose(model);
          if (!abortSignal.aborted) request.duplicateContactsExist.set(!!containsDuplicates);
        } catch (error) {
          console.warn('There was an error checking for duplicate contacts', error);
        }
      },
    });
  }
}
