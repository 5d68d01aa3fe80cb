import type { OnInit } from '@angular/core';
import { Component, computed, inject, input, output, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmDialog3Body } from '../../kit/dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../../kit/dialogs/frame/vlm-dialog3-footer';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ContactEditRequest } from '../contact-edit-request';
import { ContactService } from '../contact-service';

/** The form of one contact, in a dialog or in a side panel. */
@Component({
  selector: 'vlm-contact-edit',
  imports: [
    FormsModule,
    TelPipe,
    VlmContentSpinner,
    VlmDialog3Body,
    VlmDialog3Footer,
    VlmLoadFailed,
    VlmMdInput,
    VlmSwitcher3,
  ],
  templateUrl: './vlm-contact-edit.html',
  styleUrl: './vlm-contact-edit.scss',
  host: { '[class.vlm-contact-edit__slide]': 'data().slideMode' },
})
export class VlmContactEdit implements OnInit {
  private readonly contactApiService = inject(ContactApiService);
  private readonly contactService = inject(ContactService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly composeMessageService = inject(ComposeMessageService, { optional: true });
  private readonly subscriptions = unsubscribeAll();

  readonly data = input.required<ContactEditRequest>();
  readonly onSave = output<ContactDetail>();
  /** The user is done without saving. */
  readonly onCancel = output<null>();

  protected readonly loaded = resource({
    params: () => ({ locationId: this.data().locationId, contactId: this.data().contactId }),
    loader: ({ params, abortSignal }) => this.load(params, abortSignal),
  });
  /** None until it has been loaded. */
  protected readonly contact = this.loaded.value;
  protected readonly hasFailed = computed(() => !!this.data().contactId && !this.contact() && !this.loaded.isLoading());
  private readonly saving = attempt();
  protected readonly isBusy = computed(() => this.loaded.isLoading() || this.saving.busy());
  /** The contact as it was loaded or saved last. */
  private contactOrigin?: string;

  ngOnInit(): void {
    // The composer beside the form can change the contact, too.
    this.subscriptions['selectedContact'] = this.composeMessageService?.subscribeSelectedContactChanged(() =>
      this.loaded.reload(),
    );
  }

  async save(): Promise<void> {
    const contact = this.contact();
    const { locationId } = this.data();
    if (!contact || !locationId) return;
    const isSaved = await this.saving.run('Error with updating this contact.', () =>
      this.contactApiService.updateContact(locationId, contact),
    );
    if (!isSaved) return;
    this.vlmNotificationService.showSuccess('The changes were saved.');
    contact.recalcTags();
    if (contact === this.contact()) this.contactOrigin = JSON.stringify(contact);
    this.onSave.emit(contact);
    this.contactService.contactChanged(contact);
  }

  async cancel(): Promise<void> {
    const contact = this.contact();
    const hasChanges = contact && this.contactOrigin !== JSON.stringify(contact);
    if (!hasChanges || (await this.confirmCancel())) this.onCancel.emit(null);
  }

  private confirmCancel(): Promise<boolean> {
    return this.standardDialogService.showDestructiveDialog({
      header: 'Cancel Edit Contact',
      preText: 'Are you sure you want to discard changes to this contact?',
      destructiveText: 'Cancel Edit Contact',
    });
  }

  private async load(
    { locationId, contactId }: ContactEditRequest,
    abortSignal: AbortSignal,
  ): Promise<ContactDetail | undefined> {
    if (!locationId || !contactId) return undefined;
    try {
      const contact = await this.contactApiService.getContactDetail(locationId, contactId);
      if (!abortSignal.aborted) this.contactOrigin = JSON.stringify(contact);
      return contact;
    } catch (error) {
      if (!abortSignal.aborted) {
        this.vlmNotificationService.showFailure('There was error loading contact`s details.', error);
      }
      return undefined;
    }
  }
}
