import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { VlmFileLoader } from './vlm-file-loader';
import { VlmPhotoPicker } from './vlm-photo-picker';

function file(name: string, type: string, size = 10): File {
  return Object.defineProperty(new File(['x'], name, { type }), 'size', { value: size });
}

/** Drops the files on the component, as a user does. */
async function drop<T>(component: Type<T>, files: File[], inputs: object = {}, picture = { width: 100, height: 100 }) {
  const showError = vi.fn();
  const loadImage = () => Promise.resolve({ naturalWidth: picture.width, naturalHeight: picture.height });
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformService, useValue: { isNativeDevice: () => false } },
      { provide: VlmMediaService, useValue: { loadImage } },
      { provide: VlmNotificationService, useValue: { showError } },
    ],
  });
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const uploads: string[] = [];
  if (fixture.componentInstance instanceof VlmFileLoader) {
    fixture.componentInstance.onUpload.subscribe(({ filename }) => uploads.push(filename));
  }
  await fixture.whenStable();
  const event = Object.assign(new Event('drop', { bubbles: true, cancelable: true }), { dataTransfer: { files } });
  (fixture.nativeElement as HTMLElement).querySelector('[class$=drop-area]')!.dispatchEvent(event);
  return { instance: fixture.componentInstance, uploads, errors: () => showError.mock.calls.map(([text]) => text) };
}

describe('VlmFileLoader', () => {
  const csv = file('a.csv', 'text/csv');
  it.each([
    { given: 'a list', files: [csv], uploaded: ['a.csv'], errors: [] },
    { given: 'the first of two', files: [csv, file('b.csv', '')], uploaded: ['a.csv'], errors: [] },
    { given: 'none of two', files: [csv, csv], inputs: { onlyOneFile: true }, uploaded: [], errors: [] },
    {
      given: 'no other type',
      files: [file('a.csv.exe', '')],
      uploaded: [],
      errors: ['Only txt, csv or xlsx files are allowed.'],
    },
    {
      given: 'no large file',
      files: [file('a.csv', '', 5_242_881)],
      uploaded: [],
      errors: ['Total size of all files should be 5MB or less.'],
    },
  ])('takes $given', async ({ files, inputs, uploaded, errors }) => {
    const result = await drop(VlmFileLoader, files, { acceptedTypes: ['csv'], ...inputs });
    expect([result.uploads, result.errors()]).toEqual([uploaded, errors]);
  });
});

describe('VlmPhotoPicker', () => {
  it.each([
    { width: 100, height: 100, isTaken: true },
    { width: 99, height: 100, isTaken: false },
  ])('takes a picture of $width by $height: $isTaken', async ({ isTaken, ...size }) => {
    const { instance, errors } = await drop(VlmPhotoPicker, [file('a.png', 'image/png')], {}, size);
    await vi.waitFor(() => expect([!!instance.picture(), errors().length]).toEqual(isTaken ? [true, 0] : [false, 1]));
  });
});
