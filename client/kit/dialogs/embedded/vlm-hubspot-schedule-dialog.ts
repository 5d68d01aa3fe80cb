import type { AfterViewInit, ElementRef } from '@angular/core';
import { Component, inject, viewChild } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { embedHubspot, HUBSPOT_SCRIPTS } from './hubspot-embed';

export interface HubspotScheduleData {
  header: string;
  /** The https address of the meetings page. */
  link: string;
}

@Component({
  selector: 'vlm-hubspot-schedule-dialog',
  templateUrl: './hubspot-dialog.html',
  styleUrl: './hubspot-dialog.scss',
})
export class VlmHubspotScheduleDialogComponent extends DialogBase<HubspotScheduleData, never> implements AfterViewInit {
  static readonly modalIdentifier = 'VlmHubspotScheduleDialogComponent_MODAL';
  readonly dialogId = VlmHubspotScheduleDialogComponent.modalIdentifier;
  protected readonly data = this.getData();
  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');
  private readonly scripts = inject(HUBSPOT_SCRIPTS);

  ngAfterViewInit(): void {
    const { link } = this.data;
    const script = /^https:/i.test(link) ? this.scripts.meetings : '';
    embedHubspot(this.body().nativeElement, script, 'meetings-iframe-container', { 'data-src': link });
  }
}
