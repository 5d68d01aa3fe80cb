import type { PresetResponse, TemplateFolder } from '../../business/lookups/templates';

/** A folder as the page shows it. */
export interface TemplateFolderItem {
  /** The id 0 stands for the templates in no folder. */
  folder: Pick<TemplateFolder, 'id' | 'name'>;
  /** In the order that their users see. */
  templates: readonly PresetResponse[];
  /** Those that the search leaves. */
  filteredTemplates: readonly PresetResponse[];
}

const unassignedFolder = { id: 0, name: 'Unassigned Templates' };

export const inOrder = (templates: readonly PresetResponse[]) => templates.toSorted((a, b) => a.sortKey - b.sortKey);

/** Each folder with its templates, also an empty one, after the templates in no folder. */
export function arrangeByFolders(
  templates: readonly PresetResponse[],
  foundTemplates: readonly PresetResponse[],
  folders: readonly TemplateFolder[],
): TemplateFolderItem[] {
  const found = new Set(foundTemplates);
  const items = [unassignedFolder, ...folders].map((folder) => {
    const inFolder = templates.filter(({ templateFolderId }) => (templateFolderId ?? 0) === folder.id);
    const sorted = inOrder(inFolder);
    return { folder, templates: sorted, filteredTemplates: sorted.filter((template) => found.has(template)) };
  });
  return items.filter(({ folder, templates: { length } }) => folder !== unassignedFolder || length > 0);
}

/** The folder's templates with one of them, or of another folder, at a place counted in the rows that are shown. */
export function placeTemplate(
  { templates, filteredTemplates }: TemplateFolderItem,
  moved: PresetResponse,
  index: number,
): PresetResponse[] {
  const isOther = ({ id }: PresetResponse) => id !== moved.id;
  const next = filteredTemplates.filter(isOther)[Math.max(index, 0)];
  const others = templates.filter(isOther);
  others.splice(next ? others.indexOf(next) : others.length, 0, moved);
  return others;
}
