import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmRtlPanelToggle } from '../../kit/inputs/behaviour/vlm-rtl-panel-toggle';
import { VlmHeaderSlot } from '../../kit/inputs/control/vlm-header-slot';
import { VlmMobileHeaderSlot } from '../../kit/inputs/control/vlm-mobile-header-slot';
import { VlmMobileItemsSlot } from '../../kit/inputs/control/vlm-mobile-items-slot';
import { VlmDropdownExpander } from '../../kit/inputs/dropdowns/vlm-dropdown-expander';
import { VlmDropdownExpanderRtl } from '../../kit/inputs/dropdowns/vlm-dropdown-expander-rtl';
import { VlmRtlPanel } from '../../kit/inputs/dropdowns/vlm-rtl-panel';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-expanders',
  imports: [
    FormsModule,
    Sample,
    VlmDropdownExpander,
    VlmDropdownExpanderRtl,
    VlmHeaderSlot,
    VlmItemsSlot,
    VlmMdInput,
    VlmMobileHeaderSlot,
    VlmMobileItemsSlot,
    VlmRtlPanel,
    VlmRtlPanelToggle,
  ],
  template: `
    <vlm-sample name="vlm-dropdown-expander">
      <vlm-dropdown-expander>
        <ng-template vlmHeaderSlot let-isOpened="isOpened">
          <strong>Business hours</strong> {{ isOpened ? '(open)' : '' }}
        </ng-template>
        <ng-template vlmItemsSlot><vlm-md-input label="Opens at" [ngModel]="'8:00 AM'" /></ng-template>
      </vlm-dropdown-expander>
    </vlm-sample>
    <vlm-sample name="vlm-dropdown-expander-rtl, a panel on phones">
      <vlm-dropdown-expander-rtl panelId="step">
        <ng-template vlmHeaderSlot><strong>1. Name the Widget Field</strong></ng-template>
        <ng-template vlmItemsSlot><vlm-md-input label="Field name" [ngModel]="'Office'" /></ng-template>
        <ng-template vlmMobileHeaderSlot>
          <button type="button" class="vlm-menu-item" vlmRtlPanelToggle="step" [rtlShow]="false">
            <i class="fal fa-arrow-left"></i>Back
          </button>
        </ng-template>
        <ng-template vlmMobileItemsSlot><vlm-md-input label="Field name" [ngModel]="'Office'" /></ng-template>
      </vlm-dropdown-expander-rtl>
    </vlm-sample>
    <vlm-sample name="vlm-rtl-panel">
      <button type="button" vlmRtlPanelToggle="panel" [rtlShow]="true">Open the panel</button>
      <vlm-rtl-panel panelId="panel">
        <ng-template vlmHeaderSlot>
          <button type="button" class="vlm-menu-item" vlmRtlPanelToggle="panel" [rtlShow]="false">
            <i class="fal fa-xmark"></i>Close
          </button>
        </ng-template>
        <ng-template vlmItemsSlot><vlm-md-input label="First name" [ngModel]="'Dana'" /></ng-template>
      </vlm-rtl-panel>
    </vlm-sample>
  `,
  styles: `
    vlm-dropdown-expander,
    vlm-dropdown-expander-rtl {
      width: 100%;
    }
  `,
})
export class Expanders {}
