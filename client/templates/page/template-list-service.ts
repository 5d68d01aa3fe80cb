import { computed, inject, Service } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type { PresetResponse } from '../../business/lookups/templates';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { removeRow } from '../../kit/lists/row-changes';
import type { WholeList } from '../../kit/lists/whole-list';
import { attempt } from '../../kit/requests/attempt';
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
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly lists = templateLists(() => this.permissionsService.currentLocation?.id);
  private readonly both = [this.lists.templates, this.lists.folders];

  readonly saving = attempt();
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
    reload: () => this.both.forEach((list) => list.reload()),
  };

  /** Answers whether the template is stored. */
  async create({ template, addedAttachments }: EditingTemplate): Promise<boolean> {
    const created = await this.saving.run('There was a problem adding this Template.', () =>
      this.api.createPresetResponse(template, addedAttachments),
    );
    if (!created) return false;
    if (created.locationId === this.permissionsService.currentLocation?.id) this.add(created);
    this.vlmNotificationService.showSuccess('The Template was added successfully.');
    return true;
  }

  /** Answers whether the changes are stored. */
  async update(editing: EditingTemplate): Promise<boolean> {
    const saved = await this.saving.run(
      'There was a problem updating this Template.',
      () => this.api.updatePresetResponse(editing),
      editing.template.id,
    );
    if (!saved) return false;
    this.replace([saved]);
    this.vlmNotificationService.showSuccess('The Template was updated successfully.');
    return true;
  }

  async remove({ id }: PresetResponse): Promise<void> {
    const isRemoved = await this.saving.run(
      'There was a problem deleting this Template.',
      () => this.api.deletePresetResponse(id),
      id,
    );
    if (!isRemoved) return;
    removeRow(this.templates, id);
    this.vlmNotificationService.showSuccess('The Template was removed.');
  }

  /** Puts a template at a place that is counted in the rows shown of a folder, its own or another one. */
  async move(moved: PresetResponse, target: TemplateFolderItem, index: number): Promise<void> {
    const order = placeTemplate(target, moved, index);
    if (order.every(({ id }, place) => id === target.templates[place]?.id)) return;
    const before = this.templates.all();
    const templateFolderId = target.folder.id || undefined;
    const file = (template: PresetResponse) =>
      template.id === moved.id ? { ...template, templateFolderId } : template;
    const filed = order.map(file);
    if (templateFolderId !== moved.templateFolderId) {
      const shown = this.replace(rebuildSortIndex(filed));
      try {
        await this.api.updateResponseTemplateFolder(moved.id, templateFolderId);
      } catch {
        this.putBack(before, shown);
        return;
      }
    }
    await this.responseMoved(filed, before.map(file));
  }

  private add(created: PresetResponse): void {
    const before = this.templates.all();
    const others = before.filter(({ templateFolderId }) => templateFolderId === created.templateFolderId);
    // The server puts the new one last; gaps in the numbers of the others could leave it among them.
    void this.responseMoved(inOrder(others), before, false);
    this.templates.change((templates) => [created, ...templates]);
  }

  /** Numbers a folder's templates in the given order and stores that. */
  private async responseMoved(
    order: readonly PresetResponse[],
    before: readonly PresetResponse[],
    announce = true,
  ): Promise<void> {
    if (!order.length) return;
    const numbered = rebuildSortIndex(order);
    const shown = this.replace(numbered);
    // One after the other, since a late one would undo what came after it.
    const sent = this.lastOrder.then(async () => {
      try {
        return (await this.api.reorderPresetResponses(numbered)).WasSuccessful;
      } catch {
        return false;
      }
    });
    this.lastOrder = sent;
    if (!(await sent)) this.putBack(before, shown);
    else if (announce) this.vlmNotificationService.showSuccess('The templates order was successfully updated.');
  }

  private replace(changed: readonly SavedTemplate[]): readonly PresetResponse[] {
    const byId = new Map(changed.map((template) => [template.id, template]));
    this.templates.change((templates) =>
      templates.map((template) => (byId.has(template.id) ? { ...template, ...byId.get(template.id) } : template)),
    );
    return this.templates.all();
  }

  /** Shows again what is stored, as far as it is known. */
  private putBack(before: readonly PresetResponse[], shown: readonly PresetResponse[]): void {
    this.vlmNotificationService.showError(
      `There was a problem update templates. If this continues, please text us at ${AppConfig.velmoraPhone}.`,
    );
    if (this.templates.all() === shown) this.templates.change(() => before);
    else this.templates.reload();
  }
}
