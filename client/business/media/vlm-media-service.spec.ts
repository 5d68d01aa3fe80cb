/*
 * Checks VlmMediaService against addresses and lists that need no server. A fresh injector before
 * each test supplies the real service with Angular's HTTP testing backend, so the sound test has
 * to answer its request by hand, and the picture test does the same with a DOM event.
 */
import { DOCUMENT } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VlmMediaService } from './vlm-media-service';

describe('VlmMediaService', () => {
  let service: VlmMediaService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    service = TestBed.inject(VlmMediaService);
  });

  it('tells documents and videos by type and address, also in signed and data addresses', () => {
    // The signed PDF is told by its path, although its query ends in ".png", and a PDF name inside
    // a query does not count. The signed MP4 ends in its query, so it is a video just when the
    // type says so.
    const cases: [url: string, mimeType: string, isPdf: boolean, isVideo: boolean][] = [
      ['/media/plan.pdf?se=2026-01-01&sig=a.png', '', true, false],
      ['/media/plan.png?name=plan.pdf', '', false, false],
      ['data:application/pdf;base64,JVBERi0=', '', true, false],
      ['data:image/png;base64,iVBORw0=', 'image/png', false, false],
      ['', '', false, false],
      ['/media/clip.mp4', '', false, true],
      ['/media/clip.mp4?se=2026-01-01', '', false, false],
      ['/media/clip.mp4?se=2026-01-01', 'video/mp4', false, true],
    ];
    for (const [url, mimeType, isPdf, isVideo] of cases) {
      // The second argument names the address in a failure, since all cases share one test.
      expect(service.mapMediaUploaded({ url, mimeType }), url).toEqual({ url, mimeType, isPdf, isVideo });
    }
  });

  it('puts documents first and leaves the given list alone', () => {
    // Mixed order shows that each group keeps its sequence.
    const items = ['1.png', '1.pdf', '2.png', '2.pdf'].map((url) => ({ url }));
    const sorted = service.sortAttachements(items);
    expect(sorted.map(({ url }) => url)).toEqual(['1.pdf', '2.pdf', '1.png', '2.png']);
    expect(items[0]?.url).toBe('1.png');
  });

  it('fails instead of waiting for a picture that never comes', async () => {
    const image = TestBed.inject(DOCUMENT).createElement('img');
    // The element is made before the spy is set, and the service's next createElement call then
    // returns this same one.
    vi.spyOn(document, 'createElement').mockReturnValueOnce(image);
    const loaded = service.loadImage('/media/gone.png');
    // loadImage sets its handlers before it returns, so the event already finds them.
    image.dispatchEvent(new Event('error'));
    await expect(loaded).rejects.toThrow('The picture could not be loaded.');
  });

  it('plays a sound from its packaged text', async () => {
    const sound = service.getMedia('Bell.txt');
    // The request is pending by now because getMedia runs up to its first await at once; the
    // promise settles after the flush.
    TestBed.inject(HttpTestingController).expectOne('vlm-assets/Bell.txt').flush('UklGRg==');
    expect((await sound).src).toBe('data:audio/wav;base64, UklGRg==');
  });
});
