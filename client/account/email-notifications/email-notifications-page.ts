/*
 * Lists the recipients of the current dashboard and lets the user add and remove them. The
 * dashboard's id owns the list and the input field, so a change of dashboard loads new rows and
 * empties the field. Both actions wait for the server before they touch the list, and look again
 * at what is shown then, as the user may have moved on meanwhile.
 */
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgModel } from '@angular/forms';
import { madeOnce } from '../../core/api/made-once';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmEmail } from '../../kit/inputs/validators/edit-validators';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { addRow, removeRow } from '../../kit/lists/row-changes';
import { wholeList } from '../../kit/lists/whole-list';
import { attempt } from '../../kit/requests/attempt';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { AccountHeader } from '../area/account-header';
import type { EmailNotification } from './email-notifications-api-service';
import { EmailNotificationsApiService } from './email-notifications-api-service';

/**
 * The fifth recipient makes the list full.
 */
const maxAllowedEmails = 5;

/** Who gets the texts to the current dashboard by e-mail, too. */
@Component({
  selector: 'vlm-email-notifications',
  imports: [
    AccountHeader,
    FormsModule,
    VlmButton2,
    VlmContentSpinner,
    VlmEmail,
    VlmExternal,
    VlmLoadFailed,
    VlmMdInput,
  ],
  templateUrl: './email-notifications-page.html',
  styleUrl: './email-notifications-page.scss',
})
export class EmailNotificationsPage {
  private readonly api = inject(EmailNotificationsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * Undefined while the input field is not in the template, so its users ask with ?.
   */
  private readonly model = viewChild(NgModel);

  private readonly locationId = computed(() => this.permissionsService.pageLocationId);
  protected readonly emails = wholeList<EmailNotification, LocationId>({
    owner: this.locationId,
    load: (locationId) => this.api.getEmailNotifications(locationId),
    failure: 'There was error loading email notifications setting.',
  });
  protected readonly isFull = computed(() => this.emails.all().length >= maxAllowedEmails);
  /**
   * Writable by the input, but set back to an empty text when the dashboard changes, so an address
   * is not added to the wrong one.
   */
  protected readonly newEmail = linkedSignal({ source: this.locationId, computation: () => '' });
  /**
   * Stays true after a refused or failed try and is set back once an address has been added to the
   * dashboard still shown.
   */
  protected readonly isSubmitting = signal(false);
  protected readonly adding = attempt();
  protected readonly removing = attempt();
  private readonly make = madeOnce();

  /**
   * Gives a new checking function whenever the list changes, so the check follows added and
   * removed rows.
   */
  protected readonly checkListed = computed(() => {
    // Case does not count, and neither do spaces around the typed address. An empty text passes
    // here and is turned away in add().
    const listed = new Set(this.emails.all().map(({ emailAddress }) => emailAddress.toLowerCase()));
    return (address: string): ValidationErrors | null =>
      address && listed.has(address.trim().toLowerCase()) ? { exists: 'This email already exists.' } : null;
  });

  protected async add(): Promise<void> {
    this.isSubmitting.set(true);
    // Both are taken before the first wait, so the request, the search and the message speak of
    // the same dashboard and address, whatever is chosen or typed later.
    const [locationId, address] = [this.locationId(), this.newEmail().trim()];
    // What was just typed is checked only now.
    this.model()?.control.updateValueAndValidity();
    // The list is asked directly as well, so a duplicate is stopped even if the input's own
    // validation has not caught it.
    if (locationId === undefined || !address || this.model()?.invalid || this.checkListed()(address)) return;
    // Looks on the server for a recipient with exactly this address. It is handed to make next to
    // the call that creates one.
    const find = async () =>
      (await this.api.getEmailNotifications(locationId)).find(({ emailAddress }) => emailAddress === address);
    const created = await this.adding.run('There was a problem adding new recipient.', () =>
      this.make(() => this.api.createEmailNotication(locationId, address), find),
    );
    // The list may not show yet what is in its way.
    if (!created) this.emails.reload(() => false);
    if (!created) return;
    this.vlmNotificationService.showSuccess(`${address} has been added successfully.`);
    // The recipient was added to the earlier dashboard, so the message above is still right, but
    // the row and the field now belong to another one.
    if (locationId !== this.locationId()) return;
    addRow(this.emails, created);
    // Emptied only after success; after a failure the address stays there for another try.
    this.newEmail.set('');
    this.isSubmitting.set(false);
  }

  protected async remove({ id, emailAddress }: EmailNotification): Promise<void> {
    // The address is text that somebody typed, so it is escaped before it goes into the dialog.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Email Notification?',
      preText: 'This  will permanently delete the email notification and all of its associated data:',
      boldText: escapeMarkup(emailAddress),
      destructiveText: 'Delete Email Notification',
    });
    if (!isConfirmed) return;
    const isRemoved = await this.removing.run(
      'There was a problem removing this recipient.',
      () => this.api.deleteEmailNotication(id),
      id,
    );
    if (!isRemoved) return;
    // By now the list may show another dashboard or have been loaded again without this row. The
    // recipient is gone on the server either way, so the message follows in both cases.
    if (this.emails.all().some((recipient) => recipient.id === id)) removeRow(this.emails, id);
    this.vlmNotificationService.showSuccess(`${emailAddress} will no longer receive email notifications.`);
  }
}
