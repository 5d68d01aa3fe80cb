/*
 * Lists the keywords of the current dashboard and lets its managers add, change and delete them.
 * The permissions service supplies the dashboard's id, and the list, the inline form and its flags
 * all follow that signal. Changes go through KeywordsService, which reports stored keywords back
 * through a subscription, and showStored puts them into the list. Work that waits for an answer
 * must therefore expect that the dashboard has changed in the meantime.
 */
import { AsyncPipe } from '@angular/common';
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmLinksFieldsPipe } from '../../../composer/fields/pipes/vlm-links-fields-pipe';
import { VlmMergeFieldsPipe } from '../../../composer/fields/pipes/vlm-merge-fields-pipe';
import { VlmReviewFieldsPipe } from '../../../composer/fields/pipes/vlm-review-fields-pipe';
import { GroupEditService } from '../../../contacts/groups';
import { AppConfig } from '../../../core/config/app-config';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { escapeMarkup } from '../../../kit/dialogs/escape-markup';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmFocusService } from '../../../kit/inputs/control/vlm-focus-service';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmCollapseToggler } from '../../../kit/lists/collapse/vlm-collapse-toggler';
import { removeRow, updateRow } from '../../../kit/lists/row-changes';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../../kit/lists/vlm-sort-by';
import { wholeList } from '../../../kit/lists/whole-list';
import { VlmThumbnails } from '../../../kit/media/vlm-thumbnails';
import { VlmButtonMenuPanel } from '../../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AutomationHeaderComponent } from '../../header/automation-header';
import { KeywordsApiService } from '../api/keywords-api-service';
import { KeywordEditComponent } from '../editor/keyword-edit';
import type { StoredKeyword } from '../keyword';
import { confirmationCaption, newKeyword } from '../keyword';
import { KeywordsService } from '../keywords-service';

/** What the list sorts by stands in the row itself. */
const toRow = (keyword: StoredKeyword) => ({ ...keyword, attachmentCount: keyword.attachments.length });

/** The current dashboard's keywords, which only its managers change. */
@Component({
  selector: 'vlm-keywords-page',
  imports: [
    AsyncPipe,
    AutomationHeaderComponent,
    FormsModule,
    KeywordEditComponent,
    LocalDatePipe,
    NumberPipe,
    VlmButton2,
    VlmButtonMenuPanel,
    VlmCheckbox,
    VlmCollapseToggler,
    VlmContentSpinner,
    VlmItemCancel,
    VlmItemsSlot,
    VlmLinksFieldsPipe,
    VlmListFrame,
    VlmListTable,
    VlmMergeFieldsPipe,
    VlmReviewFieldsPipe,
    VlmSortBy,
    VlmThumbnails,
  ],
  templateUrl: './keywords-page.html',
  styleUrl: './keywords-page.scss',
})
export class KeywordsPageComponent {
  private readonly api = inject(KeywordsApiService);
  private readonly groupEditService = inject(GroupEditService);
  protected readonly keywordsService = inject(KeywordsService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmFocusService = inject(VlmFocusService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly helpLink = `${AppConfig.zentoriaLink}/keywords`;
  protected readonly confirmationCaption = confirmationCaption;
  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  /**
   * Asks the same guard that the service keeps for saving, so what the page offers and what the
   * service permits go by one rule.
   */
  protected readonly canManage = computed(() => this.keywordsService.saving.isAllowed());
  protected readonly isAttachmentsAllowed = computed(() => !this.permissionsService.isHIPAA);

  protected readonly list = wholeList({
    owner: this.locationId,
    // Rows need attachmentCount for sorting, so whatever enters the list later has to pass through
    // toRow as well.
    load: async (id) => (await this.api.getKeywords(id)).map(toRow),
    start: { field: 'key' },
    failure: 'There was error loading keywords.',
  });
  /**
   * Holds ids and not rows, so a row stays open when an update replaces its object.
   */
  private readonly expanded = signal<readonly number[]>([]);

  /**
   * Undefined while no form is drawn. Its identity also tells submitInline whether the form it
   * began with is still the one on the page.
   */
  private readonly editor = viewChild(KeywordEditComponent);
  /**
   * Can be written while the user types, and is built anew when the dashboard changes. The 0 only
   * fills the gap while no dashboard is chosen.
   */
  protected readonly inlineEditingKeyword = linkedSignal(() =>
    this.keywordsService.edited(newKeyword(this.locationId() ?? 0)),
  );
  protected readonly isEditExpanded = this.inlineState();
  protected readonly isInlineEdited = this.inlineState();
  protected readonly inlineEditSubmitted = this.inlineState();
  protected readonly isInlineSubmitting = this.inlineState();

  constructor() {
    // Covers keywords stored from the inline form, from the dialog and by updates, so those
    // methods do not add rows themselves.
    this.subscriptions['stored'] = this.keywordsService.subscribeKeywordStored((keyword) => this.showStored(keyword));
  }

  protected toggleExpanded(): void {
    this.isEditExpanded.update((isExpanded) => !isExpanded);
    // Read after the update, so the field gets the focus on opening and not on closing.
    if (this.isEditExpanded()) this.vlmFocusService.focus('keyword');
  }

  /**
   * Checks the form, stores the keyword and closes the form on success. An invalid or refused
   * keyword leaves the form open with its content, and the submitted flag stays set.
   */
  protected async submitInline(): Promise<void> {
    const editor = this.editor();
    if (!editor || this.isInlineSubmitting()) return;
    this.inlineEditSubmitted.set(true);
    // Set before the first await, so a second submit in the meantime ends at the guard above.
    this.isInlineSubmitting.set(true);
    editor.closePanels();
    const isValid = await editor.isValid();
    // Another dashboard, and this one when it is chosen again, begins with a form of its own.
    if (editor !== this.editor()) return;
    // An invalid form sends no request, because the right side is then not evaluated.
    const isStored = isValid && (await this.keywordsService.createKeyword(this.inlineEditingKeyword()));
    // Checked again because the request takes time too. Without it, a late answer for dashboard 1
    // could empty and close the form that was meanwhile begun on dashboard 2.
    if (editor !== this.editor()) return;
    this.isInlineSubmitting.set(false);
    if (isStored) this.cancelInlineKeyword();
  }

  /** Closes the form for a new keyword and forgets what was typed. */
  protected cancelInlineKeyword(): void {
    // A fresh model is needed because the old one holds what was typed; the flags alone would only
    // hide it.
    this.inlineEditingKeyword.set(this.keywordsService.edited(newKeyword(this.locationId() ?? 0)));
    for (const state of [this.isEditExpanded, this.isInlineEdited, this.inlineEditSubmitted]) state.set(false);
  }

  protected async addKeywordModal(): Promise<void> {
    const locationId = this.locationId();
    if (locationId !== undefined) await this.keywordsService.addKeyword(locationId);
  }

  protected async removeKeyword(keyword: StoredKeyword): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Keyword?',
      preText: 'This  will permanently delete the keyword and all of its associated data:',
      boldText: escapeMarkup(keyword.key),
      destructiveText: 'Delete Keyword',
    });
    // The row goes only after the service reports the deletion done, so a declined dialog or a
    // failed request leaves the list as it was.
    if (isConfirmed && (await this.keywordsService.deleteKeyword(keyword))) removeRow(this.list, keyword.id);
  }

  /**
   * Shows the new setting at once and takes it back if saving fails. With sendResponse true and a
   * click to false, the row shows false during the request and true again after a refusal.
   */
  protected async updateKeyword(keyword: StoredKeyword, sendResponse: boolean): Promise<void> {
    updateRow(this.list, keyword.id, { sendResponse });
    const edited = this.keywordsService.edited({ ...keyword, sendResponse });
    // Gets the keyword as the row had it besides the edited copy, so the two can be told apart by
    // what was changed. On success showStored brings the row up to date, including changes made by
    // colleagues.
    const saved = await this.keywordsService.updateKeyword(keyword, edited);
    // Sets back this one field only, so the other values of the row stay as they are by now.
    if (!saved) updateRow(this.list, keyword.id, { sendResponse: keyword.sendResponse });
  }

  protected gotoGroup({ groupId }: StoredKeyword): void {
    void this.groupEditService.openGroup(groupId, true);
  }

  protected isExpanded({ id }: StoredKeyword): boolean {
    return this.expanded().includes(id);
  }

  protected toggleRowExpanded({ id }: StoredKeyword): void {
    // Builds a new array each time, since a signal does not notice a change inside the old one.
    // From [3, 7], toggling 3 gives [7] and toggling 5 gives [3, 7, 5].
    this.expanded.update((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  }

  /** Another dashboard begins with an empty form that is closed. */
  private inlineState() {
    // The dashboard has to be named as the source, because the computation does not read it and
    // would otherwise not run again. Between changes the flag can be set freely.
    return linkedSignal({ source: this.locationId, computation: () => false });
  }

  private showStored(keyword: StoredKeyword): void {
    // A keyword can be stored after the user has moved on; it must not appear among those of
    // another dashboard.
    if (keyword.locationId !== this.locationId()) return;
    const isNew = this.list.all().every(({ id }) => id !== keyword.id);
    // An unknown id goes on top as a new row, while a known one is updated in place, so a keyword
    // is not listed twice. Both pass through toRow to keep attachmentCount in step with the
    // attachments.
    if (isNew) this.list.change((rows) => [toRow(keyword), ...rows]);
    else updateRow(this.list, keyword.id, toRow(keyword));
  }
}
