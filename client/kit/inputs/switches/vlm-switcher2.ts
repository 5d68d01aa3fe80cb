import { Component } from '@angular/core';
import { SwitchBase } from './switch-base';

/** A plain switch. */
@Component({ selector: 'vlm-switcher2', templateUrl: './switch.html', styleUrl: './switch.scss' })
export class VlmSwitcher2 extends SwitchBase {}
