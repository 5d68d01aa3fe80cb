import { DOCUMENT } from '@angular/common';
import type { EmbeddedViewRef, Signal, TemplateRef } from '@angular/core';
import { DestroyRef, Directive, effect, inject, input, ViewContainerRef } from '@angular/core';
import { AnchoredPanel } from './anchored-panel';
import { PopupStyles } from './popup-styles';
import { StyleLoader } from './style-loader';

/** A data point of a chart, and where it lies in the window. */
export interface ChartPoint {
  dataItem: unknown;
  x: number;
  y: number;
}

/** What a chart provides so that something can be shown for the point under the pointer. */
export abstract class PointedChart {
  abstract readonly point: Signal<ChartPoint | undefined>;
  /** Chooses the point of an item, or none. */
  abstract pointAt(index: number | undefined): void;

  /** Whoever has tapped a point still reads what it shows after lifting the finger. */
  protected leave({ pointerType }: PointerEvent): void {
    if (pointerType !== 'touch') this.pointAt(undefined);
  }
}

/** Shows a template beside the chart's data point under the pointer, with the point's record as `dataItem`. */
@Directive({ selector: '[vlmChartPopup]' })
export class VlmChartPopup {
  readonly vlmChartPopup = input.required<TemplateRef<{ dataItem: unknown }>>();

  private readonly chart = inject(PointedChart, { self: true });
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly document = inject(DOCUMENT);
  /** Stands at the point, for the panel to hang from. */
  private readonly anchor = this.document.createElement('div');
  private readonly element = this.document.createElement('div');
  private readonly inner = this.document.createElement('div');
  private readonly panel = new AnchoredPanel(this.anchor, this.element, () => ({
    placement: 'top',
    strategy: 'fixed',
    modifiers: [],
  }));
  private view?: EmbeddedViewRef<{ dataItem: unknown }>;

  constructor() {
    inject(StyleLoader).load(PopupStyles);
    this.anchor.style.position = 'fixed';
    this.element.className = 'vlm-tooltip';
    this.element.style.pointerEvents = 'none';
    this.inner.className = 'vlm-tooltip-inner';
    this.element.append(this.inner);
    this.document.body.append(this.anchor, this.element);
    effect(() => this.follow(this.chart.point()));
    // The point moves away from under what is shown for it.
    const leave = () => this.chart.pointAt(undefined);
    this.document.addEventListener('scroll', leave, { capture: true, passive: true });
    inject(DestroyRef).onDestroy(() => {
      this.document.removeEventListener('scroll', leave, { capture: true });
      this.panel.hide();
      this.anchor.remove();
      this.element.remove();
    });
  }

  private follow(point?: ChartPoint): void {
    this.view?.destroy();
    this.view = undefined;
    if (!point) {
      this.panel.hide();
      return;
    }
    this.view = this.viewContainer.createEmbeddedView(this.vlmChartPopup(), { dataItem: point.dataItem });
    this.view.detectChanges();
    this.inner.replaceChildren(...(this.view.rootNodes as Node[]));
    this.anchor.style.left = `${point.x}px`;
    this.anchor.style.top = `${point.y}px`;
    this.panel.show();
    void this.panel.update();
  }
}
