import type { ElementRef } from '@angular/core';
import { Component, computed, CUSTOM_ELEMENTS_SCHEMA, input, linkedSignal, viewChild } from '@angular/core';
import CropperCanvas from '@cropper/element-canvas';
import CropperHandle from '@cropper/element-handle';
import CropperImage from '@cropper/element-image';
import CropperSelection from '@cropper/element-selection';
import CropperShade from '@cropper/element-shade';

export interface CropperOptions {
  /** The area in which the picture is moved and zoomed. */
  boundary: { width: number; height: number };
  /** The cut-out in its middle. */
  viewport: { width: number; height: number; type: string };
}

const STEP = 10;
const ZOOM = 0.1;

/** Lets the user move and zoom a picture under a cut-out, and gives back what lies in it. */
@Component({
  selector: 'vlm-photo-cropper',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <div class="vlm-photo-cropper" title="Use mouse scroll to zoom in and zoom out image">
      @if (area(); as area) {
        <cropper-canvas
          tabindex="0"
          role="group"
          aria-label="Picture: the arrow keys move it, plus and minus zoom"
          [style.width.px]="area.width"
          [style.height.px]="area.height"
          (keydown)="onKeydown($event)"
        >
          <cropper-image
            #image
            alt=""
            initial-fit="cover"
            translatable
            scalable
            [attr.src]="picture()"
            [attr.max-inset]="area.y + 'px ' + area.x + 'px'"
          ></cropper-image>
          <cropper-shade></cropper-shade>
          <cropper-handle action="move" plain></cropper-handle>
          <cropper-selection
            #selection
            outlined
            [attr.x]="area.x"
            [attr.y]="area.y"
            [attr.width]="area.viewport.width"
            [attr.height]="area.viewport.height"
          ></cropper-selection>
        </cropper-canvas>
      }
    </div>
  `,
  styleUrl: './vlm-photo-cropper.scss',
})
export class VlmPhotoCropper {
  /** To be set before the picture. */
  readonly cropperOptions = input<CropperOptions>();
  readonly imageUrl = input<string | null>();

  /** The first picture stays. */
  protected readonly picture = linkedSignal<string | null | undefined, string | undefined>({
    source: this.imageUrl,
    computation: (url, previous) => previous?.value ?? (url || undefined),
  });
  protected readonly area = computed(() => {
    const options = this.cropperOptions();
    if (!options || !this.picture()) return undefined;
    const { boundary, viewport } = options;
    const [x, y] = [(boundary.width - viewport.width) / 2, (boundary.height - viewport.height) / 2];
    return { ...boundary, x, y, viewport };
  });
  private readonly image = viewChild<ElementRef<CropperImage>>('image');
  private readonly selection = viewChild<ElementRef<CropperSelection>>('selection');

  constructor() {
    for (const element of [CropperCanvas, CropperHandle, CropperImage, CropperSelection, CropperShade]) {
      element.$define();
    }
  }

  /** The cut-out at its own size, as a data address. */
  async getCroppieResult(): Promise<string> {
    const selection = this.selection()?.nativeElement;
    if (!selection) throw new Error('There is no picture to crop.');
    const { width, height } = selection;
    return (await selection.$toCanvas({ width, height })).toDataURL('image/png');
  }

  protected onKeydown(event: KeyboardEvent): void {
    const image = this.image()?.nativeElement;
    const actions: Record<string, () => unknown> = {
      ArrowLeft: () => image?.$move(-STEP, 0),
      ArrowRight: () => image?.$move(STEP, 0),
      ArrowUp: () => image?.$move(0, -STEP),
      ArrowDown: () => image?.$move(0, STEP),
      '+': () => image?.$zoom(ZOOM),
      '-': () => image?.$zoom(-ZOOM),
    };
    const action = actions[event.key];
    if (!action) return;
    event.preventDefault();
    action();
  }
}
