import type { OutputRef, Type } from '@angular/core';
import { InjectionToken } from '@angular/core';
import type { PresetResponse } from '../../business/lookups/templates';

/** The list of message templates: it takes the inputs `locationId` and `isAttachmentsAllowed`. */
export interface TemplatesSelector {
  onSelect: OutputRef<PresetResponse>;
}

/** Loads the list when the composer first shows it; the templates lie above the composer. */
export const TEMPLATES_SELECTOR = new InjectionToken<() => Promise<Type<TemplatesSelector>>>('TEMPLATES_SELECTOR');
