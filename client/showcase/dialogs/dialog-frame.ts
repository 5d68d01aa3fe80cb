import { Component, inject, signal } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { DialogOptions } from '../../kit/dialogs/dialog-records';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { HubspotService } from '../../kit/dialogs/embedded/hubspot-service';
import { VlmDialog } from '../../kit/dialogs/vlm-dialog';
import { Sample } from '../sample';
import { SampleDialog } from './sample-dialog';

@Component({
  selector: 'vlm-showcase-dialog-frame',
  imports: [Sample, VlmButton2, VlmDialog],
  template: `
    <vlm-sample name="ask">
      <vlm-button2 (onClick)="open(3)">A form</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="open(30)">Longer than the window</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="open(3, { size: 'l' }, 'Discard Changes')"
        >Large, three buttons</vlm-button2
      >
      <vlm-button2 class="vlm-outline" (onClick)="open(3, { size: 'xl' })">Fills a phone</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="open(3, { customClass: 'vlm-black-dialog-theme' })">Dark</vlm-button2>
    </vlm-sample>
    <vlm-sample name="openDialog, declared with vlm-dialog">
      <vlm-button2 class="vlm-outline" (onClick)="openDeclared()">Details</vlm-button2>
    </vlm-sample>
    <vlm-sample name="HubspotService, empty where the addresses of HubSpot's scripts are not set">
      <vlm-button2 class="vlm-outline" (onClick)="hubspot.showScheduleDialog(meeting)">showScheduleDialog</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="hubspot.showFormDialog(form)">showFormDialog</vlm-button2>
    </vlm-sample>
    <vlm-sample name="Last answer">{{ answer() }}</vlm-sample>

    <vlm-dialog identifier="showcase-details">
      <ng-template let-name>
        <div class="vlm-details">
          <h2>{{ name }}</h2>
          <p>Escape and a click beside the dialog close only this one.</p>
        </div>
      </ng-template>
    </vlm-dialog>
  `,
  styles: `
    .vlm-details {
      padding: var(--space-5);
    }
  `,
})
export class DialogFrame {
  private readonly dialogService = inject(DialogService);
  protected readonly hubspot = inject(HubspotService);
  protected readonly meeting = { header: 'Book a Training', link: 'https://meetings.example/training?embed=true' };
  protected readonly form = { header: 'Tell Us More', portalId: '1', formId: 'a', fields: [] };
  protected readonly answer = signal('none yet');

  protected async open(rows: number, options?: Partial<DialogOptions>, secondary?: string): Promise<void> {
    const data = { header: 'Add Contact', rows, secondary };
    this.answer.set((await this.dialogService.ask(SampleDialog, data, options)) ?? 'dismissed');
  }

  protected async openDeclared(): Promise<void> {
    await this.dialogService.openDialog('showcase-details', 'Dana Okafor', { closable: true });
    this.answer.set('closed');
  }
}
