/*
 * Checks the grouping of templates as a plain function first, and then the selector component with
 * mocked services. The component tests look at what can go wrong with timing and failures: an
 * answer that comes too late, and a list of recent templates that can be neither read nor written.
 * Each of them starts from mocks that answer with empty lists and overrides what it needs.
 */
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { PresetResponse } from '../../business/lookups/templates';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { PresetResponseDomainApiService } from '../api/preset-response-domain-api-service';
import { TemplateFoldersService } from '../folders/template-folders-service';
import { provoked } from '../../testing/provoked';
import { groupTemplates } from './template-group';
import { TemplatesSelectorComponent } from './templates-selector';

/**
 * Has just the fields that these tests touch, hence the cast through unknown.
 */
const template = (id: number, templateFolderId?: number) =>
  ({
    id,
    locationId: 1,
    name: `Name ${id}`,
    response: 'Text',
    templateFolderId,
    attachments: [],
  }) as unknown as PresetResponse;

it('groups templates by use and by folder', () => {
  const templates = [template(3, 8), template(7), template(9, 8)];
  const folders = [
    { id: 8, name: 'W'.repeat(60), locationId: 1, sortKey: 0 },
    { id: 2, name: 'i', locationId: 1, sortKey: 1 },
  ];
  // The measure stands in for real text widths: 60 letters give 590, and with 48 added 638, which
  // is cut to 450. One letter gives 0, and its 48 are raised to 50.
  const describe = (recentIds: number[], list = templates) =>
    groupTemplates(list, folders, recentIds, (name) => name.length * 10 - 10).map(
      ({ code, responses, width }) => `${code} ${width}: ${responses.map(({ id }) => id)}`,
    );
  // The recent ids are turned round to 9, 4, 7, 3, and 4 drops out because no template has it.
  expect(describe([3, 7, 4, 9])).toEqual([
    'all 54: 3,7,9',
    'recent 84: 9,7,3',
    'unassigned 116: 7',
    '8 450: 3,9',
    '2 50: ',
  ]);
  // Without templates the group of unassigned ones disappears, while empty folders stay.
  expect(describe([], [])).toEqual(['all 54: ', 'recent 84: ', '8 450: ', '2 50: ']);
});

describe('TemplatesSelectorComponent', () => {
  const api = { getRecentResponses: vi.fn(), setRecentResponse: vi.fn() };
  const lookups = { getPresetResponsesLookup: vi.fn(), getTemplateFoldersLookup: vi.fn() };

  beforeEach(() => {
    for (const mock of [...Object.values(api), ...Object.values(lookups)]) mock.mockReset().mockResolvedValue([]);
    // Without a drawing context the component must still come up with widths for its groups.
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
    const cache = { getCustomFields: async () => [], getReviewsCampaignLookups: async () => [] };
    TestBed.configureTestingModule({
      providers: [
        { provide: PresetResponseDomainApiService, useValue: api },
        { provide: LookupApiService, useValue: lookups },
        { provide: LookupCacheService, useValue: cache },
        { provide: TemplateFoldersService, useValue: { canManage: () => false } },
      ],
    });
  });

  it('shows the dashboard asked for last, also when an earlier answer comes later', async () => {
    // Is replaced at once when the promise below is made, so the test decides when the first
    // answer comes.
    let answerFirst = (_templates: PresetResponse[]): void => undefined;
    lookups.getPresetResponsesLookup
      .mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)))
      .mockResolvedValueOnce([template(2)]);
    const fixture = TestBed.createComponent(TemplatesSelectorComponent);
    const page = fixture.nativeElement as HTMLElement;
    fixture.componentRef.setInput('locationId', 1);
    // Sends the request for location 1. Without this step the input would go straight to 2, and
    // that request would get the answer held back.
    fixture.detectChanges();
    fixture.componentRef.setInput('locationId', 2);
    await fixture.whenStable();
    // By now location 2 is shown, and this answer for location 1 must not take its place.
    answerFirst([template(1)]);
    await fixture.whenStable();
    expect([...page.querySelectorAll('b')].map(({ textContent }) => textContent)).toEqual(['Name 2']);
  });

  it('hands over a template at once, whatever becomes of the report', async () => {
    provoked('Offline');
    lookups.getPresetResponsesLookup.mockResolvedValue([template(5)]);
    api.getRecentResponses.mockRejectedValue(new Error('Offline'));
    api.setRecentResponse.mockRejectedValue(new Error('Offline'));
    const fixture = TestBed.createComponent(TemplatesSelectorComponent);
    fixture.componentRef.setInput('locationId', 1);
    const page = fixture.nativeElement as HTMLElement;
    // The templates appear although the recent ones could not be loaded.
    await vi.waitFor(() => expect(page.textContent).toContain('Name 5'));
    const chosen: number[] = [];
    fixture.componentInstance.onSelect.subscribe(({ id }) => chosen.push(id));
    page.querySelector<HTMLElement>('.vlm-template__left')!.click();
    // Checked right after the click without waiting, so the template is handed over before the
    // report can fail. The report carries the template's id and its location.
    expect([chosen, api.setRecentResponse.mock.calls]).toEqual([[5], [[5, 1]]]);
  });
});
