import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmAttachment } from '../../kit/media/vlm-attachment';
import { VlmAttachmentImg } from '../../kit/media/vlm-attachment-img';
import { VlmLightboxService } from '../../kit/media/vlm-lightbox-service';
import { VlmShowMedia } from '../../kit/media/vlm-show-media';
import { VlmThumbnails } from '../../kit/media/vlm-thumbnails';
import { Sample } from '../sample';
import { sampleDocument, samplePicture, sampleVideo } from './sample-media';

@Component({
  selector: 'vlm-showcase-viewer',
  imports: [Sample, VlmAttachment, VlmAttachmentImg, VlmButton2, VlmShowMedia, VlmThumbnails],
  template: `
    <vlm-sample name="vlmShowMedia, vlmAttachment, vlmAttachmentImg">
      @for (media of medias; track media) {
        <div
          class="vlm-thumbnail"
          mediaName="Dana Okafor"
          [vlmShowMedia]="medias"
          [mediaIndex]="$index"
          [mediaDate]="date"
        >
          <img vlmAttachmentImg alt="Attachment {{ $index + 1 }}" [vlmAttachment]="media.url" />
        </div>
      }
    </vlm-sample>
    <vlm-sample name="vlm-thumbnails">
      <vlm-thumbnails name="Dana Okafor" [medias]="medias" />
      <vlm-thumbnails class="vlm-large" name="Dana Okafor" [medias]="medias" [limit]="3" />
    </vlm-sample>
    <vlm-sample name="VlmLightboxService">
      <vlm-button2 class="vlm-outline" (onClick)="viewer.showImages([medias[1]], 0)">One picture</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="viewer.showImages([{ url: 'missing.jpg' }, medias[1]], 0)"
        >One that is missing</vlm-button2
      >
      <vlm-button2 class="vlm-outline" (onClick)="showVideo()">A video</vlm-button2>
    </vlm-sample>
  `,
  styles: `
    .vlm-thumbnail {
      width: 74px;
      height: 56px;
      cursor: pointer;
    }
  `,
})
export class Viewer {
  protected readonly viewer = inject(VlmLightboxService);
  protected readonly date = new Date();
  protected readonly medias = [
    sampleDocument(),
    samplePicture(2000, 1000, 180),
    samplePicture(900, 1600, 20),
    samplePicture(200, 150, 260),
  ] as const satisfies object[];

  protected async showVideo(): Promise<void> {
    await this.viewer.showImages([await sampleVideo(), this.medias[1]], 0);
  }
}
