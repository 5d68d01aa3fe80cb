import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { PresetResponseMms } from '../../business/lookups/templates';
import type { AddedFile } from '../../composer/form/form-message';
import { newEditingTemplate } from '../editing-template';
import { TestSession } from '../../testing/test-session';
import { PresetResponseApiService } from './preset-response-api-service';
import { PresetResponseMapService } from './preset-response-map-service';

describe('PresetResponseApiService', () => {
  const file = { blob: new File(['picture'], 'a') } as AddedFile;
  const stored = (id: number) => ({ id }) as PresetResponseMms;

  function create() {
    TestBed.configureTestingModule({
      providers: [new TestSession().providers, PresetResponseApiService, PresetResponseMapService],
    });
    return { api: TestBed.inject(PresetResponseApiService), http: TestBed.inject(HttpTestingController) };
  }

  /** The fields of a sent form, in order. */
  const fieldsOf = (body: unknown) =>
    [...(body as FormData)].map(([name, value]) => `${name}=${value instanceof Blob ? 'file' : value}`);

  it.each([
    { template: { locationId: 7, name: 'Hello' }, files: undefined, sent: ['Response=', 'TemplateFolderId=undefined'] },
    {
      template: { locationId: 7, name: 'Hello', response: 'Hi $[MF_1]', templateFolderId: 3 },
      files: [file, file],
      sent: ['Response=Hi $[MF_1]', 'TemplateFolderId=3', 'attachments=file', 'attachments=file'],
    },
  ])('adds a template with $sent', ({ template, files, sent }) => {
    const { api, http } = create();
    void api.createPresetResponse(template, files);
    const { body, headers } = http.expectOne({ method: 'POST' }).request;
    expect(fieldsOf(body)).toEqual(['LocationId=7', 'Name=Hello', ...sent]);
    expect(headers.has('Content-Type')).toBe(false);
  });

  it('changes a template, its stored attachments by their ids', async () => {
    const { api, http } = create();
    const editing = newEditingTemplate(true, { id: 5, locationId: 7, name: 'Hello', response: '' });
    editing.removedAttachments = [stored(12), stored(15)];
    const saved = api.updatePresetResponse(editing);
    const request = http.expectOne({ method: 'PUT' });
    expect(fieldsOf(request.request.body)).toEqual([
      'Id=5',
      'LocationId=7',
      'Name=Hello',
      'Response=',
      'TemplateFolderId=undefined',
      'removingAttachmentIds=12,15',
    ]);
    const attachments = [
      { id: 16, mediaUrl: 'https://files.example/a.pdf?se=1', mimeType: 'application/pdf', size: 9 },
    ];
    request.flush({ id: 5, name: 'Hello', response: '', attachments });
    expect((await saved).attachments).toEqual([
      {
        id: 16,
        url: 'https://files.example/a.pdf?se=1',
        mimeType: 'application/pdf',
        size: 9,
        isVideo: false,
        isPdf: true,
      },
    ]);
  });
});
