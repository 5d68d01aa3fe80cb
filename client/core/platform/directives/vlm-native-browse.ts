import { Directive, inject, output } from '@angular/core';
import { PlatformService } from '../platform-service';

/** On a phone, a click opens its picture library. */
@Directive({ selector: '[vlmNativeBrowse]', host: { '(click)': 'browse()' } })
export class VlmNativeBrowse {
  readonly vlmNativeBrowseClick = output<File>();
  private readonly platformService = inject(PlatformService);

  protected async browse(): Promise<void> {
    if (!this.platformService.isNativeDevice()) return;
    const picture = await this.platformService.browsePicture();
    if (picture) this.vlmNativeBrowseClick.emit(picture.file);
  }
}
