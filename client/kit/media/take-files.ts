import { Directive, output, signal } from '@angular/core';

/** Hands on the files that are dropped on an area or chosen with the file input in it. */
@Directive({
  selector: '[vlmTakeFiles]',
  host: {
    '[class.vlm-drag-over]': 'isDragOver()',
    '(dragover)': 'onDragOver($event)',
    '(dragleave)': 'isDragOver.set(false)',
    '(drop)': 'onDrop($event)',
    '(change)': 'onChange($event)',
  },
})
export class TakeFiles {
  readonly vlmTakeFiles = output<File[]>();

  protected readonly isDragOver = signal(false);

  protected onDragOver(event: Event): void {
    event.preventDefault();
    this.isDragOver.set(true);
  }

  protected onDrop(event: DragEvent): void {
    // The browser would open the file in place of the page.
    event.preventDefault();
    this.isDragOver.set(false);
    this.vlmTakeFiles.emit([...(event.dataTransfer?.files ?? [])]);
  }

  protected onChange(event: Event): void {
    const chooser = event.target as HTMLInputElement;
    this.vlmTakeFiles.emit([...(chooser.files ?? [])]);
    // Otherwise the same file could not be chosen again.
    chooser.value = '';
  }
}
