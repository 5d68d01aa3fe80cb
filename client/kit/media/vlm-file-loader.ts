import type { ElementRef } from '@angular/core';
import { Component, computed, inject, input, output, viewChild } from '@angular/core';
import { VlmHiddenNative } from '../../core/platform/directives/vlm-hidden-native';
import { VlmNativeBrowse } from '../../core/platform/directives/vlm-native-browse';
import { VlmShowNative } from '../../core/platform/directives/vlm-show-native';
import { VlmSpinner } from '../dialogs/spinners/vlm-spinner';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { acceptList } from './file-reading';
import { TakeFiles } from './take-files';

export interface FileLoaderUpload {
  file: File;
  filename: string;
  size: number;
}

const MB = 1_048_576;

/** Takes one list file. It sends nothing; its screen does. */
@Component({
  selector: 'vlm-file-loader',
  imports: [TakeFiles, VlmHiddenNative, VlmNativeBrowse, VlmShowNative, VlmSpinner],
  templateUrl: './vlm-file-loader.html',
  styleUrl: './vlm-file-loader.scss',
})
export class VlmFileLoader {
  /** Extensions without the dot. */
  readonly acceptedTypes = input<readonly string[]>([]);
  readonly typeError = input('Only txt, csv or xlsx files are allowed.');
  /** In bytes. */
  readonly maxSize = input(5 * MB);
  /** Several files at once are not taken, instead of the first of them. */
  readonly onlyOneFile = input(false);
  /** The screen is busy with the last file. */
  readonly loading = input<boolean>();

  /** All files as chosen or dropped, before any check. */
  readonly beforeHandle = output<File[]>();
  readonly onUpload = output<FileLoaderUpload>();

  protected readonly accept = computed(() => acceptList(this.acceptedTypes()));
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly toastContainer = viewChild.required<ElementRef<HTMLElement>>('toasts');

  handleFile(file: File): void {
    const { name: filename, size } = file;
    if (!this.acceptedTypes().includes(filename.split('.').at(-1) ?? '')) {
      this.showError(this.typeError());
    } else if (size > this.maxSize()) {
      this.showError(`Total size of all files should be ${Math.round(this.maxSize() / MB)}MB or less.`);
    } else {
      this.onUpload.emit({ file, filename, size });
    }
  }

  protected handleFiles(files: File[]): void {
    if (this.loading()) return;
    this.beforeHandle.emit(files);
    const [first, second] = files;
    if (first && !(second && this.onlyOneFile())) this.handleFile(first);
  }

  private showError(message: string): void {
    this.vlmNotificationService.showError(message, undefined, { toastContainer: this.toastContainer().nativeElement });
  }
}
