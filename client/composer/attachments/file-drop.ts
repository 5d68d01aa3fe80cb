/*
 * Listens on an element outside its own for dragged files, shows a hint while they are over it and
 * emits them when they are dropped. follow() handles the three kinds of event and keeps the
 * browser from acting on files itself. The limits only feed the text of the hint: files are
 * emitted without being tested against them.
 */
import type { OnInit } from '@angular/core';
import { Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import type { AttachmentRestrictions } from '../../business/media/file-check';
import { ATTACHMENTS_RESTRICTIONS } from '../../business/media/file-check';

const KB = 1024;

/** Takes the files that are dropped anywhere on a composer, and says over it which may come. */
@Component({
  selector: 'vlm-file-drop',
  template: `
    @if (isDragOver()) {
      <p><i class="fal fa-paperclip"></i>Drag &amp; drop {{ accepted() }}</p>
    }
  `,
  styles: `
    p {
      position: absolute;
      z-index: 1;
      inset: 0;
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-2);
      margin: 0;
      padding: var(--space-3);
      border: 1.5px dashed var(--accent);
      border-radius: inherit;
      background: var(--accent-soft);
      color: var(--accent);
      font-weight: 700;
      text-align: center;
      pointer-events: none;
    }
  `,
})
export class FileDrop implements OnInit {
  /**
   * Read once in ngOnInit(), so an element given later would not be listened to.
   */
  readonly area = input.required<HTMLElement>();
  /** Otherwise files are turned away; left alone, the browser would open them in place of the page. */
  readonly isOffered = input(true);
  readonly isAllowVideo = input(false);
  readonly onFiles = output<File[]>();

  protected readonly isDragOver = signal(false);
  private readonly restrictions = signal<AttachmentRestrictions | undefined>(undefined);
  protected readonly accepted = computed(() => {
    const limits = this.restrictions();
    // The limits come by a promise, and until then the hint stays general.
    if (!limits) return 'files';
    const { acceptedImageTypes1, acceptedImageTypes2, acceptedVideoTypes } = limits;
    const types = [...acceptedImageTypes1, ...acceptedImageTypes2, ...(this.isAllowVideo() ? acceptedVideoTypes : [])];
    // The limit is in kB, so 5120 reads as 5 MB.
    const size = Math.round(limits.maxTotalAttachmentSizeInKb / KB);
    return `up to ${limits.maxNumberOfAttachments} files (${types.join(', ')}), ${size} MB in all`;
  });
  private readonly provider = inject(ATTACHMENTS_RESTRICTIONS);
  private readonly destroyRef = inject(DestroyRef);

  async ngOnInit(): Promise<void> {
    const listeners = new AbortController();
    const area = this.area();
    for (const type of ['dragover', 'dragleave', 'drop'] as const) {
      // The shared signal lets one abort() remove all three listeners from an element that may
      // outlive this one.
      area.addEventListener(type, (event) => this.follow(event), { signal: listeners.signal });
    }
    this.destroyRef.onDestroy(() => listeners.abort());
    // Awaited last, so files can be dropped while the limits are still on their way.
    this.restrictions.set(await this.provider.getCurrentRestrictions());
  }

  private follow(event: DragEvent): void {
    const { type, dataTransfer, relatedTarget } = event;
    // Text is moved within the message; and the panel of the attachments takes files by itself.
    const isOurs = !!dataTransfer?.types.includes('Files') && !event.defaultPrevented;
    if (type === 'dragleave') {
      // This event also fires on the way to a child of the area; relatedTarget then lies inside
      // and the hint stays. When it is null, contains() gives false and the hint goes.
      if (!this.area().contains(relatedTarget as Node | null)) this.isDragOver.set(false);
      return;
    }
    // A drop takes the hint away too, as does an event that an inner element has already handled.
    this.isDragOver.set(isOurs && type === 'dragover' && this.isOffered());
    if (!isOurs || !dataTransfer) return;
    // Browsers allow a drop only where dragover was prevented.
    event.preventDefault();
    if (!this.isOffered()) dataTransfer.dropEffect = 'none';
    else if (type === 'drop') this.onFiles.emit([...dataTransfer.files]);
  }
}
