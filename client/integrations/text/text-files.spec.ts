/*
 * Saves the same changes four times against a fake attachments service, with a fault that moves
 * from an upload to the save and is then lifted. One log takes the calls that went through, in
 * their order.
 */
import { TestBed } from '@angular/core/testing';
import type { AttachmentDto } from '../../business/media/media-dto';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { TextFiles } from './text-files';

const filesOf = (...urls: string[]) => urls.map((url) => ({ MediaURL: url })) as AttachmentDto[];

it('stores each new file once, and deletes the others only after the text has been saved without them', async () => {
  const calls: string[] = [];
  let fault = 'b.png';
  // Throws before it logs, so the log holds successes only. The fault is tested for being empty
  // first, since every string includes ''.
  const tell = (call: string) => {
    if (fault && call.includes(fault)) throw new Error('Offline');
    calls.push(call);
  };
  const api = {
    attachMms: async ({ filename }: { filename: string }) => {
      // The slower one ends after the other has failed.
      if (filename === 'a.png') await new Promise((resolve) => setTimeout(resolve));
      tell(`+${filename}`);
      return { url: `/${filename}` };
    },
    removeMms: async (url: string) => tell(`-${url}`),
  };
  TestBed.configureTestingModule({ providers: [TextFiles, { provide: AttachmentsApiService, useValue: api }] });
  const files = TestBed.inject(TextFiles);
  const changes = {
    added: [{ blob: new File([], 'a.png') }, { blob: new File([], 'b.png') }],
    deleted: [{ url: '/old.png?sig=1' }],
  } as unknown as AttachmentChanges;
  const save = (...stored: string[]) =>
    files.save({ MMSMedias: filesOf(...stored) }, changes, async ({ MMSMedias }) =>
      tell(`save ${MMSMedias?.map(({ MediaURL }) => MediaURL).join(' ')}`),
    );
  // Signed differently from the deleted '/old.png?sig=1', but the same file once the query is cut
  // off.
  const before = ['/old.png?sig=2', '/kept.png?sig=2'];

  await expect(save(...before)).rejects.toThrow('Offline');
  // The upload of a.png ended after b.png had failed and is still logged, so the save waits for
  // all uploads before it rejects.
  expect(calls).toEqual(['+a.png']);
  fault = 'save';
  await expect(save(...before)).rejects.toThrow('Offline');
  // Only b.png is uploaded now. The save itself failed, so nothing may be deleted yet.
  expect(calls).toEqual(['+a.png', '+b.png']);
  fault = '';
  await save(...before);
  const saved = 'save /kept.png?sig=2 /a.png /b.png';
  expect(calls.slice(2)).toEqual([saved, '-/old.png?sig=1']);
  // A save whose answer was lost has arrived all the same.
  await save('/kept.png?sig=2', '/a.png', '/b.png');
  // Both uploads are in the stored list already and among the added files too, yet each is saved
  // once.
  expect(calls[4]).toBe(saved);
});
