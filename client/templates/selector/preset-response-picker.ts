/*
 * Loads the templates of one location and shows them as buttons, without search or folders. A new
 * location starts a new load by itself. A click marks the template and hands it to the parent in
 * one step. Attachments get a button of their own, if the parent allows them and the template has
 * some.
 */
import { Component, inject, input, output, resource, signal } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { PresetResponse } from '../../business/lookups/templates';
import { VlmShowMedia } from '../../kit/media/vlm-show-media';
import { TemplateHintPipe } from './template-hint-pipe';

/** A plain list of a dashboard's templates. */
@Component({
  selector: 'vlm-preset-response-picker',
  imports: [TemplateHintPipe, VlmShowMedia],
  template: `
    @for (template of loaded.hasValue() ? loaded.value() : []; track template.id) {
      <div class="vlm-template" [class.vlm-template--selected]="template.id === selectedResponse()?.id">
        <button type="button" class="vlm-template__left" (click)="selectResponse(template)">
          <b>{{ template.name }}</b>
          <span class="vlm-template__text">{{ template.response }}</span>
          <span class="vlm-narrow">{{ template.response | vlmTemplateHint }}</span>
        </button>
        <div class="vlm-template__right">
          <span class="vlm-wide">{{ template.response | vlmTemplateHint }}</span>
          @if (isAttachmentsAllowed() && template.attachments.length) {
            <button
              type="button"
              class="vlm-template__clip"
              [title]="'click for attachments of ' + template.name"
              [vlmShowMedia]="template.attachments"
              [phoneNumberId]="template.locationId"
            >
              <i class="fal fa-paperclip"></i>
            </button>
          }
        </div>
      </div>
    }
  `,
  styleUrl: './template-option.scss',
})
export class PresetResponsePickerComponent {
  readonly locationId = input<LocationId>();
  readonly isAttachmentsAllowed = input(false);
  readonly onSelect = output<PresetResponse>();

  private readonly lookupApiService = inject(LookupApiService);
  /**
   * The markup asks hasValue before it reads the value, because reading the value of a failed
   * resource throws. While loading for a new location or after a failure the list is empty.
   */
  protected readonly loaded = resource({
    // As long as this is undefined the loader does not run, so nothing is requested without a
    // location.
    params: () => this.locationId(),
    loader: ({ params }) => this.lookupApiService.getPresetResponsesLookup(params),
  });
  /**
   * Stays set when the location changes. The mark is found by id, so it shows on no row unless the
   * new list has that id.
   */
  protected readonly selectedResponse = signal<PresetResponse | undefined>(undefined);

  /**
   * Choosing the marked template again emits again, so a parent can insert the same text twice.
   */
  selectResponse(template: PresetResponse): void {
    this.selectedResponse.set(template);
    this.onSelect.emit(template);
  }
}
