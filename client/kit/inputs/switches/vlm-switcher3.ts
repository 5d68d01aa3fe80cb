import { Component } from '@angular/core';
import { SwitchBase } from './switch-base';

/** The switch of the settings pages, which shows its state by icons, too. */
@Component({ selector: 'vlm-switcher3', templateUrl: './switch.html', styleUrl: './switch.scss' })
export class VlmSwitcher3 extends SwitchBase {
  protected override readonly hasIcons = true;
}
