import type { AfterViewInit, ElementRef } from '@angular/core';
import { Component, inject, viewChild } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import { embedHubspot, HUBSPOT_SCRIPTS } from './hubspot-embed';

export interface HubspotScheduleData {
  header: string;
  /** The https address of the meetings page. */
  link: string;
}

@Component({
  selector: 'vlm-hubspot-schedule-dialog',
  imports: [VlmDialog3Header],
  templateUrl: './hubspot-dialog.html',
  styleUrl: './hubspot-dialog.scss',
})
export class VlmHubspotScheduleDialogComponent extends DialogBase<HubspotScheduleData, never> implements AfterViewInit {
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');
  private readonly scripts = inject(HUBSPOT_SCRIPTS);

  ngAfterViewInit(): void {
    const { link } = this.data;
    const script = /^https:/i.test(link) ? this.scripts.meetings : '';
    embedHubspot(this.frame().nativeElement, script, 'meetings-iframe-container', { 'data-src': link });
  }
}
