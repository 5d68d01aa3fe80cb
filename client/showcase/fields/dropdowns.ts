import { NgTemplateOutlet } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { IdNameRecord } from '../../core/id-name-record';
import { VlmHeaderSlot } from '../../kit/inputs/expanders/vlm-header-slot';
import { VlmDropdown } from '../../kit/inputs/dropdowns/vlm-dropdown';
import { VlmDropdownCombobox } from '../../kit/inputs/dropdowns/vlm-dropdown-combobox';
import { VlmDropdownExpander2 } from '../../kit/inputs/dropdowns/vlm-dropdown-expander2';
import { VlmDropdownMenu } from '../../kit/inputs/dropdowns/vlm-dropdown-menu';
import { VlmDropdownMenuBlack } from '../../kit/inputs/dropdowns/vlm-dropdown-menu-black';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-dropdowns',
  imports: [
    FormsModule,
    NgTemplateOutlet,
    Sample,
    VlmDropdown,
    VlmDropdownCombobox,
    VlmDropdownExpander2,
    VlmDropdownMenu,
    VlmDropdownMenuBlack,
    VlmHeaderSlot,
    VlmItemApply,
    VlmItemCancel,
    VlmItemsSlot,
    VlmMdDropdown,
  ],
  templateUrl: './dropdowns.html',
  styles: `
    vlm-md-dropdown,
    vlm-dropdown,
    vlm-dropdown-combobox {
      width: 260px;
      max-width: 100%;
      align-self: flex-start;
    }

    .vlm-head {
      padding: var(--space-2) var(--space-4);
      color: var(--text-muted);
      font-size: var(--text-xs);
    }

    .vlm-panel {
      padding: var(--space-4);
    }
  `,
})
export class Dropdowns {
  protected readonly countries: IdNameRecord[] = [
    'United States',
    'Canada',
    'Mexico',
    'United Kingdom',
    'Germany',
    'Japan',
    'Saint Vincent and the Grenadines',
  ].map((name, id) => ({ id, name }));
  protected readonly country = signal<IdNameRecord | null>(this.countries[2] ?? null);
  protected readonly none = signal<IdNameRecord | null>(null);
}
