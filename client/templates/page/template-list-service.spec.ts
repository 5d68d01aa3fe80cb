/*
 * Drives the list service through its public methods against mocked services and checks both the
 * order sent to the server and the folders as the page would show them. The variable server plays
 * the stored state: each lookup reads it anew, and a change of folder writes to it. Each test
 * begins with open, which waits for the first load, applies a search and returns helpers that read
 * the list afresh at every call. A reorder is not written back to server, so the order seen after
 * a successful move comes from the service's own merging.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { PresetResponse } from '../../business/lookups/templates';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../../testing/test-session';
import { PresetResponseApiService } from '../api/preset-response-api-service';
import { arrangeByFolders } from './template-folder-item';
import { TemplateListService } from './template-list-service';

describe('TemplateListService', () => {
  const api = {
    createPresetResponse: vi.fn(),
    reorderPresetResponses: vi.fn(),
    updateResponseTemplateFolder: vi.fn(),
  };
  // These lookups stand behind the lists as well as behind the service's second reading of the
  // templates before it stores an order.
  const lookups = { getPresetResponsesLookup: vi.fn(), getTemplateFoldersLookup: vi.fn() };
  let server: PresetResponse[];
  const toasts = { showError: vi.fn(), showFailure: vi.fn(), showSuccess: vi.fn() };

  // The id is the code of the name's first letter, and the assertions print that letter too, so
  // two templates of one test must not begin alike.
  const template = (name: string, sortKey: number, templateFolderId?: number) =>
    ({ id: name.charCodeAt(0), locationId: 1, name, response: '', sortKey, templateFolderId }) as PresetResponse;

  beforeEach(() => {
    // The mocks are made once for the whole suite, so calls and prepared answers of one test would
    // otherwise reach the next.
    for (const mock of [api, lookups, toasts].flatMap(Object.values)) mock.mockReset();
    api.reorderPresetResponses.mockResolvedValue({ WasSuccessful: true });
    lookups.getTemplateFoldersLookup.mockResolvedValue([
      { id: 3, name: 'Visits' },
      { id: 4, name: 'Empty' },
    ]);
    // Not in their order, as the server may send them.
    server = [
      template('d late', 3, 3),
      template('a visit', 0, 3),
      template('c visit', 2, 3),
      template('b late', 1, 3),
      template('x', 0),
    ];
    // Reads the variable at the time of the call, so that a test can replace server after the list
    // has loaded and the service meets the newer state.
    lookups.getPresetResponsesLookup.mockImplementation(async () => server);
    // Later lookups must find the template in its new folder, because the service picks the
    // templates to number by folder from a fresh answer.
    api.updateResponseTemplateFolder.mockImplementation(async (moved: number, templateFolderId?: number) => {
      server = server.map((each) => (each.id === moved ? { ...each, templateFolderId } : each));
    });
    TestBed.configureTestingModule({
      providers: [
        TemplateListService,
        { provide: PresetResponseApiService, useValue: api },
        { provide: LookupApiService, useValue: lookups },
        { provide: VlmNotificationService, useValue: toasts },
        new TestSession().providers,
      ],
    });
  });

  /** Lets the lists ask, and their answers come. */
  const settle = () => TestBed.inject(ApplicationRef).whenStable();

  // The search is applied after the first load has settled. Both helpers look up their items when
  // called, so a second move in one test starts from what the first one left.
  async function open(search = '') {
    const list = TestBed.inject(TemplateListService);
    await settle();
    list.templates.ask({ search });
    const items = () => arrangeByFolders(list.templates.all(), list.templates.rows(), list.folders());
    const shown = () =>
      items().map(({ folder, templates }) => `${folder.name}: ${templates.map(({ name }) => name[0])}`);
    const move = (name: string, folder: string, index: number) =>
      list.move(
        list.templates.all().find((each) => each.name === name)!,
        items().find((item) => item.folder.name === folder)!,
        index,
      );
    return { list, shown, move };
  }

  // With "late" the rows are b and d. Moving b to index 1 leaves d alone at index 0, so there is
  // no row to stand before and b goes to the end: a, c, d, b. Moving x to index 2 of a, b, c, d
  // puts it before c.
  it.each([
    { search: '', name: 'd late', folder: 'Visits', index: 1, order: 'adbc' },
    { search: '', name: 'a visit', folder: 'Visits', index: 3, order: 'bcda' },
    // The search leaves b and d: d before b is all that its user has said.
    { search: 'late', name: 'd late', folder: 'Visits', index: 0, order: 'adbc' },
    { search: 'late', name: 'b late', folder: 'Visits', index: 1, order: 'acdb' },
    { search: '', name: 'x', folder: 'Visits', index: 2, order: 'abxcd' },
    { search: '', name: 'x', folder: 'Empty', index: 0, order: 'x' },
  ])('stores the order that is shown: $name to $folder $index under "$search"', async (row) => {
    const { shown, move } = await open(row.search);
    await move(row.name, row.folder, row.index);
    const [[stored]] = api.reorderPresetResponses.mock.calls as [[PresetResponse[]]];
    // What went to the server is the whole folder, including the rows that the search hides.
    expect(stored.map(({ name }) => name[0]).join('')).toBe(row.order);
    // The numbers must run from 0 without gaps, whatever they were before.
    expect(stored.map(({ sortKey }) => sortKey)).toEqual(stored.map((_, index) => index));
    expect(shown()).toContain(`${row.folder}: ${[...row.order]}`);
  });

  // The index -1 counts as 0, which is where the template already stands, so the order stays equal
  // and no request goes out.
  it('leaves the first template of a folder on top when it is to go up', async () => {
    const { shown, move } = await open();
    const before = shown();
    await move('a visit', 'Visits', -1);
    expect([shown(), api.reorderPresetResponses.mock.calls.length]).toEqual([before, 0]);
  });

  it('puts back what could not be stored, and keeps what was', async () => {
    const { shown, move } = await open();
    const before = shown();
    // The folder is stored first. When that fails, nothing of the move has reached the server and
    // the order must not be sent at all.
    api.updateResponseTemplateFolder.mockRejectedValueOnce(new Error('Offline'));
    await move('x', 'Visits', 0);
    expect(shown()).toEqual(before);
    expect(api.reorderPresetResponses).not.toHaveBeenCalled();

    // An answer without success counts as a failure just like a rejected request.
    api.reorderPresetResponses.mockResolvedValueOnce({ WasSuccessful: false });
    await move('a visit', 'Visits', 3);
    expect(shown()).toEqual(before);

    // Here the folder is stored and the order is not. The template therefore stays in its new
    // folder instead of going back to Visits.
    api.reorderPresetResponses.mockRejectedValueOnce(new Error('Offline'));
    await move('a visit', 'Empty', 0);
    expect(shown()).toEqual(['Unassigned Templates: x', 'Visits: b,c,d', 'Empty: a']);
    // One error for each of the three moves, and no message of success.
    expect([toasts.showError.mock.calls.length, toasts.showSuccess.mock.calls.length]).toEqual([3, 0]);
  });

  it('puts a template among those that others have left in its folder', async () => {
    const { shown, move } = await open();
    // Meanwhile b and x are gone, e is new and c stands before a. The page still shows a, b, c, d
    // when the move begins.
    server = [template('c visit', 0, 3), template('a visit', 1, 3), template('e new', 2, 3), template('d late', 3, 3)];
    // On the page this gives b, c, a, d. In the newer list a keeps its place behind c, and e stays
    // before d.
    await move('a visit', 'Visits', 2);
    expect(shown()).toEqual(['Visits: c,a,e,d', 'Empty: ']);
    const [[stored]] = api.reorderPresetResponses.mock.calls as [[PresetResponse[]]];
    expect(stored.map(({ name }) => name[0])).toEqual(['c', 'a', 'e', 'd']);
  });

  it('shows templates only once their folders are known, and asks for both again', async () => {
    // Just the folders fail, while the templates arrive. The combined list must still count as
    // failed and show no rows.
    lookups.getTemplateFoldersLookup.mockRejectedValueOnce(new Error('Offline'));
    const { list } = await open();
    expect([list.templates.rows(), list.templates.isLoaded(), list.templates.hasFailed()]).toEqual([[], false, true]);
    list.templates.reload();
    await settle();
    expect([list.templates.rows().length, list.templates.hasFailed()]).toEqual([5, false]);
  });
});
