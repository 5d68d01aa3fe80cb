/*
 * Tests the attachment panel together with its real upload queue and restriction rules, while the
 * server calls, toasts and dialogs are mocked. Uploads stay pending until a test answers them, so
 * a test can look at the panel while files are on their way, or clear or destroy it before they
 * arrive. Pastes are dispatched as events on the page and reach the panel through its window
 * listener. The last test asks the restriction rules directly, without a component.
 */
import { TestBed } from '@angular/core/testing';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import { ATTACHMENTS_RESTRICTIONS, UploadFileCheck } from '../../business/media/file-check';
import type { MediaItem, UploadedMedia } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmLightboxService } from '../../kit/media/vlm-lightbox-service';
import { AttachmentsRestrictionService } from './attachments-restriction-service';
import { VlmMmsAttachments2 } from './vlm-mms-attachments2';

const picture = (name = 'card.png') => new File(['x'], name, { type: 'image/png' });

async function setUp(inputs: Record<string, unknown> = {}) {
  /** Each upload waits until the test answers it. */
  const answers: ((media: MediaItem) => void)[] = [];
  // Keeps the resolver of each promise it hands out, so the number of calls shows how many files
  // got past the first check before any of them was stored.
  const attachMms = vi.fn(() => new Promise<MediaItem>((resolve) => answers.push(resolve)));
  const removeMms = vi.fn(async () => undefined);
  const toasts = { showError: vi.fn(), showFailure: vi.fn(), showInfo: vi.fn(), showSuccess: vi.fn() };
  const dialogs = { isAnyDialogOpened: () => false };
  TestBed.configureTestingModule({
    providers: [
      { provide: ATTACHMENTS_RESTRICTIONS, useClass: AttachmentsRestrictionService },
      { provide: AttachmentsApiService, useValue: { attachMms, removeMms } },
      { provide: DialogService, useValue: dialogs },
      { provide: PlatformService, useValue: { isNativeDevice: () => false } },
      { provide: VlmLightboxService, useValue: {} },
      {
        provide: VlmMediaService,
        useValue: { isDoc: () => false, sortAttachements: (items: UploadedMedia[]) => items },
      },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const fixture = TestBed.createComponent(VlmMmsAttachments2);
  const panel = fixture.componentInstance;
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const changes: UploadedMedia[][] = [];
  panel.onChanges.subscribe((list) => changes.push(list));
  const running: number[] = [];
  // Subscribed before the first whenStable(), so the first run of the effect, with an empty list,
  // is recorded as well: it is the leading 0 in the expected numbers.
  panel.onUploading.subscribe(({ length }) => running.push(length));
  await fixture.whenStable();
  // Resolves the upload that has waited longest. The url is built after that one was taken out, so
  // two waiting files become stored-1 and stored-0. The timeout lets the awaits in upload() and
  // handleFile() run to their end before the fixture is awaited.
  const answer = async (media: Partial<MediaItem> = {}) => {
    answers.shift()?.({ url: `stored-${answers.length}`, size: 1, ...media });
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  return { fixture, panel, changes, running, answer, attachMms, removeMms, toasts, dialogs };
}

/**
 * A plain event gets the clipboard items as an extra property, and it has to bubble to reach the
 * listener on the window. Items that are no image give null instead of a file.
 */
function paste(target: Element, ...types: string[]): void {
  const items = types.map((type) => ({ type, getAsFile: () => (type.startsWith('image') ? picture() : null) }));
  target.dispatchEvent(Object.assign(new Event('paste', { bubbles: true }), { clipboardData: { items } }));
}

describe('VlmMmsAttachments2', () => {
  afterEach(() => document.body.replaceChildren());

  it('counts pictures that are still on their way when three are pasted for two places', async () => {
    const { panel, changes, running, answer, attachMms, toasts } = await setUp({ isOpened: true });
    // Eight of ten places are taken. A picture is registered as running before the first await, so
    // the three are checked against 8, 9 and 10 files, and the third is refused without an upload.
    panel.setMmsAttachments(Array.from({ length: 8 }, (_, i) => ({ url: `${i}` })));
    paste(document.body, 'image/png', 'image/png', 'image/png');
    expect(attachMms).toHaveBeenCalledTimes(2);
    expect(toasts.showError).toHaveBeenCalledExactlyOnceWith('A message can carry up to 10 files.');
    expect(panel.isAllowAdd()).toBe(false);
    await answer();
    await answer();
    expect(changes.map(({ length }) => length)).toEqual([9, 10]);
    // Two files on their way are not reported: the effect runs after the first answer has already
    // brought the number down to one.
    expect(running).toEqual([0, 1, 0]);
  });

  it.each(['cleared', 'closed'])('deletes a file that arrives after the composer was %s', async (how) => {
    const { fixture, panel, changes, answer, removeMms } = await setUp();
    // Not awaited, because the call cannot finish before the upload is answered further down.
    void panel.handleFile(picture());
    // Both ways empty the list of running files, by which upload() recognises on arrival that the
    // file is no longer wanted. With no draft to take it over, it is deleted.
    if (how === 'cleared') panel.clear();
    else fixture.destroy();
    await answer({ url: 'late' });
    expect(removeMms).toHaveBeenCalledExactlyOnceWith('late');
    expect(changes).toEqual([]);
  });

  it('deletes a file again whose stored form is too large, and never sends one of another type', async () => {
    const { panel, changes, answer, attachMms, removeMms, toasts } = await setUp();
    void panel.handleFile(picture());
    // The file itself has one byte and passes the check before the upload. Its stored size of
    // 6,000,000 bytes is about 5,859 kB, more than the 5,120 kB allowed, and fails the second one.
    await answer({ url: 'large', size: 6_000_000 });
    expect(removeMms).toHaveBeenCalledExactlyOnceWith('large');
    // Can be awaited without an answer, since the refusal comes before an upload starts. The
    // single upload counted below is that of the large file.
    await panel.handleFile(new File(['x'], 'a.exe'));
    expect(attachMms).toHaveBeenCalledOnce();
    expect(changes).toEqual([]);
    expect(toasts.showError.mock.calls).toEqual([
      ['Total size of all files should be 5MB or less. You have 5120kB left.'],
      ['This file type is not supported.'],
    ]);
  });

  it('takes a paste only when its composer is the one in front', async () => {
    document.body.innerHTML = `
      <vlm-thread-compose3 id="own"><p class="thread-compose__ballon-area"></p></vlm-thread-compose3>
      <vlm-thread-compose3 id="other"><p class="thread-compose__ballon-area"></p></vlm-thread-compose3>
      <div role="dialog"><p class="thread-compose__ballon-area"></p></div>`;
    const { fixture, attachMms, dialogs } = await setUp();
    const find = (selector: string) => document.querySelector(selector)!;
    // The panel finds its own composer through its ancestors, so it has to sit inside one of the
    // two.
    find('#own').append(fixture.nativeElement as Element);
    // The panel is not opened here, so a paste outside a compose area is not its own.
    paste(document.body, 'image/png');
    paste(find('#other p'), 'image/png');
    paste(find('[role="dialog"] p'), 'image/png');
    // A rich text with its own picture.
    paste(find('#own p'), 'text/rtf', 'image/png');
    // The paste refused here is the one accepted below; the open dialog makes the difference, as
    // inDialog is false.
    dialogs.isAnyDialogOpened = () => true;
    paste(find('#own p'), 'image/png');
    expect(attachMms).not.toHaveBeenCalled();
    dialogs.isAnyDialogOpened = () => false;
    paste(find('#own p'), 'image/png');
    expect(attachMms).toHaveBeenCalledOnce();
  });

  it('says that there is nothing to paste, but not when a text goes into a field', async () => {
    const { toasts } = await setUp({ isOpened: true });
    const field = document.body.appendChild(document.createElement('textarea'));
    // The panel is open and the paste counts as meant for it, but the textarea takes the text, so
    // an error would be wrong.
    paste(field, 'text/plain');
    expect(toasts.showError).not.toHaveBeenCalled();
    paste(document.body, 'text/plain');
    expect(toasts.showError).toHaveBeenCalledExactlyOnceWith('There are no images to paste!');
  });
});

it('lets the file in that reaches the limit, and makes room again when one goes', () => {
  const { Success, MaxFileNumbers, MaxFileNumbersExceed, MaxFileSize, TypeError } = UploadFileCheck;
  const rules = new AttachmentsRestrictionService();
  const check = (...args: Parameters<typeof rules.checkFile>) => {
    const { result, isAllowAdd } = rules.checkFile(...args);
    return [result, isAllowAdd];
  };
  expect(check('png', 10, 0, 0, false)).toEqual([Success, true]);
  // The tenth file is reported as MaxFileNumbers, which the panel still accepts, while isAllowAdd
  // already closes the door for the next.
  expect(check('png', 10, 9, 0, false)).toEqual([MaxFileNumbers, false]);
  // The number is judged before the type: a full message gives this answer even for a file without
  // a known type.
  expect(check(undefined, 10, 10, 0, false)).toEqual([MaxFileNumbersExceed, false]);
  expect(check('mp4', 10, 0, 0, false)).toEqual([TypeError, true]);
  // Videos have a limit of their own: 676 kB are too much although nothing else is attached.
  expect(check('mp4', 676, 0, 0, true)).toEqual([MaxFileSize, true]);
  expect(rules.checkTotal(0, 9, 0).isAllowAdd).toBe(true);
});
