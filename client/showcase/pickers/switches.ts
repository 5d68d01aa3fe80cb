import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmBlackConfirmActionDialogComponent } from '../../kit/dialogs/black/vlm-black-confirm-action-dialog';
import { VlmCheckboxToggle } from '../../kit/inputs/behaviour/vlm-checkbox-toggle';
import type { ConfirmDialogSettings } from '../../kit/inputs/control/vlm-confirm-dialog';
import { VlmConfirmDialog } from '../../kit/inputs/control/vlm-confirm-dialog';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmChoiceBar } from '../../kit/inputs/switches/vlm-choice-bar';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmSquareSwitcher } from '../../kit/inputs/switches/vlm-square-switcher';
import { VlmSwitcher } from '../../kit/inputs/switches/vlm-switcher';
import { VlmSwitcher2 } from '../../kit/inputs/switches/vlm-switcher2';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-switches',
  imports: [
    FormsModule,
    Sample,
    VlmCheckbox,
    VlmCheckboxToggle,
    VlmChoiceBar,
    VlmConfirmDialog,
    VlmRadioButton,
    VlmSquareSwitcher,
    VlmSwitcher,
    VlmSwitcher2,
    VlmSwitcher3,
  ],
  template: `
    <vlm-sample name="vlm-checkbox">
      <vlm-checkbox caption="Include archived" [(ngModel)]="on" />
      <vlm-checkbox caption="Disabled" disabled [(ngModel)]="on" />
      <vlm-checkbox caption="I have permission to text each contact listed above." isError [ngModel]="false" />
      <vlm-checkbox #box aria-label="All dashboards" [(ngModel)]="on" />
      <span [vlmCheckboxToggle]="box">A text that works the box</span>
    </vlm-sample>
    <vlm-sample name="vlm-radio-button">
      @for (order of orders; track order) {
        <vlm-radio-button group="order" [value]="order" [caption]="order" [(ngModel)]="chosen" />
      }
      <vlm-radio-button readonly caption="Read-only look" value="x" [ngModel]="'x'" />
      <vlm-radio-button required caption="Yes" value="yes" errorText="Please choose one" [ngModel]="null" />
    </vlm-sample>
    <vlm-sample name="vlm-choice-bar">
      <vlm-choice-bar aria-label="Groups" [choices]="views" [(chosen)]="view" />
      <vlm-choice-bar aria-label="Layout" [choices]="layouts" [(chosen)]="layout" />
    </vlm-sample>
    <vlm-sample name="vlm-switcher3">
      <vlm-switcher3 caption="Receives group messages" [(ngModel)]="on" />
      <vlm-switcher3 invert [caption]="on() ? 'Archived' : 'Active'" [(ngModel)]="on" />
      <vlm-switcher3 disabled caption="Disabled" [(ngModel)]="on" />
    </vlm-sample>
    <vlm-sample name="vlm-switcher, vlm-switcher2">
      <vlm-switcher [(ngModel)]="on" />
      <vlm-switcher2 caption="Repeat every" [(ngModel)]="on" />
    </vlm-sample>
    <vlm-sample name="vlm-square-switcher">
      <vlm-square-switcher caption="Verified" [(ngModel)]="on" />
      <vlm-square-switcher caption="Disabled" disabled [(ngModel)]="on" />
      <vlm-square-switcher caption="Lock Account" [vlmConfirmDialog]="question" [(ngModel)]="locked" />
    </vlm-sample>
  `,
})
export class Switches {
  protected readonly orders = ['Oldest first', 'Newest first'];
  protected readonly chosen = signal('Newest first');
  protected readonly views = [
    { value: false, name: 'All Groups' },
    { value: true, name: 'Keywords Only' },
  ];
  protected readonly view = signal(false);
  protected readonly layouts = [
    { value: 'table', name: 'Table', icon: 'fas fa-list' },
    { value: 'tiles', name: 'Tiles', icon: 'fas fa-table-cells-large' },
  ];
  protected readonly layout = signal('table');
  protected readonly on = signal(true);
  protected readonly locked = signal(false);
  protected readonly question: ConfirmDialogSettings = {
    type: VlmBlackConfirmActionDialogComponent,
    id: VlmBlackConfirmActionDialogComponent.modalIdentifier,
    data: { header: 'Lock Account', text: 'Lock this account?', confirmText: 'Lock', cancelText: 'Cancel' },
    options: { customClass: 'vlm-black-dialog-theme' },
  };
}
