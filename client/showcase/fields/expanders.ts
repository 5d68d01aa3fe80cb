import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmRtlPanelToggle } from '../../kit/inputs/expanders/vlm-rtl-panel-toggle';
import { VlmHeaderSlot } from '../../kit/inputs/expanders/vlm-header-slot';
import { VlmMobileHeaderSlot } from '../../kit/inputs/expanders/vlm-mobile-header-slot';
import { VlmMobileItemsSlot } from '../../kit/inputs/expanders/vlm-mobile-items-slot';
import { VlmDropdownExpander } from '../../kit/inputs/expanders/vlm-dropdown-expander';
import { VlmDropdownExpanderRtl } from '../../kit/inputs/expanders/vlm-dropdown-expander-rtl';
import { VlmRtlPanel } from '../../kit/inputs/expanders/vlm-rtl-panel';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-expanders',
  imports: [
    FormsModule,
    Sample,
    VlmButton2,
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
          <vlm-button2 class="vlm-outline vlm-content" vlmRtlPanelToggle="step" [rtlShow]="false"
            ><i class="fal fa-arrow-left"></i> Back</vlm-button2
          >
        </ng-template>
        <ng-template vlmMobileItemsSlot>
          <div class="vlm-content"><vlm-md-input label="Field name" [ngModel]="'Office'" /></div>
        </ng-template>
      </vlm-dropdown-expander-rtl>
    </vlm-sample>
    <vlm-sample name="vlm-rtl-panel">
      <vlm-button2 class="vlm-outline" vlmRtlPanelToggle="panel" [rtlShow]="true">Open the panel</vlm-button2>
      <vlm-rtl-panel panelId="panel">
        <ng-template vlmHeaderSlot>
          <vlm-button2 class="vlm-outline vlm-content" vlmRtlPanelToggle="panel" [rtlShow]="false"
            ><i class="fal fa-xmark"></i> Close</vlm-button2
          >
        </ng-template>
        <ng-template vlmItemsSlot>
          <div class="vlm-content"><vlm-md-input label="First name" [ngModel]="'Dana'" /></div>
        </ng-template>
      </vlm-rtl-panel>
    </vlm-sample>
  `,
  styles: `
    vlm-dropdown-expander,
    vlm-dropdown-expander-rtl {
      width: 100%;
    }

    .vlm-content {
      padding: var(--space-4);
    }
  `,
})
export class Expanders {}
