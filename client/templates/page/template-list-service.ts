import { inject, Service } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type { PresetResponse } from '../../business/lookups/templates';
import { PresetResponseApiService } from '../api/preset-response-api-service';
import type { SavedTemplate } from '../api/preset-response-map-service';
import type { EditingTemplate } from '../editing-template';
import { rebuildSortIndex } from '../sorting/rebuild-sort-index';
import { TemplateLookups } from '../template-lookups';
import type { TemplateFolderItem } from './template-folder-item';
import { inOrder, placeTemplate } from './template-folder-item';

/** The templates and folders of the page's dashboard, and every change of the templates. */
@Service({ autoProvided: false })
export class TemplateListService extends TemplateLookups {
  private readonly api = inject(PresetResponseApiService);

  /** Answers whether the template is stored. */
  async create({ template, addedAttachments }: EditingTemplate): Promise<boolean> {
    this.isBusy.set(true);
    try {
      const created = await this.api.createPresetResponse(template, addedAttachments);
      if (created.locationId === this.locationId) this.add(created);
    } catch {
      this.vlmNotificationService.showErrorWithPhone('There was a problem adding this Template.');
      return false;
    } finally {
      this.isBusy.set(false);
    }
    this.vlmNotificationService.showSuccess('The Template was added successfully.');
    return true;
  }

  /** Answers whether the changes are stored. */
  async update(editing: EditingTemplate): Promise<boolean> {
    this.isBusy.set(true);
    try {
      const saved = await this.api.updatePresetResponse(editing);
      this.replace([saved]);
    } catch {
      this.vlmNotificationService.showErrorWithPhone('There was a problem updating this Template.');
      return false;
    } finally {
      this.isBusy.set(false);
    }
    this.vlmNotificationService.showSuccess('The Template was updated successfully.');
    return true;
  }

  async remove({ id }: PresetResponse): Promise<void> {
    try {
      await this.api.deletePresetResponse(id);
    } catch {
      this.vlmNotificationService.showErrorWithPhone('There was a problem deleting this Template.');
      return;
    }
    this.templates.update((templates) => templates.filter((template) => template.id !== id));
    this.vlmNotificationService.showSuccess('The Template was removed.');
  }

  /** Puts a template at a place that is counted in the rows shown of a folder, its own or another one. */
  async move(moved: PresetResponse, target: TemplateFolderItem, index: number): Promise<void> {
    const order = placeTemplate(target, moved, index);
    if (order.every(({ id }, place) => id === target.templates[place]?.id)) return;
    const before = this.templates();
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
    const before = this.templates();
    const others = before.filter(({ templateFolderId }) => templateFolderId === created.templateFolderId);
    // The server puts the new one last; gaps in the numbers of the others could leave it among them.
    void this.responseMoved(inOrder(others), before, false);
    this.templates.update((templates) => [created, ...templates]);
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
    const isStored = await this.api.reorderPresetResponses(numbered).then(
      ({ WasSuccessful }) => WasSuccessful,
      () => false,
    );
    if (!isStored) this.putBack(before, shown);
    else if (announce) this.vlmNotificationService.showSuccess('The templates order was successfully updated.');
  }

  private replace(changed: readonly SavedTemplate[]): readonly PresetResponse[] {
    const byId = new Map(changed.map((template) => [template.id, template]));
    this.templates.update((templates) =>
      templates.map((template) => (byId.has(template.id) ? { ...template, ...byId.get(template.id) } : template)),
    );
    return this.templates();
  }

  /** Shows again what is stored, as far as it is known. */
  private putBack(before: readonly PresetResponse[], shown: readonly PresetResponse[]): void {
    this.vlmNotificationService.showError(
      `There was a problem update templates. If this continues, please text us at ${AppConfig.velmoraPhone}.`,
    );
    if (this.templates() === shown) this.templates.set(before);
    else if (this.locationId) void this.load(this.locationId);
  }
}
