/*
 * Turns the totals of one campaign into three questions, each drawn as a donut, and adds the link
 * tracking below when the campaign has links. The questions are computed from the data input, so a
 * newly loaded record redraws them without further calls.
 */
import { Component, computed, input } from '@angular/core';
import type { Share } from '../../kit/charts/vlm-shares';
import { VlmLinkTracking } from '../../kit/displays/vlm-link-tracking';
import type { P2pCampaignDetails } from '../campaign-records';
import { CampaignDonut } from './campaign-donut';

/**
 * The numbers behind one donut: parts are its segments, while counted over whole gives the
 * percentage in the middle. The template tracks questions by caption, so captions have to differ.
 */
interface Question {
  caption: string;
  whole: number;
  counted: number;
  parts: Share[];
}

/** What became of a campaign's texts: how many arrived, who answered and how, and who followed its links. */
@Component({
  selector: 'vlm-p2p-campaign-analytics',
  imports: [CampaignDonut, VlmLinkTracking],
  template: `
    <div class="donuts">
      @for (question of questions(); track question.caption) {
        <vlm-p2p-campaign-donut
          [caption]="question.caption"
          [whole]="question.whole"
          [counted]="question.counted"
          [parts]="question.parts"
        />
      }
    </div>
    @if (data().links.length) {
      <vlm-link-tracking [links]="data().links" [delivered]="data().totalDelivered" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    .donuts {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(240px, 1fr));
      gap: var(--space-4);
    }
  `,
})
export class CampaignAnalytics {
  readonly data = input.required<P2pCampaignDetails>();

  protected readonly questions = computed<Question[]>(() => {
    const data = this.data();
    const part = (name: string, value: number, color: string) => ({ name, value, color });
    // What remains of the delivered texts: 100 delivered, 35 engaged and 5 opted out leave 60. The
    // counts may overlap, as when somebody answers and then opts out; 20 delivered, 18 engaged and
    // 5 opted out would give -3, which becomes 0.
    const notEngaged = Math.max(data.totalDelivered - data.totalEngaged - data.totalOptOuts, 0);
    // Each question has its own base: sent texts for delivery, delivered ones for engagement,
    // rated answers for sentiment. The first three engagement parts add up to totalEngaged as
    // mapDetails computes it, so a change there has to be matched here.
    return [
      {
        caption: 'Delivered',
        whole: data.totalSent,
        counted: data.totalDelivered,
        parts: [
          part('Not delivered', data.totalNotDelivered, 'var(--color-gray-07)'),
          part('Delivered', data.totalDelivered, 'var(--color-green-04)'),
        ],
      },
      {
        caption: 'Engagement',
        whole: data.totalDelivered,
        counted: data.totalEngaged,
        parts: [
          part('Answered', data.totalResponseAndNotClick, 'var(--color-green-04)'),
          part('Clicked', data.totalUniqueClicksAndNotResponse, '#73ac06'),
          part('Answered and clicked', data.totalUniqueClicksAndResponse, 'var(--color-green-07)'),
          part('Opted out', data.totalOptOuts, 'var(--color-red-05)'),
          part('Not engaged', notEngaged, 'var(--color-gray-02)'),
        ],
      },
      {
        caption: 'Sentiment',
        whole: data.sentimentTotals,
        counted: data.sentimentHigh,
        parts: [
          part('Positive', data.sentimentHigh, 'var(--color-green-04)'),
          part('Negative', data.sentimentLow, 'var(--color-red-05)'),
          part('Neutral', data.sentimentMedium, 'var(--color-gray-02)'),
        ],
      },
    ];
  });
}
