import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { PresetResponse } from '../../business/lookups/templates';
import { ApiResponse } from '../../core/api/api-messages';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { TestSession } from '../../testing/test-session';
import { PresetResponseApiService } from '../api/preset-response-api-service';
import type { PresetResponseEditData } from '../editor/preset-response-edit-dialog';
import { PresetResponsePageComponent } from './preset-response-page';

describe('PresetResponsePageComponent', () => {
  const api = { createPresetResponse: vi.fn(), updatePresetResponse: vi.fn() };
  const ask = vi.fn();
  let session: TestSession;
  let stored: PresetResponse[];
  const template = { id: 5, locationId: 1, name: 'Hello', response: 'Hi', sortKey: 0, attachments: [] };

  beforeEach(() => {
    for (const mock of [...Object.values(api), ask]) mock.mockReset();
    session = new TestSession({ phoneNumbers: [{ id: 1, hasManagerPermissions: true }] });
    stored = [template];
    const lookups = {
      getPresetResponsesLookup: async () => stored,
      getTemplateFoldersLookup: async () => [],
    };
    const cache = { getCustomFields: async () => [], getReviewsCampaignLookups: async () => [] };
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        { provide: PresetResponseApiService, useValue: api },
        { provide: DialogService, useValue: { ask } },
        { provide: LookupApiService, useValue: lookups },
        { provide: LookupCacheService, useValue: cache },
      ],
    });
  });

  async function open() {
    const fixture = TestBed.createComponent(PresetResponsePageComponent);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const button = (name: string) =>
      [...page.querySelectorAll('button')].find((each) => (each.title || each.textContent.trim()) === name);
    const press = async (name: string) => {
      button(name)!.click();
      await fixture.whenStable();
    };
    return { fixture, page, button, press };
  }

  /** A user who types a name, and then saves or gives up. */
  const type = (name: string, isSaved: boolean) => async (_dialog: unknown, data: PresetResponseEditData) => {
    data.editingTemplate.template.name = name;
    return isSaved ? data.editingTemplate : undefined;
  };

  it('leaves a template alone when its editor is cancelled', async () => {
    const { page, press } = await open();
    ask.mockImplementationOnce(type('Goodbye', false));
    await press('Edit Hello');
    expect(api.updatePresetResponse).not.toHaveBeenCalled();
    expect(page.querySelector('vlm-template-row')?.textContent).toContain('Hello');
  });

  it('offers what was typed again when it could not be saved', async () => {
    const { page, press } = await open();
    ask.mockImplementation(type('Goodbye', true));
    api.updatePresetResponse.mockRejectedValueOnce(new ApiResponse());
    api.updatePresetResponse.mockImplementationOnce(async ({ template: saved }) => saved);
    await press('Edit Hello');
    const records = ask.mock.calls.map(([, data]) => data.editingTemplate);
    expect([records.length, records[0] === records[1]]).toEqual([2, true]);
    expect(page.querySelector('vlm-template-row')?.textContent).toContain('Goodbye');
  });

  it('keeps what others have changed of a template, and brings back none that they have deleted', async () => {
    const { press } = await open();
    stored = [{ ...template, response: 'Good morning', templateFolderId: 3 }];
    ask.mockImplementationOnce(type('Goodbye', true));
    await press('Edit Hello');
    const [{ template: sent }] = api.updatePresetResponse.mock.lastCall!;
    expect(sent).toMatchObject({ name: 'Goodbye', response: 'Good morning', templateFolderId: 3 });

    stored = [];
    ask.mockImplementationOnce(type('Hello again', true));
    await press('Edit Hello');
    expect(api.updatePresetResponse).toHaveBeenCalledOnce();
  });

  it('lets only managers change templates, also when a role ends while the page is open', async () => {
    const { fixture, page, button } = await open();
    const editButton = button('Edit Hello')!;
    session.show({ id: 1, hasManagerPermissions: false });
    editButton.click();
    await fixture.whenStable();
    expect(ask).not.toHaveBeenCalled();
    expect([button('Edit Hello'), button('NEW TEMPLATE'), button('Manage Folders')]).toEqual([
      undefined,
      undefined,
      undefined,
    ]);
    expect(page.textContent).toContain('Hello');
  });
});
