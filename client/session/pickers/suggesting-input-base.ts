import type { Signal } from '@angular/core';
import { Directive, inject, signal } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { LabelledInputBase } from '../../kit/inputs/text/labelled-input-base';
import type { TypeaheadItems } from '../../kit/inputs/typeahead/vlm-typeahead';
import { PermissionsService } from '../permissions/permissions-service';

/** A labelled text box that suggests something of the current dashboard. What is typed counts, chosen or not. */
@Directive()
export abstract class SuggestingInputBase<T> extends LabelledInputBase<string> {
  protected readonly phoneSelectorIsOpen = signal(false);
  protected readonly lookupApiService = inject(LookupApiService);
  protected readonly permissionsService = inject(PermissionsService);

  /** A new function for each dashboard, so that the list forgets the suggestions of the last one. */
  protected abstract readonly suggestions: Signal<TypeaheadItems<T> | undefined>;
  protected abstract readonly minChars: number;
  protected abstract readonly containerClass: string;

  /** What the list shows of a suggestion. */
  protected abstract describe(item: T): string;
  protected abstract select(item: T): void;

  protected override read(box: HTMLInputElement): string {
    return box.value;
  }
}
