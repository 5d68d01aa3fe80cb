import { TestBed } from '@angular/core/testing';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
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
  const store = async (...urls: string[]) => {
    const { MMSMedias } = await files.store({ MMSMedias: urls.map((url) => ({ MediaURL: url })) }, changes);
    return MMSMedias?.map(({ MediaURL }) => MediaURL);
  };
  const changes = {
    added: [{ blob: new File([], 'a.png') }, { blob: new File([], 'b.png') }],
    // Somebody else has deleted the second meanwhile.
    deleted: [{ url: '/old.png?sig=1' }, { url: '/gone.png?sig=1' }],
  } as unknown as AttachmentChanges;

  await expect(store('/old.png?sig=2', '/kept.png?sig=2')).rejects.toThrow('Offline');
  expect(calls).toEqual(['+a.png']);
  isOffline = false;
  const stored = ['/kept.png?sig=2', '/a.png', '/b.png'];
  expect(await store('/old.png?sig=2', '/kept.png?sig=2')).toEqual(stored);
  expect(await store('/old.png?sig=2', '/kept.png?sig=2')).toEqual(stored);
  // The save has arrived, and only its answer has not.
  expect(await store(...stored)).toEqual(stored);
  expect(calls).toEqual(['+a.png', '+b.png', '-/old.png?sig=2']);
});
