/*
 * Holds the templates and folders of the current location as one list and sends every change of a
 * template to the server. Creating, updating and removing wait for the server and change the list
 * afterwards. A move changes the list at once, then stores the folder and the order, and finally
 * sets the list to what the server is known to hold. Orders are stored one after the other through
 * a chain of promises, which a newly created template joins too. A row's place on the page follows
 * from its folder and sort key, not from its position in the list.
 */
import { computed, inject, Service } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { PresetResponse } from '../../business/lookups/templates';
import { madeOnce } from '../../core/api/made-once';
import { AppConfig } from '../../core/config/app-config';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { removeRow } from '../../kit/lists/row-changes';
import type { WholeList } from '../../kit/lists/whole-list';
import { attempt } from '../../kit/requests/attempt';
import { changesOf, readLatest, reorder } from '../../kit/requests/latest';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PresetResponseApiService } from '../api/preset-response-api-service';
import type { SavedTemplate } from '../api/preset-response-map-service';
import type { EditingTemplate } from '../editing-template';
import { rebuildSortIndex } from '../sorting/rebuild-sort-index';
import { templateLists } from '../template-lists';
import type { TemplateFolderItem } from './template-folder-item';
import { inOrder, placeTemplate } from './template-folder-item';

/** The templates and folders of the current dashboard, and every change of the templates. */
@Service({ autoProvided: false })
export class TemplateListService {
  private readonly api = inject(PresetResponseApiService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * Given as a function, so that the location is read when it is needed and not just once when the
   * service is made.
   */
  private readonly lists = templateLists(() => this.permissionsService.currentLocationId);
  private readonly both = [this.lists.templates, this.lists.folders];

  readonly saving = attempt('Manager');
  private readonly make = madeOnce();
  /** Whether the last order that was sent is stored. */
  private lastOrder: Promise<boolean> = Promise.resolve(true);
  readonly folders = this.lists.folders.all;
  /** Without the folders no template can be shown in its place, so that both come and fail together. */
  readonly templates: WholeList<PresetResponse> = {
    ...this.lists.templates,
    rows: computed(() => (this.lists.folders.isLoaded() ? this.lists.templates.rows() : [])),
    isLoaded: computed(() => this.both.every((list) => list.isLoaded())),
    isLoading: computed(() => this.both.some((list) => list.isLoading())),
    hasFailed: computed(() => this.both.some((list) => list.hasFailed())),
    // Both are asked again, since the rows stay empty as long as either of them is missing.
    reload: () => this.both.forEach((list) => list.reload()),
  };

  /** Answers whether the template is stored. */
  async create({ template, addedAttachments }: EditingTemplate): Promise<boolean> {
    // Makes two templates comparable by name, text, folder and number of files. No folder may be
    // undefined, null or 0, and all three become null here.
    const contentOf = ({ name, response, templateFolderId }: Partial<PresetResponse>, files: readonly unknown[]) =>
      JSON.stringify([name, response, templateFolderId || null, files.length]);
    const content = contentOf(template, addedAttachments);
    // Looks in a fresh answer of the server for a template with the same content. If several
    // match, the last one in that answer is taken.
    const find = async () =>
      (await this.load(template.locationId ?? 0)).findLast((each) => contentOf(each, each.attachments) === content);
    const created = await this.saving.run(
      'There was a problem adding this Template.',
      () => this.make(() => this.api.createPresetResponse(template, addedAttachments), find),
      undefined,
      template.locationId,
    );
    // Without a result the list stays as it is and the caller learns that nothing was added.
    if (!created) return false;
    // The template may belong to another location, or the user may have changed to one during the
    // request. The list shown must not take it in then.
    if (created.locationId === this.permissionsService.currentLocationId) this.add(created);
    this.vlmNotificationService.showSuccess('The Template was added successfully.');
    return true;
  }

  /** Answers whether what was changed of the opened template is stored. */
  async update(opened: PresetResponse, editing: EditingTemplate): Promise<boolean> {
    const { id, locationId } = opened;
    const saved = await this.saving.run(
      'There was a problem updating this Template.',
      async () => {
        const find = async () => (await this.load(locationId)).find((template) => template.id === id);
        // The server's present state is the base, and what the user changed since opening lies
        // over it. Sending the edited copy as a whole would bring back old values of the other
        // fields.
        const template = { ...(await readLatest(find())), ...changesOf(opened, editing.template) };
        return this.api.updatePresetResponse({ ...editing, template });
      },
      id,
      locationId,
    );
    if (!saved) return false;
    // Changes a row that is in the list and adds none, so nothing appears if the list has
    // meanwhile gone over to another location.
    this.replace([saved]);
    this.vlmNotificationService.showSuccess('The Template was updated successfully.');
    return true;
  }

  async remove({ id, locationId }: PresetResponse): Promise<void> {
    const isRemoved = await this.saving.run(
      'There was a problem deleting this Template.',
      () => this.api.deletePresetResponse(id),
      id,
      locationId,
    );
    // The row leaves the list after the server has confirmed, so a failure needs no putting back.
    if (!isRemoved) return;
    removeRow(this.templates, id);
    this.vlmNotificationService.showSuccess('The Template was removed.');
  }

  /** Puts a template at a place that is counted in the rows shown of a folder, its own or another one. */
  async move(moved: PresetResponse, target: TemplateFolderItem, index: number): Promise<void> {
    const order = placeTemplate(target, moved, index);
    // Equal ids at equal places mean that nothing has moved. A template from another folder makes
    // the order longer than the target's list, so its last place finds no partner and the move
    // goes on.
    if (order.every(({ id }, place) => id === target.templates[place]?.id)) return;
    // Must be taken before the list changes: it tells the old folder and is what the list returns
    // to if the first request fails.
    const before = this.templates.all();
    // The id 0 exists just for the page's group without a folder, so it becomes undefined here.
    const filed = { ...moved, templateFolderId: target.folder.id || undefined };
    // Shows the move at once. The sort keys are rebuilt for the whole target folder, as the page
    // sorts by them.
    this.replace(rebuildSortIndex(order.map((template) => (template === moved ? filed : template))));
    const isStored = await this.responseMoved(filed, before, (latest) => reorder(latest, order, moved.id));
    if (isStored) this.vlmNotificationService.showSuccess('The templates order was successfully updated.');
  }

  private add(created: PresetResponse): void {
    // An entry with the same id is dropped first, so that a list which already has the new
    // template does not show it twice.
    this.templates.change((templates) => [created, ...templates.filter(({ id }) => id !== created.id)]);
    // The server puts the new one last; gaps in the numbers of the others could leave it among them.
    void this.responseMoved(created, this.templates.all(), (latest) => latest.filter(({ id }) => id !== created.id));
  }

  /** Stores a template's folder and the order there, which is made of that which the server has by now. */
  private async responseMoved(
    filed: PresetResponse,
    before: readonly PresetResponse[],
    arrange: (latest: readonly PresetResponse[]) => readonly PresetResponse[],
  ): Promise<boolean> {
    const { id, locationId, templateFolderId } = filed;
    // Kept to find out at the end whether the list was changed or loaded again during the
    // requests.
    const shown = this.templates.all();
    // Moves on with each step that succeeds, so that a failure falls back to the last state known
    // to be stored and not to the very beginning.
    let stored = before;
    const store = async () => {
      // A created template is already in before with its folder, so this step is skipped for it.
      if (before.find((template) => template.id === id)?.templateFolderId !== templateFolderId) {
        await this.api.updateResponseTemplateFolder(id, templateFolderId);
        stored = withChanges(before, [filed]);
      }
      // Read after the folder is stored, so that the moved template is found in its new folder,
      // together with what others have changed there.
      stored = await readLatest(this.load(locationId));
      const inFolder = stored.filter((template) => template.templateFolderId === templateFolderId);
      const order = rebuildSortIndex(arrange(inOrder(inFolder)));
      // A folder whose only template was just created leaves nothing to number, and then no
      // request is sent.
      if (order.length && !(await this.api.reorderPresetResponses(order)).WasSuccessful) return false;
      stored = withChanges(stored, order);
      return true;
    };
    // One after the other, since a late one would undo what came after it.
    const sent = this.lastOrder.then(store).catch(() => false);
    // The failure has already become false at this point, so the next order still runs after one
    // that went wrong.
    this.lastOrder = sent;
    const isStored = await sent;
    if (!isStored) {
      this.vlmNotificationService.showError(
        `There was a problem update templates. If this continues, please text us at ${AppConfig.velmoraPhone}.`,
      );
    }
    // The next one shows it all.
    if (isStored && sent !== this.lastOrder) return true;
    // The same array means that nothing has touched the list since, and the stored state can take
    // its place. Otherwise that would wipe out a newer change, so the server is asked again.
    if (this.templates.all() === shown) this.templates.change(() => stored);
    else this.templates.reload();
    return isStored;
  }

  private replace(changed: readonly SavedTemplate[]): void {
    this.templates.change((templates) => withChanges(templates, changed));
  }

  /**
   * Asks the server directly and leaves the list shown untouched.
   */
  private load(locationId: LocationId): Promise<readonly PresetResponse[]> {
    return this.lookupApiService.getPresetResponsesLookup(locationId);
  }
}

/**
 * Keeps the number and position of the rows and ignores changed templates that are not among them.
 * Fields missing in a change keep their value, but one present as undefined overwrites: that is
 * how a template leaves its folder.
 */
function withChanges(
  templates: readonly PresetResponse[],
  changed: readonly SavedTemplate[],
): readonly PresetResponse[] {
  const byId = new Map(changed.map((template) => [template.id, template]));
  return templates.map((template) => (byId.has(template.id) ? { ...template, ...byId.get(template.id) } : template));
}
