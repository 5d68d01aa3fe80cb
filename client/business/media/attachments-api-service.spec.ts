/*
 * Checks what AttachmentsApiService sends and how it reads the answers, against Angular's testing
 * backend, so no request leaves the test. A test starts the call without awaiting it, catches the
 * request, and flushes an answer where the result matters. Awaiting before the flush would hang,
 * as nothing would have answered yet.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AppConfig } from '../../core/config/app-config';
import { TestSession } from '../../testing/test-session';
import { AttachmentsApiService } from './attachments-api-service';

describe('AttachmentsApiService', () => {
  const root = `${AppConfig.api.apiConfig.urlWS}/attachments`;
  let service: AttachmentsApiService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: new TestSession().providers });
    service = TestBed.inject(AttachmentsApiService);
    http = TestBed.inject(HttpTestingController);
  });

  it('uploads a file under its name and answers its stored form', async () => {
    const stored = service.attachMms({ file: new Blob(['%PDF']), filename: 'plan.pdf', size: 4 });
    const sent = http.expectOne({ method: 'POST', url: root });
    expect((sent.request.body as FormData).get('file')).toMatchObject({ name: 'plan.pdf' });
    // The browser must set this header itself, because it chooses the boundary that separates the
    // parts of the form.
    expect(sent.request.headers.has('Content-Type')).toBe(false);
    // Differs from the upload on purpose, with size 3 instead of 4 and a video type, so the result
    // can only come from the answer.
    sent.flush({ MMSMedia: { MediaURL: '/media/1.mp4', MimeType: 'video/mp4', ShouldBeCopied: false, Size: 3 } });
    expect(await stored).toEqual({
      url: '/media/1.mp4',
      mimeType: 'video/mp4',
      isVideo: true,
      shouldBeCopied: false,
      size: 3,
    });
  });

  it('deletes by the address, its own query included', () => {
    void service.removeMms('/media/1.png?se=2026&sig=a+b');
    const { request } = http.expectOne(({ method, url }) => method === 'DELETE' && url === root);
    // Unless encoded, the & would start another parameter and the + would be read as a space.
    expect(new URL(request.urlWithParams, 'http://x').searchParams.get('url')).toBe('/media/1.png?se=2026&sig=a+b');
  });

  it('asks for fresh addresses in the order of the items', async () => {
    // 'b' stands before 'a' so that any sorting on the way would show.
    const renewed = service.renewAttachmentUrls([{ url: 'b' }, { url: 'a' }], 7);
    const sent = http.expectOne(`${root}/renew-urls`);
    expect(sent.request.body).toEqual({ locationId: 7, urls: ['b', 'a'] });
    sent.flush(['b2', 'a2']);
    expect(await renewed).toEqual(['b2', 'a2']);
  });
});
