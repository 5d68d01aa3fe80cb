/*
 * Lists the message tags of the current dashboard and lets the user add, rename, delete and
 * reorder them. The list, the order and the search for a created tag read through the same load
 * function. Adding, renaming and deleting run through one attempt object with a message for
 * failure, and the list changes only after the server has agreed. Moving shows the new order first
 * and goes back if it is refused. The dashboard may change during a request, so adding compares it
 * again before touching the list.
 */
import type { CdkDragDrop } from '@angular/cdk/drag-drop';
import { CdkDrag, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import type { MessageTag } from '../../../business/messages/message-tag';
import { ApiResponse } from '../../../core/api/api-messages';
import { madeOnce } from '../../../core/api/made-once';
import { AppConfig } from '../../../core/config/app-config';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../../kit/dialogs/escape-markup';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmFocusService } from '../../../kit/inputs/control/vlm-focus-service';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../../kit/inputs/validators/vlm-external';
import { drawnInPortions } from '../../../kit/lists/drawn-in-portions';
import { ManagedRowTools } from '../../../kit/lists/managed-row-tools';
import { removeRow, updateRow } from '../../../kit/lists/row-changes';
import { rowOrder } from '../../../kit/lists/row-order';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { wholeList } from '../../../kit/lists/whole-list';
import { attempt } from '../../../kit/requests/attempt';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AutomationHeaderComponent } from '../../header/automation-header';
import { MessageTagsApiService } from '../api/message-tags-api-service';
import type { TagReply } from '../api/message-tags-dto';
import { isDuplicateTag, validateTag } from '../duplicate-tag';
import type { EditingTag } from '../edit-message-tag-dialog';

/**
 * Compared word for word with the server's ErrorMessage, so a different spelling would turn a
 * taken name into a general failure.
 */
const tagAlreadyExists = 'This tag already exists.';

/** The keys follow the places of the tags, counted from 1. */
const rebuildTagNum = (tags: readonly MessageTag[]) => tags.map((tag, index) => ({ ...tag, sortKey: index + 1 }));

const isTaken = (error: unknown) =>
  error instanceof ApiResponse && (error.data as { ErrorMessage?: string })?.ErrorMessage === tagAlreadyExists;

/** The server also refuses with an answer. */
async function accepted(reply: Promise<TagReply>): Promise<void> {
  const data = await reply;
  if (!data.WasSuccessful) throw new ApiResponse(0, data);
}

/** The labels for single messages of the current dashboard. */
@Component({
  selector: 'vlm-message-tags',
  imports: [
    AutomationHeaderComponent,
    CdkDrag,
    CdkDropList,
    FormsModule,
    ManagedRowTools,
    VlmButton2,
    VlmContentSpinner,
    VlmExternal,
    VlmListFrame,
    VlmListTable,
    VlmMdInput,
    VlmPageLink,
  ],
  templateUrl: './message-tags-page.html',
  styleUrl: './message-tags-page.scss',
})
export class MessageTagsPageComponent {
  private readonly dialogService = inject(DialogService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messageTagsApiService = inject(MessageTagsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmFocusService = inject(VlmFocusService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/message-tags`;
  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  private readonly load = (id: LocationId) => this.lookupApiService.getMessageTags(id);
  protected readonly tags = wholeList<MessageTag, LocationId>({
    owner: this.locationId,
    load: this.load,
    failure: 'There was error loading Tags setting.',
  });
  protected readonly drawnTags = drawnInPortions(this.tags.rows);
  protected readonly order = rowOrder(this.tags, {
    owner: this.locationId,
    load: this.load,
    // Renumbers the whole list, not just the moved tag: keys 5, 0, 10 in their new order are sent
    // as 1, 2, 3.
    save: (_, tags) => accepted(this.messageTagsApiService.reorderTags(rebuildTagNum(tags))),
    failure: 'There was a problem update tags.',
    saved: () => this.vlmNotificationService.showSuccess('The tags order was successfully updated.'),
  });
  protected readonly saving = attempt();
  private readonly make = madeOnce();
  /**
   * Not tied to the dashboard, unlike the two signals below: an open form stays open on a change,
   * but its text and its submitted mark are cleared.
   */
  protected readonly isEditExpanded = signal(false);
  protected readonly newTag = linkedSignal({ source: this.locationId, computation: () => '' });
  protected readonly isSubmitted = linkedSignal({ source: this.locationId, computation: () => false });
  /**
   * Reads the list at each call, so a tag added or removed since the page was drawn counts too.
   */
  protected readonly duplicateValidation = (name: string) => isDuplicateTag(this.tags.all(), name);

  protected toggleExpanded(): void {
    this.isEditExpanded.update((isExpanded) => !isExpanded);
    if (this.isEditExpanded()) this.vlmFocusService.focus('newTag');
  }

  protected async addTag(): Promise<void> {
    // Set before the checks, so a name that fails them counts as submitted as well.
    this.isSubmitted.set(true);
    // Both are kept from the start, because the user can change the dashboard or the text while
    // the request runs.
    const [locationId, name] = [this.locationId(), this.newTag()];
    // Before the list is loaded, a duplicate could not be recognised and the name would pass.
    if (locationId === undefined || !this.tags.isLoaded() || !validateTag(this.tags.all(), name)) return;
    const created = await this.saving.run(
      'There was a problem adding this tag.',
      () => this.create({ locationId, name }),
      name,
    );
    // A failed run gives nothing, and a taken name gives an object without an id. The user has
    // been told by then, so the name simply stays in the field.
    if (!created || !created.id) return;
    this.vlmNotificationService.showSuccess('The tag was added successfully.');
    // The tag is stored, hence the message above, but it belongs to the dashboard it was made for
    // and not to the one now shown.
    if (locationId !== this.locationId()) return;
    const tag = { id: created.id, locationId, name, sortKey: 1, isSelected: false };
    // If the list was read again meanwhile, it may hold the tag already. With id 12 added to 10
    // and 12, the result is 12 and 10, not 12 twice.
    this.tags.change((tags) => [tag, ...tags.filter(({ id }) => id !== tag.id)]);
    this.newTag.set('');
    this.isSubmitted.set(false);
  }

  protected async addTagInDialog(): Promise<void> {
    const locationId = this.locationId();
    // The dialog writes into the record it gets, so it receives a new one that starts with the
    // text of the inline field.
    const tag = await this.askName({ name: this.newTag(), locationId }, 'Add Message Tag', 'Add Message Tag');
    if (!tag || locationId !== this.locationId()) return;
    // Goes by way of the inline field, so addTag makes the same checks, and a name that is refused
    // remains there for another try.
    this.newTag.set(tag.name);
    await this.addTag();
  }

  protected async editTag({ id, name }: MessageTag): Promise<void> {
    // Hands over a copy of id and name, since the dialog writes into it; the row keeps its old
    // name until the server has taken the new one.
    const tag = await this.askName({ id, name }, 'Edit Message Tag', 'Save Changes');
    if (!tag) return;
    const isSaved = await this.saving.run(
      'There was a problem updating this tag.',
      () => this.messageTagsApiService.updateTag({ id, name: tag.name }),
      id,
    );
    if (!isSaved) return;
    updateRow(this.tags, id, { name: tag.name });
    this.vlmNotificationService.showSuccess('The tag was updated successfully.');
  }

  protected async removeTag({ id, name }: MessageTag): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Tag?',
      preText: 'This  will permanently delete the message tag and all of its associated data:',
      boldText: escapeMarkup(name),
      destructiveText: 'Delete Tag',
    });
    if (!isConfirmed) return;
    // A deletion can be refused in a normal answer too; accepted makes that a failure, and the row
    // stays.
    const request = () => accepted(this.messageTagsApiService.deleteMessageTag(id));
    if (!(await this.saving.run('There was a problem removing this tag.', request, id))) return;
    removeRow(this.tags, id);
    this.vlmNotificationService.showSuccess('The tag was successfully removed.');
  }

  protected drop({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    this.order.move(previousIndex, currentIndex);
  }

  private async create(tag: Pick<MessageTag, 'locationId' | 'name'>): Promise<{ id?: number }> {
    // Looks for exactly the same name, with case and spaces, on the tag's own dashboard, which
    // need not be the one shown by then.
    const find = async () => (await this.load(tag.locationId)).find(({ name }) => name === tag.name)?.id;
    try {
      return { id: await this.make(() => this.messageTagsApiService.createTag(tag), find) };
    } catch (error) {
      // Only a taken name is dealt with here, by a toast of its own. Other errors go on to
      // saving.run, which has the general message.
      if (!isTaken(error)) throw error;
      this.vlmNotificationService.showError('Tag already exist!');
      // An empty object counts as true, which is why addTag also looks at the id.
      return {};
    }
  }

  private askName(
    editingTag: EditingTag,
    header: string,
    submitButtonCaption: string,
  ): Promise<EditingTag | undefined> {
    // The dialog's code is loaded when it is first asked for. The import at the top of the page
    // takes only a type and so does not pull it in.
    const load = async () => (await import('../edit-message-tag-dialog')).EditMessageTagDialogComponent;
    return this.dialogService.ask(load, { tags: this.tags.all(), editingTag, header, submitButtonCaption });
  }
}
