import { TestBed } from '@angular/core/testing';
import type { FileCheckResult } from '../../business/media/file-check';
import { ATTACHMENTS_RESTRICTIONS, UploadFileCheck } from '../../business/media/file-check';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import type { AttachmentChanges } from './attachment-records';
import { VlmImageLoaderComponent } from './vlm-image-loader';
import { VlmLightboxService } from './vlm-lightbox-service';

function file(type: string, size = 10, name = 'a'): File {
  const result = new File(['x'], name, { type });
  return Object.defineProperty(result, 'size', { value: size });
}

/** Reads at once, or fails to. */
function fakeReading(isReadable = true): void {
  vi.spyOn(FileReader.prototype, 'readAsDataURL').mockImplementation(function (this: FileReader) {
    Object.defineProperty(this, 'result', { value: 'data:x' });
    const event = new ProgressEvent('end') as ProgressEvent<FileReader>;
    if (isReadable) this.onload?.(event);
    else this.onerror?.(event);
  });
}

async function setUp(inputs: Record<string, unknown> = {}, provider?: object) {
  vi.useFakeTimers();
  const showError = vi.fn();
  const loadImage = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformService, useValue: { isNativeDevice: () => false } },
      { provide: VlmLightboxService, useValue: {} },
      { provide: VlmMediaService, useValue: { isDoc: () => false, isVideo: () => false, loadImage } },
      { provide: VlmNotificationService, useValue: { showError } },
      ...(provider ? [{ provide: ATTACHMENTS_RESTRICTIONS, useValue: provider }] : []),
    ],
  });
  const fixture = TestBed.createComponent(VlmImageLoaderComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const changes: AttachmentChanges[] = [];
  fixture.componentInstance.onChanges.subscribe((change) => changes.push(change));
  await vi.advanceTimersByTimeAsync(50);
  const page = fixture.nativeElement as HTMLElement;
  const read = () => vi.advanceTimersByTimeAsync(150);
  fakeReading();
  return { loader: fixture.componentInstance, page, showError, changes, read, loadImage };
}

describe('VlmImageLoaderComponent', () => {
  afterEach(() => vi.useRealTimers());

  it.each([
    { given: 'a PDF', type: 'application/pdf', error: 'Only jpeg, jpg, gif, or png image types are allowed.' },
    { given: 'no type', type: '', error: 'Only jpeg, jpg, gif, or png image types are allowed.' },
    { given: 'a long video', type: 'video/mp4', size: 700_000, error: 'The maximum mp4 file size is 675kB.' },
    {
      given: 'more than there is room for',
      type: 'image/png',
      size: 300_000,
      error: 'Total size of all files should be 5MB or less. You have 237kB left.',
    },
  ])('refuses $given', async ({ type, size, error }) => {
    const stored = [{ url: 'a.jpg', size: 5_000_000 }];
    const { loader, showError } = await setUp({ attachments: stored, isAllowVideo: type.startsWith('video') });
    await loader.handleFile(file(type, size));
    expect(showError.mock.calls).toEqual([[error]]);
  });

  it('counts files that are still being read', async () => {
    const { loader, showError, changes, read } = await setUp();
    void loader.handleFile(file('image/png', 3_000_000));
    void loader.handleFile(file('image/png', 3_000_000));
    expect(showError).toHaveBeenCalledOnce();
    await read();
    expect(changes.map(({ added }) => added.length)).toEqual([1]);
  });

  it('drops what was being read when it is cleared', async () => {
    const { loader, changes, read } = await setUp();
    void loader.handleFile(file('image/png'));
    loader.clear();
    await read();
    expect(loader.mmsMedias()).toEqual([]);
    expect(changes).toEqual([]);
  });

  it.each(['file', 'picture'])('does not add a %s that cannot be read', async (kind) => {
    const { loader, showError, changes, read, loadImage } = await setUp();
    if (kind === 'file') fakeReading(false);
    else loadImage.mockRejectedValue(new Error('It is damaged.'));
    void loader.handleFile(file('image/png', 10, 'card.png'));
    await read();
    expect(showError).toHaveBeenCalledExactlyOnceWith('card.png could not be read.');
    expect(changes).toEqual([]);
    expect(loader.isImageUploading()).toBe(false);
  });

  it('reports stored attachments that were removed, but not files that came and went', async () => {
    const { loader, changes, read } = await setUp({ attachments: [{ id: 5, url: 'a.jpg', size: 1 }] });
    void loader.handleFile(file('image/png'));
    await read();
    for (const attachment of loader.mmsMedias()) loader.removeMMSAttachment(attachment);
    expect(changes.map(({ added, deleted }) => [added.length, deleted.map(({ id }) => id)])).toEqual([
      [1, []],
      [1, [5]],
      [0, [5]],
    ]);
  });

  it("takes the file that reaches the feature's limit, then says what the limit is", async () => {
    const answer: FileCheckResult = {
      result: UploadFileCheck.MaxFileNumbers,
      isAllowAdd: false,
      maxTotalNumber: 1,
      maxTotalSize: 500,
      message: 'Enough.',
    };
    const limits = { acceptedImageTypes1: ['png'], acceptedImageTypes2: [], acceptedVideoTypes: [] };
    const provider = { getCurrentRestrictions: () => Promise.resolve(limits), checkFile: () => answer };
    const { loader, page, changes, read } = await setUp({ useRestrictionService: true }, provider);
    void loader.handleFile(file('image/png'));
    await read();
    expect(changes).toHaveLength(1);
    expect(page.textContent).toContain('You have reached the max of 1 attachments');
  });
});
