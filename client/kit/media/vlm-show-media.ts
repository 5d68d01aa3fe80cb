import { Directive, ElementRef, inject, input } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import type { MediaItem } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { VlmSpinnerService } from '../dialogs/spinners/vlm-spinner-service';
import { attempt } from '../requests/attempt';
import { VlmLightboxService } from './vlm-lightbox-service';

/** An address that expires within this time is renewed before it is shown. */
const LEAST_VALIDITY = 300_000;

/** A click opens the media viewer over the given items. */
@Directive({
  selector: '[vlmShowMedia]',
  host: {
    '[attr.role]': 'isPlain && !showMediaDisable() ? "button" : null',
    '[attr.tabindex]': 'isPlain && !showMediaDisable() ? 0 : null',
    '(click)': 'onMouseClick()',
    '(keydown.enter)': 'onKeydown($event)',
    '(keydown.space)': 'onKeydown($event)',
  },
})
export class VlmShowMedia {
  readonly vlmShowMedia = input.required<MediaItem[]>();
  /** Counted as the viewer sorts the items: documents first. */
  readonly mediaIndex = input<number>();
  /** The dashboard that the media belong to. */
  readonly phoneNumberId = input(0);
  readonly showMediaDisable = input<boolean>();
  readonly mediaName = input<string>();
  readonly mediaDate = input<Date>();

  /** Other elements than controls have no keyboard handling of their own. */
  protected readonly isPlain = !inject<ElementRef<Element>>(ElementRef).nativeElement.matches('button, a');
  private readonly attachmentsApiService = inject(AttachmentsApiService);
  private readonly vlmLightboxService = inject(VlmLightboxService);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly renewing = attempt();

  async onMouseClick(): Promise<void> {
    if (this.showMediaDisable() || this.renewing.busy()) return;
    if (this.containsOutdatedUrls() && !(await this.renewUrls())) return;
    const medias = this.vlmMediaService.sortAttachements(this.vlmShowMedia());
    await this.vlmLightboxService.showImages(medias, this.mediaIndex() ?? 0, this.mediaName(), this.mediaDate());
  }

  protected onKeydown(event: Event): void {
    if (!this.isPlain || this.showMediaDisable()) return;
    // The space bar would scroll the page.
    event.preventDefault();
    void this.onMouseClick();
  }

  private containsOutdatedUrls(): boolean {
    return this.vlmShowMedia().some(({ url }) => {
      const expiry = new URLSearchParams(url?.split('?')[1]).get('se');
      // A date that can't be read compares as false.
      return !!expiry && Date.parse(expiry) - Date.now() <= LEAST_VALIDITY;
    });
  }

  /** Puts fresh addresses into the caller's items. */
  private async renewUrls(): Promise<boolean> {
    const items = this.vlmShowMedia();
    this.vlmSpinnerService.showContentSpinner(true);
    const urls = await this.renewing.run('The attachments could not be opened.', () =>
      this.attachmentsApiService.renewAttachmentUrls(items, this.phoneNumberId()),
    );
    this.vlmSpinnerService.showContentSpinner(false);
    if (!urls) return false;
    items.forEach((item, i) => (item.url = urls[i] ?? item.url));
    return true;
  }
}
