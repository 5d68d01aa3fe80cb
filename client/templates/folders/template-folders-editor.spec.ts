import { TestBed } from '@angular/core/testing';
import { ApiResponse } from '../../core/api/api-messages';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { TemplateFolder } from '../../business/lookups/templates';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { PresetResponseDomainApiService } from '../api/preset-response-domain-api-service';
import { TestSession } from '../../testing/test-session';
import { TemplateFoldersEditorComponent } from './template-folders-editor';

describe('TemplateFoldersEditorComponent', () => {
  const api = { upsertTemplateFolder: vi.fn(), reorderTemplateFolders: vi.fn() };

  async function open() {
    for (const mock of Object.values(api)) mock.mockReset();
    api.upsertTemplateFolder.mockImplementation(async (folder: TemplateFolder) => ({ ...folder, id: folder.id || 9 }));
    const folders = ['Visits', 'Billing'].map((name, sortKey) => ({ id: sortKey + 1, name, locationId: 1, sortKey }));
    const record: { result?: boolean } = {};
    const dialogs = {
      subscribeDialogEvent: () => ({ add: vi.fn(), unsubscribe: vi.fn() }),
      getData: () => record,
      getModalSafe: vi.fn(),
    };
    TestBed.configureTestingModule({
      providers: [
        new TestSession({ isAdministrator: true }).providers,
        { provide: DialogService, useValue: dialogs },
        { provide: PresetResponseDomainApiService, useValue: api },
        { provide: LookupApiService, useValue: { getTemplateFoldersLookup: async () => folders } },
      ],
    });
    const fixture = TestBed.createComponent(TemplateFoldersEditorComponent);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const press = async (name: string) => {
      [...page.querySelectorAll('button')]
        .find((each) => (each.ariaLabel ?? each.textContent.trim()) === name)!
        .click();
      await fixture.whenStable();
    };
    const enter = async (text: string) => {
      const box = page.querySelector('input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await fixture.whenStable();
      box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
      box.form?.requestSubmit();
      await fixture.whenStable();
    };
    const names = () => [...page.querySelectorAll('span.vlm-folder__name')].map(({ textContent }) => textContent);
    return { record, folders, page, press, enter, names };
  }

  it.each([
    { typed: ' VISITS ', names: ['Visits', 'Billing'], sent: 0 },
    { typed: '', names: ['Visits', 'Billing'], sent: 0 },
    { typed: 'BILLING', names: ['Visits', 'BILLING'], sent: 1 },
  ])('renames Billing to "$typed"', async ({ typed, names: expected, sent }) => {
    const { press, enter, names, record } = await open();
    await press('Rename Billing');
    await enter(typed);
    expect([names(), api.upsertTemplateFolder.mock.calls.length]).toEqual([expected, sent]);
    expect(record.result).toBe(sent ? true : undefined);
  });

  it('leaves a renamed folder where others have put it', async () => {
    const { folders, press, enter } = await open();
    folders[1] = { ...folders[1], sortKey: 0 };
    await press('Rename Billing');
    await enter('Bills');
    expect(api.upsertTemplateFolder.mock.lastCall).toEqual([{ id: 2, name: 'Bills', locationId: 1, sortKey: 0 }]);
  });

  it('keeps a name that could not be saved, and puts the new folder last', async () => {
    const { page, press, enter, names } = await open();
    await press('NEW FOLDER');
    await enter('visits');
    expect(api.upsertTemplateFolder).not.toHaveBeenCalled();
    api.upsertTemplateFolder.mockRejectedValueOnce(new ApiResponse());
    await enter('Reviews');
    expect([page.querySelector('input')!.value, names()]).toEqual(['Reviews', ['Visits', 'Billing']]);
    await enter('Reviews');
    expect([page.querySelector('input')!.value, names()]).toEqual(['', ['Visits', 'Billing', 'Reviews']]);
    const [[stored]] = api.reorderTemplateFolders.mock.calls as [[TemplateFolder[]]];
    expect(stored.map(({ id, sortKey }) => [id, sortKey])).toEqual([
      [1, 0],
      [2, 1],
      [9, 2],
    ]);
  });
});
