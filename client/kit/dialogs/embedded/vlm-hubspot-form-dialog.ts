import type { AfterViewInit, ElementRef } from '@angular/core';
import { Component, inject, viewChild } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import { embedHubspot, HUBSPOT_SCRIPTS } from './hubspot-embed';

export interface HubspotFormData {
  header: string;
  portalId: string;
  formId: string;
  /** What the form is filled in with: `id` finds an input of the form, `name` is its value. */
  fields: { id: string; name: string }[];
}

const FORM_IS_DRAWN = 4000;

@Component({
  selector: 'vlm-hubspot-form-dialog',
  imports: [VlmDialog3Header],
  templateUrl: './hubspot-dialog.html',
  styleUrl: './hubspot-dialog.scss',
})
export class VlmHubspotFormDialogComponent extends DialogBase<HubspotFormData, never> implements AfterViewInit {
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');
  private readonly scripts = inject(HUBSPOT_SCRIPTS);

  ngAfterViewInit(): void {
    const { portalId, formId } = this.data;
    const script = this.scripts.forms.replace('{portalId}', () => encodeURIComponent(portalId));
    const frame = this.frame().nativeElement;
    embedHubspot(frame, script, 'hs-form-frame', {
      'data-region': 'na1',
      'data-form-id': formId,
      'data-portal-id': portalId,
    });
    setTimeout(() => this.fillIn(frame), FORM_IS_DRAWN);
  }

  /** HubSpot draws the form in a frame of its own, which may be out of reach. */
  private fillIn(frame: HTMLIFrameElement): void {
    const form = frame.contentDocument?.querySelector('iframe')?.contentDocument;
    for (const { id, name } of this.data.fields) {
      const input = form?.querySelector<HTMLInputElement>(id);
      if (input) input.value = name;
    }
  }
}
