import type { ElementRef } from '@angular/core';
import { afterRenderEffect, Component, computed, input, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';

export interface AreaTab {
  key: string;
  name: string;
  link: string;
}

/** The head of an area's pages: a tab for each of them, the one on show as the page's heading, then what it offers. */
@Component({
  selector: 'vlm-area-header',
  imports: [RouterLink, VlmOneStop],
  template: `
    @if (!hasTab()) {
      <h1 class="vlm-visually-hidden">{{ name() }}</h1>
    }
    <nav #row class="vlm-area-header__tabs" vlmOneStop [attr.aria-label]="name()">
      @for (tab of tabs(); track tab.key) {
        @if (tab.key === selected()) {
          <h1 #current>
            <a aria-current="page" [routerLink]="tab.link">{{ tab.name }}</a>
          </h1>
        } @else {
          <a [routerLink]="tab.link">{{ tab.name }}</a>
        }
      }
    </nav>
    <ng-content />
  `,
  styleUrl: './vlm-area-header.scss',
})
export class VlmAreaHeader {
  /** The area's, for screen readers. */
  readonly name = input.required<string>();
  readonly tabs = input.required<readonly AreaTab[]>();
  /** The key of the page's tab. */
  readonly selected = input.required<string>();
  /** Some pages can be opened by people who are offered no tab for them. */
  protected readonly hasTab = computed(() => this.tabs().some(({ key }) => key === this.selected()));
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');
  private readonly current = viewChild<ElementRef<HTMLElement>>('current');

  constructor() {
    // Where there is no room for all tabs, the current one stands between its neighbours, also once the window is turned.
    afterRenderEffect((onCleanup) => {
      const current = this.current()?.nativeElement;
      if (!current) return;
      const row = this.row().nativeElement;
      const observer = new ResizeObserver(() => {
        row.scrollLeft = current.offsetLeft + (current.offsetWidth - row.clientWidth) / 2;
      });
      observer.observe(row);
      onCleanup(() => observer.disconnect());
    });
  }
}
