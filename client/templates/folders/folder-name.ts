import type { TemplateFolder } from '../../business/lookups/templates';

const comparable = (name: string) => name.trim().toLowerCase();

/** Whether no other folder has the name; one that is not saved yet has the id 0. */
export function isFolderNameFree(folders: readonly TemplateFolder[], name: string, id = 0): boolean {
  const wanted = comparable(name);
  return !wanted || folders.every((folder) => folder.id === id || comparable(folder.name) !== wanted);
}
