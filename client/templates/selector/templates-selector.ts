import { Component, input, output } from '@angular/core';
import type { PresetResponse } from '../../core/lookups/templates';
import type { TemplatesSelector } from '../../thread/composer/templates/templates-selector';

/** The list from which a composer takes a template. */
@Component({ selector: 'vlm-templates-selector', template: '' })
export class TemplatesSelectorComponent implements TemplatesSelector {
  readonly locationId = input<number>();
  readonly isAttachmentsAllowed = input(false);
  readonly onSelect = output<PresetResponse>();
}
