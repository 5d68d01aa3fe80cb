import { Component } from '@angular/core';
import type { ChartSeries } from '../../kit/charts/vlm-category-chart';
import { VlmCategoryChart } from '../../kit/charts/vlm-category-chart';
import { VlmShares } from '../../kit/charts/vlm-shares';
import { VlmLinkTracking } from '../../kit/displays/vlm-link-tracking';
import { VlmChartPopup } from '../../kit/popups/vlm-chart-popup';
import { Sample } from '../sample';

interface Day {
  name: string;
  sent: number;
  answered: number | null;
}

@Component({
  selector: 'vlm-showcase-charts',
  imports: [Sample, VlmCategoryChart, VlmChartPopup, VlmLinkTracking, VlmShares],
  template: `
    <vlm-sample name="vlm-category-chart">
      @for (kind of kinds; track kind) {
        <vlm-category-chart
          [getLabel]="getLabel"
          [items]="days"
          [kind]="kind"
          [name]="kind"
          [series]="series"
          [vlmChartPopup]="figures"
        />
      }
      <vlm-category-chart name="Nothing yet" [getLabel]="getLabel" [items]="[]" [series]="series" />
      <ng-template #figures let-item="dataItem">{{ item.sent }} sent</ng-template>
    </vlm-sample>
    <vlm-sample name="vlm-shares, vlm-donut">
      <vlm-shares caption="Answers" [parts]="parts"><b>3 of 4</b></vlm-shares>
    </vlm-sample>
    <vlm-sample name="vlm-link-tracking">
      <vlm-link-tracking [delivered]="12" [links]="links" />
    </vlm-sample>
  `,
  styles: `
    vlm-category-chart {
      width: 360px;
      max-width: 100%;
    }

    vlm-shares {
      width: 260px;
    }
  `,
})
export class Charts {
  protected readonly kinds = ['columns', 'stack', 'lines'] as const;
  protected readonly days: Day[] = [
    { name: 'Monday', sent: 12, answered: 7 },
    { name: 'Tuesday', sent: 30, answered: null },
    { name: 'Wednesday', sent: 21, answered: 20 },
  ];
  protected readonly series: ChartSeries<Day>[] = [
    { name: 'Sent', color: 'var(--color-teal-06)', getValue: ({ sent }) => sent },
    { name: 'Answered', color: 'var(--color-orange-04)', getValue: ({ answered }) => answered },
  ];
  protected readonly getLabel = ({ name }: Day) => [name];
  protected readonly links = [{ url: 'https://harbor.example/offer', clicks: 5, uniqueClicks: 3, clickRate: 25 }];
  protected readonly parts = [
    { name: 'Positive', value: 3, color: 'var(--color-green-04)', icon: 'fas fa-thumbs-up' },
    { name: 'Negative', value: 1, color: 'var(--color-red-05)' },
  ];
}
