/*
 * Stands where the list of templates is to appear, fetches its component through an injected
 * loader and creates it there. The slot's own inputs and output are bound to the created
 * component, so a host uses the slot as if it were the list.
 */
import type { OnInit } from '@angular/core';
import {
  Component,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { PresetResponse } from '../../business/lookups/templates';
import { showLate } from '../../kit/late/show-late';
import { TEMPLATES_SELECTOR } from './templates-selector';

/** Loads the list of templates and shows it in its place. */
@Component({
  selector: 'vlm-templates-slot',
  template: '<ng-container #place />',
  styles: ':host { display: block; min-height: 120px; }',
})
export class TemplatesSlot implements OnInit {
  readonly locationId = input<LocationId>();
  readonly isAttachmentsAllowed = input(false);
  readonly onSelect = output<PresetResponse>();

  /**
   * Outside any block of the template, so it is there when `ngOnInit` reads it.
   */
  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly load = inject(TEMPLATES_SELECTOR);

  ngOnInit(): void {
    // The signals themselves are bound, not their values, so a later change of location still
    // reaches the list.
    const bindings = [
      inputBinding('locationId', this.locationId),
      inputBinding('isAttachmentsAllowed', this.isAttachmentsAllowed),
      outputBinding<PresetResponse>('onSelect', (template) => this.onSelect.emit(template)),
    ];
    showLate(this.place(), this.load, (selector) => this.place().createComponent(selector, { bindings }));
  }
}
