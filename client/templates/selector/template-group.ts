import type { PresetResponse, TemplateFolder } from '../../business/lookups/templates';

/** A chip above the list, with the templates that it stands for. */
export interface TemplateSelectorGroup {
  /** "all", "recent", "unassigned" or the folder's id. */
  code: string;
  name: string;
  responses: readonly PresetResponse[];
  /** In pixels. */
  width: number;
}

/** All of them, those used lately, those in no folder if there are any, then each folder. */
export function groupTemplates(
  templates: readonly PresetResponse[],
  folders: readonly TemplateFolder[],
  recentIds: readonly number[],
  measure: (name: string) => number,
): TemplateSelectorGroup[] {
  const inFolder = (id: number) => templates.filter(({ templateFolderId }) => (templateFolderId ?? 0) === id);
  // The server tells the latest one last.
  const recent = recentIds.toReversed().flatMap((id) => templates.find((template) => template.id === id) ?? []);
  const unassigned = inFolder(0);
  return [
    { code: 'all', name: 'All', responses: templates, width: 54 },
    { code: 'recent', name: 'Recent', responses: recent, width: 84 },
    ...(unassigned.length ? [{ code: 'unassigned', name: 'Unassigned', responses: unassigned, width: 116 }] : []),
    ...folders.map(({ id, name }) => ({
      code: String(id),
      name,
      responses: inFolder(id),
      width: Math.min(450, Math.max(50, measure(name) + 48)),
    })),
  ];
}
