import { TestBed } from '@angular/core/testing';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import type { MediaItem } from '../../business/media/media-item';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { TextFiles } from './text-files';

it('stores the new files before the others go, and neither again when a save is tried once more', async () => {
  const calls: string[] = [];
  let isOffline = true;
  const api = {
    attachMms: async ({ filename }: { filename: string }) => {
      if (filename === 'b.png' && isOffline) throw new Error('Offline');
      // The slower one ends after the other has failed.
      await new Promise((resolve) => setTimeout(resolve));
      calls.push(`+${filename}`);
      return { url: `/${filename}` };
    },
    removeMms: async (url: string) => calls.push(`-${url}`),
  };
  TestBed.configureTestingModule({ providers: [TextFiles, { provide: AttachmentsApiService, useValue: api }] });
  const files = TestBed.inject(TextFiles);
  const medias = [{ url: '/old.png' }, { url: '/kept.png' }] as MediaItem[];
  const changes = {
    added: [{ blob: new File([], 'a.png') }, { blob: new File([], 'b.png') }],
    deleted: [{ url: '/old.png' }],
  } as unknown as AttachmentChanges;

  await expect(files.store(medias, changes)).rejects.toThrow('Offline');
  expect(calls).toEqual(['+a.png']);
  isOffline = false;
  for (let tries = 0; tries < 2; tries++) {
    const stored = await files.store(medias, changes);
    expect(stored.map(({ url }) => url)).toEqual(['/kept.png', '/a.png', '/b.png']);
  }
  expect(calls).toEqual(['+a.png', '+b.png', '-/old.png']);
});
