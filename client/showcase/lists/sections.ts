import { Component, signal } from '@angular/core';
import { VlmCollapseButton } from '../../kit/lists/collapse/vlm-collapse-button';
import { VlmCollapseToggler } from '../../kit/lists/collapse/vlm-collapse-toggler';
import { VlmCollapseTogglerPlus } from '../../kit/lists/collapse/vlm-collapse-toggler-plus';
import { VlmCollapseToggler2 } from '../../kit/lists/collapse/vlm-collapse-toggler2';
import { VlmNoItems } from '../../kit/lists/vlm-no-items';
import { VlmScrollPanel } from '../../kit/lists/vlm-scroll-panel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';
import { Sample } from '../sample';
import { people } from './people';

@Component({
  selector: 'vlm-showcase-sections',
  imports: [
    Sample,
    VlmCollapseButton,
    VlmCollapseToggler,
    VlmCollapseToggler2,
    VlmCollapseTogglerPlus,
    VlmItemsSlot,
    VlmItemsSlot2,
    VlmNoItems,
    VlmScrollPanel,
  ],
  template: `
    <vlm-sample name="vlm-collapse-button">
      <vlm-collapse-button collapseElementId="first-section" />
      <p id="first-section">It folds this text away.</p>
      <vlm-collapse-button collapseElementId="second-section" defaultCollapsed />
      <p id="second-section">This one starts folded.</p>
    </vlm-sample>
    <vlm-sample name="vlm-collapse-button for small screens">
      <vlm-collapse-button collapseElementId="third-section" onlyMobile defaultCollapsed />
      <p id="third-section" class="vlm-only-mobile">Wide screens always show this.</p>
    </vlm-sample>
    <vlm-sample name="vlm-collapse-toggler, -plus and -toggler2">
      <vlm-collapse-toggler name="the text" [isCollapsed]="isCollapsed()" (onToggle)="isCollapsed.set($event)" />
      <vlm-collapse-toggler-plus name="the text" [isCollapsed]="isCollapsed()" (onToggle)="isCollapsed.set($event)" />
      <vlm-collapse-toggler2
        name="the text"
        collapseElementId="fourth-section"
        [isCollapsed]="isCollapsed()"
        (onToggle)="isCollapsed.set($event)"
      />
      <p id="fourth-section">The screen fades this text.</p>
    </vlm-sample>
    <vlm-sample name="vlm-scroll-panel">
      <vlm-scroll-panel showNavDesktop [items]="people">
        <ng-template vlmItemsSlot let-person="dataItem" let-index="index">
          <div class="vlm-card">{{ index + 1 }}. {{ person.name }}</div>
        </ng-template>
      </vlm-scroll-panel>
    </vlm-sample>
    <vlm-sample name="vlm-no-items">
      <vlm-no-items>
        <ng-template vlmItemsSlot2>
          This is where you can download lists of contacts you export.<br />You don’t have any yet.
        </ng-template>
      </vlm-no-items>
      <vlm-no-items class="vlm-vertical-padding12">
        <ng-template vlmItemsSlot><b>Ready to get started?</b></ng-template>
        <ng-template vlmItemsSlot2>Set your office hours.</ng-template>
      </vlm-no-items>
    </vlm-sample>
  `,
  styles: `
    .vlm-collapsed2 {
      opacity: 0.2;
    }

    vlm-scroll-panel {
      flex: 1;
    }

    .vlm-card {
      padding: var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      white-space: nowrap;
    }
  `,
})
export class Sections {
  protected readonly isCollapsed = signal(false);
  protected readonly people = people(20);
}
