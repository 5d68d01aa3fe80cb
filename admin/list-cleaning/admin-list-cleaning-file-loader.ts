/*
 * Takes files from a drop area with a file input and checks each one's extension and size. A file
 * that passes is emitted to the parent, and one that does not is named in a notification with the
 * reason. Nothing is kept or sent here.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { VlmSpinner } from '@client/kit/dialogs/spinners/vlm-spinner';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { acceptList } from '@client/kit/media/file-reading';
import { TakeFiles } from '@client/kit/media/take-files';

const MB = 1_048_576;
/**
 * The limit is inclusive: a file of exactly 20 × 1,048,576 = 20,971,520 bytes still passes.
 */
const LARGEST_MB = 20;

/** Takes any number of lists, which its screen sends. */
@Component({
  selector: 'admin-list-cleaning-file-loader',
  imports: [TakeFiles, VlmSpinner],
  template: `
    <div class="vlm-drop-area" (vlmTakeFiles)="handleFiles($event)">
      <label>
        <i class="fal fa-cloud-arrow-up"></i>
        <input type="file" multiple class="vlm-visually-hidden" [accept]="accept()" />
        <span>Browse a file</span>
      </label>
      <vlm-spinner [show]="loading()" />
    </div>
  `,
  styleUrl: './admin-list-cleaning-file-loader.scss',
})
export class AdminListCleaningFileLoader {
  /** Extensions without the dot. */
  readonly acceptedTypes = input.required<readonly string[]>();
  /** Lists that were taken before are being sent. */
  readonly loading = input(false);
  /**
   * Fires once for each accepted file, so a choice of three can lead to three events.
   */
  readonly onUpload = output<{ file: File }>();

  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly accept = computed(() => acceptList(this.acceptedTypes()));

  protected handleFiles(files: File[]): void {
    // Each file is judged for itself, so a refused one does not hold back the others.
    for (const file of files) {
      const fault = this.findFault(file);
      if (fault) this.vlmNotificationService.showError2(file.name, fault);
      else this.onUpload.emit({ file });
    }
  }

  /**
   * Gives the reason for a refusal, or undefined when the file may pass. The extension is what
   * follows the last dot, in lower case, so "b.XLSX" counts as xlsx; the accepted types must
   * therefore be in lower case themselves. For csv, xlsx and txt the message reads "Only csv, xlsx
   * or txt files are allowed."
   */
  private findFault({ name, size }: File): string | undefined {
    const types = this.acceptedTypes();
    if (!types.includes(name.split('.').at(-1)?.toLowerCase() ?? '')) {
      return `Only ${types.slice(0, -1).join(', ')} or ${types.at(-1)} files are allowed.`;
    }
    return size > LARGEST_MB * MB ? `A file may have up to ${LARGEST_MB} MB.` : undefined;
  }
}
