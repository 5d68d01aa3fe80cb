/*
 * Runs the page for the account's API key and the webhooks of the current dashboard, with an
 * inline form for a new webhook. The key is loaded for the account and the list for the dashboard,
 * and the form's state starts afresh when the dashboard changes. Actions run through attempts,
 * whose empty result means failure. Replacing the key and creating a webhook also bring a search,
 * by which a result can be found whose answer was lost. Afterwards the data on show is adjusted in
 * place or loaded again.
 */
import { Component, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { madeOnce } from '../../core/api/made-once';
import { AppConfig } from '../../core/config/app-config';
import { NavigationService } from '../../core/navigation/navigation-service';
import { linkTo } from '../../core/navigation/page-links';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { addRow, removeRow } from '../../kit/lists/row-changes';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { wholeList } from '../../kit/lists/whole-list';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { attempt } from '../../kit/requests/attempt';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ApiKeyBox } from './api-key-box';
import { WebhookEditComponent } from './webhook-edit';
import type { NewWebHook, WebHook } from './webhook-records';
import { creatorOf } from './webhook-records';
import { WebhooksApiService } from './webhooks-api-service';

/**
 * The same object serves at each reset, so an entry has to be replaced, not written into;
 * otherwise the next blank form would show the old input.
 */
const blank: NewWebHook = { uri: '' };

/** The key with which own programs text, and the addresses that hear what happens on the dashboard. */
@Component({
  selector: 'vlm-api-page',
  imports: [
    ApiKeyBox,
    LocalDatePipe,
    VlmAreaHeader,
    VlmButton2,
    VlmButtonMenuPanel,
    VlmContentSpinner,
    VlmFoldHeading,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmListTable,
    VlmLoadFailed,
    VlmSortBy,
    WebhookEditComponent,
  ],
  templateUrl: './api-page.html',
  styleUrl: './api-page.scss',
})
export class ApiPageComponent {
  private readonly api = inject(WebhooksApiService);
  protected readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * Undefined while the form isn't drawn, which createWebHook treats like an invalid one.
   */
  private readonly form = viewChild(WebhookEditComponent);

  protected readonly tabs = [linkTo('integrations'), linkTo('api')];
  protected readonly help = AppConfig.zentoriaLink;
  protected readonly creatorOf = creatorOf;
  /**
   * A function, so that whoever takes it as owner or source asks for the present dashboard and not
   * for the one at the start.
   */
  private readonly locationId = () => this.permissionsService.currentLocationId;

  protected readonly accountKeySettings = loadedRecord({
    owner: () => this.permissionsService.accountId,
    load: () => this.api.getAccountApiSettings(),
    failure: 'There was error loading Account settings.',
  });
  protected readonly webHooks = wholeList<WebHook, LocationId>({
    owner: this.locationId,
    load: (id) => this.api.getWebHooks(id),
    start: { field: 'eventName', sort: 'desc' },
    failure: 'There was error loading Web hooks.',
  });

  protected readonly isEditExpanded = signal(false);
  /** Of the dashboard on which it was begun. */
  protected readonly newWebHook = linkedSignal<LocationId | undefined, NewWebHook>({
    source: this.locationId,
    computation: () => blank,
  });
  protected readonly inlineEditSubmitted = linkedSignal({ source: this.locationId, computation: () => false });
  protected readonly regenerating = attempt();
  protected readonly creating = attempt();
  /**
   * Serves both reconnecting and deleting; each run is given the id of its row.
   */
  protected readonly acting = attempt();
  private readonly makeKey = madeOnce();
  private readonly makeWebHook = madeOnce();

  protected async regenerateApiKey(): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Regenerate API Key?',
      preText: 'Programs that use the present key will no longer work until they get the new one.',
      destructiveText: 'Regenerate',
    });
    if (!isConfirmed) return;
    // Remembered before the request, as a later look at the settings can only tell by comparison
    // whether the key was replaced.
    const before = this.accountKeySettings.value()?.accountApiKey;
    const find = async () => {
      const settings = await this.api.getAccountApiSettings();
      // With 'dead' before, a key 'new' proves that the replacement has arrived, and it counts as
      // the result; 'dead' again gives undefined. If no key was known before, there is nothing to
      // compare and nothing is found.
      return before && settings.accountApiKey !== before ? settings : undefined;
    };
    // The new key is wrapped like the settings, so that the request and the search give the same
    // kind of result.
    const settings = await this.regenerating.run('There was regenerate API key.', () =>
      this.makeKey(async () => ({ accountApiKey: await this.api.regenerateApiKey() }), find),
    );
    const { accountId } = this.permissionsService;
    // The key on show may be dead.
    if (!settings) this.accountKeySettings.reload();
    // A key is kept under its account, so without an account id there is nowhere to put it.
    if (!settings || accountId === undefined) return;
    this.accountKeySettings.keep(accountId, settings);
    // An answer that is still on its way holds the dead one.
    if (this.accountKeySettings.isLoading() || this.accountKeySettings.hasFailed()) this.accountKeySettings.reload();
    this.vlmNotificationService.showSuccess('API key has been regenerated sucessfully.');
  }

  protected async createWebHook(): Promise<void> {
    // Set before the check, so that a try which is refused counts as submitted too.
    this.inlineEditSubmitted.set(true);
    // Dashboard and entry are taken together before the first wait, since both can change while
    // the request runs. The request, the search and the comparison further down all rely on these
    // values.
    const [locationId, { event, uri }] = [this.locationId(), this.newWebHook()];
    // A blank entry has no event, so an untouched form ends here, as does a page without a
    // dashboard.
    if (!this.form()?.isValid() || !event || locationId === undefined) return;
    // Event and address must both match: a row with the same address but another event is not
    // taken for the new one.
    const find = async () =>
      (await this.api.getWebHooks(locationId)).find((each) => each.eventId === event.id && each.uri === uri);
    const created = await this.creating.run('There was error create Web hook.', () =>
      this.makeWebHook(() => this.api.createWebHook(locationId, event.id, uri), find),
    );
    // The list may not show yet what is in its way.
    if (!created) this.webHooks.reload(() => false);
    if (!created) return;
    // Told even if the user has moved to another dashboard meanwhile, because the webhook exists;
    // the steps below concern only the list and form on show.
    this.vlmNotificationService.showSuccess('Success');
    // Another dashboard has a list and an entry of its own.
    if (locationId !== this.locationId()) return;
    // A row can be added only to a list that is there. One that is still loading or has failed is
    // read anew, so that the new webhook is in it.
    if (this.webHooks.isLoaded()) addRow(this.webHooks, created);
    else this.webHooks.reload();
    // Reached only after success on the same dashboard; a failed try keeps the entry, so that it
    // can be sent again.
    this.cancelInlineWebhook();
  }

  /**
   * Entry and flag go back together, or the blank form would count as submitted already.
   */
  protected cancelInlineWebhook(): void {
    this.newWebHook.set(blank);
    this.inlineEditSubmitted.set(false);
  }

  protected async reconnect({ id }: WebHook): Promise<void> {
    // On failure the method ends here, without a success toast and with the list as it was.
    if (!(await this.acting.run('There was error reconnect Web hooks', () => this.api.activateWebHook(id), id))) return;
    this.vlmNotificationService.showSuccess('Success');
    // The row isn't changed by hand; its state after the activation is read from the server.
    this.webHooks.reload();
  }

  protected async removeWebHook({ id }: WebHook): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Webhook?',
      preText: 'This  will permanently delete the webhook and all of its associated data.',
      destructiveText: 'Delete Webhook',
    });
    // Nothing has been sent up to here, so a refusal leaves the webhook and the list untouched.
    if (!isConfirmed) return;
    if (!(await this.acting.run('There was error removing Web hooks', () => this.api.deleteWebHook(id), id))) return;
    // The row goes only once the server has deleted the webhook. After a failed request it stays
    // on show and can be tried again.
    removeRow(this.webHooks, id);
    this.vlmNotificationService.showSuccess('Success');
  }
}
