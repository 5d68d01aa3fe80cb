import type { TemplateFolderDto } from '../client/business/lookups/lookups-dto.ts';
import { dashboardFor, finder, managedDashboardFor } from './business/access.ts';
import { savedAttachments } from './business/form-attachments.ts';
import type { Template, User } from './business/records.ts';
import { listOf, number, read, record, text } from './http/checks.ts';
import type { Call } from './http/router.ts';
import { HttpError } from './http/router.ts';
import { templateDto } from './lookups.ts';
import type { Parts } from './parts.ts';

/** So many templates count as recent. */
const recentLength = 5;

/** Message templates and their folders; who manages a dashboard may change them. */
export function addTemplates({ router, business, addresses }: Parts): void {
  /** The latest last, by user and dashboard. */
  const recent = new Map<string, number[]>();

  const templateOf = finder(business, business.templates, 'template', managedDashboardFor);
  const folderOf = finder(business, business.templateFolders, 'folder', managedDashboardFor);

  /** The folder of a template's dashboard that a request names; clients write "undefined" for none. */
  function folderIdOf(user: User, { locationId }: Template, id: string | null): number | undefined {
    if (!id || id === 'undefined' || id === '0') return undefined;
    return folderOf(user, id, locationId).id;
  }

  function fill(template: Template, call: Call): Template {
    const { form, user } = call;
    const name = (form.get('Name') ?? '').trim();
    if (!name) throw new HttpError(400, 'The template needs a name.');
    const folderId = folderIdOf(user, template, form.get('TemplateFolderId'));
    template.attachments = savedAttachments(business, template.locationId, template.attachments, call);
    template.name = name;
    template.response = form.get('Response') ?? '';
    move(template, folderId);
    return template;
  }

  function move(template: Template, folderId: number | undefined): void {
    if (template.templateFolderId === folderId) return;
    if (folderId === undefined) delete template.templateFolderId;
    else template.templateFolderId = folderId;
  }

  const dto = (template: Template) => templateDto(business, addresses, template);

  router.on('POST', 'webservices/presetresponses', (call) => {
    const { id: locationId } = managedDashboardFor(business, call.user, call.form.get('LocationId'));
    const sortKey = business.templates.filter((each) => each.locationId === locationId).length;
    const template = fill({ id: business.newId(), locationId, name: '', response: '', sortKey, attachments: [] }, call);
    business.templates.push(template);
    return dto(template);
  });

  router.on('PUT', 'webservices/presetresponses', (call) => {
    const { id, name, response, templateFolderId, attachments } = fill(
      templateOf(call.user, call.form.get('Id')),
      call,
    );
    return {
      id,
      name,
      response,
      templateFolderId,
      attachments: attachments.map(({ id: attachmentId, file }) => {
        const { mimeType, data } = business.files.get(file)!;
        return { id: attachmentId, mediaUrl: addresses.of(file), mimeType, size: data.length };
      }),
    };
  });

  router.on('DELETE', 'webservices/presetresponses/:id', ({ user, path }) => {
    business.templates.splice(business.templates.indexOf(templateOf(user, path.id)), 1);
  });

  router.on('PUT', 'webservices/presetresponses/reorder', ({ user, body }) => {
    const { changedOrders } = read(body, { changedOrders: listOf(record({ id: number, sortKey: number })) });
    const found = changedOrders.map(({ id, sortKey }) => ({ template: templateOf(user, id), sortKey }));
    for (const { template, sortKey } of found) template.sortKey = sortKey;
    return { WasSuccessful: true };
  });

  router.on('PUT', 'webservices/presetresponses/:id/template-folders/:folderId', ({ user, path }) => {
    const template = templateOf(user, path.id);
    move(template, folderIdOf(user, template, path.folderId));
  });

  const recentOf = (user: User, locationId: number) => recent.get(`${user.id}:${locationId}`) ?? [];
  router.on('GET', 'webservices/location/:id/presetresponses/recent', ({ user, path }) =>
    recentOf(user, dashboardFor(business, user, path.id).id),
  );
  router.on('PUT', 'webservices/location/:id/presetresponses/:templateId/recent', ({ user, path }) => {
    const { id } = dashboardFor(business, user, path.id);
    const templateId = Number(path.templateId);
    const others = recentOf(user, id).filter((each) => each !== templateId);
    recent.set(`${user.id}:${id}`, [...others, templateId].slice(-recentLength));
  });

  router.on('PUT', 'webservices/template-folders', ({ user, body }): TemplateFolderDto => {
    const { id, sortInd, ...wanted } = read<TemplateFolderDto>(body, {
      id: number,
      name: text,
      locationId: number,
      sortInd: number,
    });
    const { id: locationId } = managedDashboardFor(business, user, wanted.locationId);
    const name = wanted.name.trim();
    const isTaken = business.templateFolders.some(
      (each) => each.locationId === locationId && each.id !== id && each.name.toLowerCase() === name.toLowerCase(),
    );
    if (!name) throw new HttpError(400, 'The folder needs a name.');
    if (isTaken) throw new HttpError(400, 'There is a folder with this name already.');
    let folder = id ? folderOf(user, id, locationId) : undefined;
    if (!folder) {
      folder = { id: business.newId(), locationId, name, sortKey: sortInd };
      business.templateFolders.push(folder);
    }
    folder.name = name;
    return { id: folder.id, name, locationId, sortInd: folder.sortKey };
  });
  router.on('PUT', 'webservices/template-folders/reorder', ({ user, body }) => {
    const { reorder } = read(body, { reorder: listOf(record({ id: number, sortInd: number })) });
    const found = reorder.map(({ id, sortInd }) => ({ folder: folderOf(user, id), sortInd }));
    for (const { folder, sortInd } of found) folder.sortKey = sortInd;
  });
  router.on('DELETE', 'webservices/template-folders/:id', ({ user, path }) => {
    const folder = folderOf(user, path.id);
    business.templateFolders.splice(business.templateFolders.indexOf(folder), 1);
    for (const template of business.templates) if (template.templateFolderId === folder.id) move(template, undefined);
  });
}
