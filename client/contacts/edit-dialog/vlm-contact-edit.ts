/*
 * Lets the user add, edit, archive or delete one contact. It keeps the contact as stored beside
 * the contact as edited, and the difference between the two decides whether leaving asks first and
 * what saving sends. Adding begins with a phone number, after which created() turns the same form
 * into an edit form. Requests run through acting, and since the form may show another contact or
 * be gone when an answer comes, isShown guards what touches the form, while contactService hears
 * of the result regardless.
 */
import type { ElementRef, OnInit } from '@angular/core';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactCreateResult } from '../../business/contacts/contact-map-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { fromNowOn } from '../../core/lifecycle/from-now-on';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../core/navigation/navigation-service';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { StringUtilService } from '../../core/text/string-util-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmTagChips } from '../../kit/displays/vlm-tag-chips';
import { attempt } from '../../kit/requests/attempt';
import { readLatest } from '../../kit/requests/latest';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ContactEditRequest } from '../contact-edit-request';
import { ContactService } from '../contact-service';
import { ContactStatusBadge } from '../contact-status-badge';
import { withChanges } from './contact-changes';
import { ContactDeleteConfirmDialogComponent } from './contact-delete-confirm-dialog';
import { editedContact } from './edited-contact';
import { VlmContactAdd } from './vlm-contact-add';
import { VlmContactEditDetails } from './vlm-contact-edit-details';
import { VlmContactEditPayments } from './vlm-contact-edit-payments';

/** The form of one contact, in a dialog or in a side panel. */
@Component({
  selector: 'vlm-contact-edit',
  imports: [
    ContactStatusBadge,
    TelPipe,
    VlmContactAdd,
    VlmContactEditDetails,
    VlmContactEditPayments,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmTagChips,
    dialogParts,
  ],
  templateUrl: './vlm-contact-edit.html',
  styleUrl: './vlm-contact-edit.scss',
})
export class VlmContactEdit implements OnInit {
  readonly data = input.required<ContactEditRequest>();
  readonly onSave = output<ContactDetail>();
  /** The user is done without saving. */
  readonly onCancel = output<null>();

  private readonly contactApiService = inject(ContactApiService);
  private readonly contactService = inject(ContactService);
  private readonly dialogService = inject(DialogService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly stringUtilService = inject(StringUtilService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * Null where no composer is provided, and then ngOnInit subscribes to nothing.
   */
  private readonly composeMessageService = inject(ComposeMessageService, { optional: true });
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly head = viewChild.required<ElementRef<HTMLElement>>('head');
  private readonly subscriptions = unsubscribeAll();

  /**
   * Follows the request, yet can be written: created() turns it off without new data, and the next
   * data sets it again.
   */
  protected readonly addMode = linkedSignal(() => !!this.data().addMode);
  /** Typed for a contact that is to be added. */
  protected readonly phoneNumber = linkedSignal({ source: this.data, computation: () => '' });
  /**
   * Starts from the request and is replaced by the id of a contact created here, for whom the
   * request had none.
   */
  private readonly contactId = linkedSignal(() => this.data().contactId);
  protected readonly edited = editedContact(() => this.data().locationId, this.contactId);
  protected readonly contact = this.edited.contact;
  /**
   * Named after the stored contact, so the heading does not change while a name is being typed. It
   * reads "Contact" until one is loaded.
   */
  protected readonly title = computed(() => {
    const contact = this.edited.stored();
    return this.addMode() ? 'New Contact' : contact ? this.nameOf(contact) : 'Contact';
  });
  protected readonly step = signal<'details' | 'payments'>('details');
  protected readonly isFeatureAuthviaEnabled = computed(() => !!this.permissionsService.permissions?.featureAuthvia);
  protected readonly acting = attempt();

  ngOnInit(): void {
    const bus = this.composeMessageService;
    // The composer beside the form can change the contact, too.
    if (bus) this.subscriptions['contact'] = fromNowOn(bus.subscribeSelectedContactChanged, () => this.edited.renew());
  }

  async save(): Promise<void> {
    // Both are taken before the first wait, so what is typed or opened during the requests cannot
    // alter what this save compares and sends.
    const [opened, contact] = [this.edited.stored(), this.contact()];
    const { locationId } = this.data();
    if (!opened || !contact || !locationId) return;
    const saved = await this.acting.run('Error with updating this contact.', async () => {
      // Read again just before writing, because others may have changed the contact since it was
      // opened.
      const latest = await readLatest(this.contactApiService.getContactDetail(locationId, contact.id));
      // Carries the user's changes, found between opened and contact, over to the latest state.
      // With Recall opened and then removed, and Recall and VIP in the latest, VIP is what gets
      // sent.
      const changed = withChanges(opened, contact, latest);
      await this.contactApiService.updateContact(locationId, changed);
      return changed;
    });
    if (!saved) return;
    this.vlmNotificationService.showSuccess('The changes were saved.');
    // An output must not emit once its component is destroyed, and another contact's form must not
    // be given this result.
    if (this.isShown(contact)) {
      // The contact as it was sent goes along, to tell what this save has covered from what was
      // typed since.
      this.edited.store(saved, contact);
      // What was typed while it was being saved is still to be saved.
      if (!this.edited.isChanged()) this.onSave.emit(saved);
    }
    // Outside the check above, since other views need the news even if this form has moved on.
    this.contactService.contactChanged(saved);
  }

  async cancel(): Promise<void> {
    if (await this.mayLeave()) this.onCancel.emit(null);
  }

  /** Asks before changes are dropped. */
  mayLeave(): boolean | Promise<boolean> {
    // Gives an empty string or false when there is nothing to lose. In add mode a typed number is
    // enough to ask, otherwise the contact must differ from the stored one.
    const question = this.addMode()
      ? this.phoneNumber() && {
          header: 'Cancel New Contact',
          preText: 'Are you sure you want to cancel creation of this new contact?',
          destructiveText: 'Cancel New Contact',
        }
      : this.edited.isChanged() && {
          header: 'Cancel Edit Contact',
          preText: 'Are you sure you want to discard changes to this contact?',
          destructiveText: 'Cancel Edit Contact',
        };
    // True at once without a question, otherwise a promise of the answer. Callers have to await
    // it, because a promise by itself counts as true.
    return !question || this.standardDialogService.showDestructiveDialog(question);
  }

  protected async goToThread(contactId: ContactId): Promise<void> {
    if (!(await this.mayLeave())) return;
    // Closes the form before the page changes, and only after the user has agreed to lose the
    // changes.
    this.onCancel.emit(null);
    this.navigationService.navigateToThread(contactId);
  }

  /**
   * The id is set before the contact is stored, so the stored contact belongs to the id the form
   * is on. The focus waits for the next render, when the edit form is drawn, and needs the
   * injector because this runs outside construction.
   */
  protected created({ contact, isExisting }: ContactCreateResult): void {
    this.addMode.set(false);
    this.contactId.set(contact.id);
    this.edited.store(contact);
    // In a field, the name of somebody new would take the place of the name that is there.
    if (isExisting) afterNextRender(() => this.head().nativeElement.focus(), { injector: this.injector });
  }

  protected async deleteContact(): Promise<void> {
    // The stored contact, not the edited one, so the questions name the person as others know them
    // and not by an unsaved name.
    const contact = this.edited.stored();
    const { locationId } = this.data();
    if (!contact || !locationId) return;
    const { id, messagesFrom, messagesTo } = contact;
    const dashboardName = this.permissionsService.getLocationById(locationId)?.descriptionOrPhone ?? '';
    const data = { contactName: this.nameOf(contact), dashboardName, messagesNumber: messagesFrom + messagesTo };
    if (!(await this.dialogService.ask(ContactDeleteConfirmDialogComponent, data, { backButtonIndex: 15 }))) return;

    let isRefused = false;
    const isSettled = await this.acting.run('There was error delete contact.', async () => {
      try {
        await this.contactApiService.deleteContact(id);
      } catch (failure) {
        // A 400 is an answer, not a breakdown: it is kept from acting, which would report a
        // general error, and handled below. Whatever else fails is thrown on.
        isRefused = failure instanceof ApiResponse && failure.status === HttpStatusCode.badRequest;
        if (!isRefused) throw failure;
      }
    });
    if (!isSettled) return;
    if (isRefused) {
      this.vlmNotificationService.showError('This contact cannot be deleted because it has message history.');
      // A contact who is inactive already gets the message alone, as there is nothing left to
      // archive.
      if (contact.isActive) await this.archiveInsteadDelete(locationId, contact);
      return;
    }
    // Told before the dialog below, which waits for the user, so that lists drop the contact
    // without that delay.
    this.contactService.contactDeleted(id);
    await this.standardDialogService.mainDialog2Info({
      header: 'Delete Contact',
      content:
        'All contact information and personal data associated with the selected contact has been permanently deleted ' +
        `from the dashboard <b>${escapeMarkup(dashboardName)}</b>.`,
      closeButtonText: 'Close',
    });
    // The dialog may have been open for long, so the form is closed only if it still shows the
    // deleted contact.
    if (this.isShown(contact)) this.onCancel.emit(null);
  }

  private async archiveInsteadDelete(locationId: LocationId, contact: ContactDetail): Promise<void> {
    const isConfirmed = await this.standardDialogService.confirmAction(
      'Cannot be deleted',
      'This contact cannot be deleted because they have message history. You should archive the contact instead.',
      '',
      'YES, ARCHIVE',
      'No, please keep active.',
      '',
    );
    if (!isConfirmed) return;
    const isArchived = await this.acting.run('There was error archive contacts.', () =>
      this.contactApiService.archiveContacts(locationId, [contact.id]),
    );
    if (!isArchived) return;
    this.vlmNotificationService.showSuccess('The contacts has been archived.');
    // Made from the stored contact, so edits that are not saved are not announced as if they were.
    const archived = contact.with({ isActive: false });
    const edited = this.contact();
    if (edited && this.isShown(contact)) {
      // Both sides become inactive, so archiving does not count as an unsaved change. If the name
      // was changed to "Dana", the name is then the one difference left to save.
      this.edited.edit(edited.with({ isActive: false }));
      this.edited.store(archived);
    }
    this.contactService.contactChanged(archived);
  }

  private nameOf({ displayName, phoneNumber }: ContactDetail): string {
    // An empty display name falls back to the formatted number, so headings and dialogs have
    // something to call the contact.
    return displayName || this.stringUtilService.prettyFormatPhoneNumber(phoneNumber);
  }

  /** Meanwhile the form may show another contact, or may have closed. */
  private isShown({ id }: ContactDetail): boolean {
    // With no contact loaded the comparison is with undefined, which equals no id, so the answer
    // is false.
    return !this.destroyRef.destroyed && this.contact()?.id === id;
  }
}
