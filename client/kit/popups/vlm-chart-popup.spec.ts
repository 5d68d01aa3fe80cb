import { Component, Directive, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ChartPoint } from './vlm-chart-popup';
import { PointedChart, VlmChartPopup } from './vlm-chart-popup';

const point = signal<ChartPoint | undefined>(undefined);

@Directive({ selector: '[vlmChart]', providers: [{ provide: PointedChart, useValue: { point } }] })
class Chart {}

@Component({
  selector: 'vlm-report',
  imports: [Chart, VlmChartPopup],
  template: `
    <div vlmChart [vlmChartPopup]="figures"></div>
    <ng-template #figures let-item="dataItem">{{ item.count }} texts</ng-template>
  `,
})
class Report {}

it('shows the figures of the point under the pointer, and nothing beside the points or after the chart', async () => {
  const fixture = TestBed.createComponent(Report);
  const shown = () => {
    const panel = document.querySelector<HTMLElement>('.vlm-tooltip');
    return panel?.style.display === 'none' ? undefined : panel?.textContent;
  };
  const texts: (string | undefined)[] = [];
  for (const count of [3, 5, undefined]) {
    point.set(count === undefined ? undefined : { dataItem: { count }, x: 10, y: 10 });
    await fixture.whenStable();
    texts.push(shown());
  }
  expect(texts).toEqual(['3 texts', '5 texts', undefined]);
  fixture.destroy();
  expect(document.querySelector('.vlm-tooltip')).toBeNull();
});
