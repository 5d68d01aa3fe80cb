import { Component, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmLocalBanner } from '../../kit/displays/vlm-local-banner';
import { VlmOwlCarousel } from '../../kit/displays/vlm-owl-carousel';
import { VlmPhoto } from '../../kit/media/vlm-photo';
import { VlmProgressbar } from '../../kit/displays/vlm-progressbar';
import { VlmRating } from '../../kit/displays/vlm-rating';
import { VlmStarRating } from '../../kit/displays/vlm-star-rating';
import { VlmTagChips } from '../../kit/displays/vlm-tag-chips';
import { VlmUserPicture } from '../../kit/media/vlm-user-picture';
import { Sample } from '../sample';
import { samplePicture } from './sample-media';

@Component({
  selector: 'vlm-showcase-pictures',
  imports: [
    Sample,
    VlmButton2,
    VlmLocalBanner,
    VlmOwlCarousel,
    VlmPhoto,
    VlmProgressbar,
    VlmRating,
    VlmStarRating,
    VlmTagChips,
    VlmUserPicture,
  ],
  template: `
    <vlm-sample name="vlm-user-picture">
      <vlm-user-picture firstName="dana" lastName="okafor" />
      <vlm-user-picture firstName="Luis" className="vlm-font20" />
      <vlm-user-picture [picture]="picture" />
    </vlm-sample>
    <vlm-sample name="vlm-photo">
      <vlm-photo firstName="Aiko" lastName="Watanabe" />
      <vlm-photo [picture]="picture" />
    </vlm-sample>
    <vlm-sample name="vlm-star-rating">
      @for (rating of [2, 2.5, 3.4, 4, 5]; track rating) {
        <vlm-star-rating [rating]="rating" />
      }
    </vlm-sample>
    <vlm-sample name="vlm-rating">
      @for (rating of [5, 3, 1, -2, -1]; track rating) {
        <vlm-rating [rating]="rating" />
      }
      <vlm-rating precision="1.1-1" [rating]="4.5" />
    </vlm-sample>
    <vlm-sample name="vlm-progressbar">
      <vlm-progressbar [value]="sent()" [animate]="true" />
      <vlm-progressbar color="var(--danger)" [value]="150" />
      <vlm-progressbar [value]="sent()">{{ sent() }} of 100</vlm-progressbar>
      <vlm-button2 class="vlm-outline" (onClick)="sent.set((sent() + 20) % 120)">On</vlm-button2>
    </vlm-sample>
    <vlm-sample name="vlm-tag-chips">
      <vlm-tag-chips [tags]="tags" [firstTags]="tags.slice(0, 8)" />
    </vlm-sample>
    <vlm-sample name="vlm-local-banner">
      <vlm-local-banner
        message="Your account still needs a number."
        [show]="isShown()"
        (onClose)="isShown.set(false)"
      />
    </vlm-sample>
    <vlm-sample name="vlmOwlCarousel">
      <div class="vlm-boards" vlmOwlCarousel [options]="carousel">
        @for (board of ['Requested', 'Gained', 'Average score', 'Conversion']; track board) {
          <div>{{ board }}</div>
        }
      </div>
    </vlm-sample>
  `,
  styles: `
    vlm-user-picture {
      width: 56px;
    }

    vlm-progressbar {
      width: 200px;
    }

    .vlm-boards {
      width: 100%;

      > div {
        padding: var(--space-5);
        border: 1px solid var(--line);
        border-radius: var(--radius-md);
      }
    }
  `,
})
export class Pictures {
  protected readonly picture = samplePicture(300, 200, 120).url;
  protected readonly tags = AppConfig.tagsColorsList.map((tagColor, id) => {
    return { id, tagName: `Tag ${id + 1}`, tagColor, contrastColor: '' };
  });
  protected readonly sent = signal(40);
  protected readonly isShown = signal(true);
  protected readonly carousel = { responsive: { 0: { items: 1 }, 1024: { items: 2 } } };
}
