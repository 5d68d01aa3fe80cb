import { TestBed } from '@angular/core/testing';
import type { UploadedMedia } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../dialogs/dialog-service';
import { VlmLightboxService } from './vlm-lightbox-service';

const medias: UploadedMedia[] = [
  { url: 'https://store/form.pdf?se=1' },
  { url: 'data:application/pdf;base64,AAAA' },
  { url: 'javascript:alert(1)//.pdf' },
  { url: 'https://store/a.jpg' },
];

describe('VlmLightboxService', () => {
  it.each([
    { item: 'a stored document', index: 0, device: 'web', opened: 'https://store/form.pdf?se=1' },
    { item: 'a picked document', index: 1, device: 'web', opened: 'blob:picked' },
    { item: 'a picked document', index: 1, device: 'electron', viewed: 1 },
    { item: 'a script in place of an address', index: 2, device: 'web' },
    { item: 'a picture', index: 3, device: 'web', viewed: 3 },
    { item: 'the last item for an index beyond it', index: 9, device: 'web', viewed: 3 },
  ])('opens $item ($device)', async ({ index, device, opened, viewed }) => {
    URL.createObjectURL = () => 'blob:picked';
    const openUrlInBrowser = vi.fn();
    const ask = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: PlatformService, useValue: { device, openUrlInBrowser } },
        { provide: DialogService, useValue: { ask } },
        { provide: VlmMediaService, useValue: { isDoc: (url: string) => /pdf/.test(url) } },
      ],
    });
    await TestBed.inject(VlmLightboxService).showImages(medias, index);
    expect(openUrlInBrowser.mock.calls).toEqual(opened ? [[opened]] : []);
    expect(ask.mock.calls.map(([, model]) => model.startIndex)).toEqual(viewed ? [viewed] : []);
  });
});
