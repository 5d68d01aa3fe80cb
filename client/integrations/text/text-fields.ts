import { Component, computed, input, model } from '@angular/core';
import type { MediaItem } from '../../business/media/media-item';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { VlmImageLoaderComponent } from '../../kit/media/vlm-image-loader';
import { FieldText } from './field-text';
import { SendingDashboard } from './sending-dashboard';

/** A text that an integration sends by itself. */
export interface IntegrationText {
  /** The dashboard that sends it; none leaves it unset. */
  locationId?: LocationId | null;
  message: string;
  /** As it was opened; the changes are told beside it. */
  medias: readonly MediaItem[];
}

/** Which dashboard sends a text, what it says, and what is attached. The fields are the integration's own. */
@Component({
  selector: 'vlm-integration-text',
  imports: [FieldText, SendingDashboard, VlmImageLoaderComponent],
  template: `
    <vlm-sending-dashboard [locationId]="text().locationId" (locationIdChange)="change({ locationId: $event })" />
    <vlm-field-text
      [fields]="fields()"
      [hasAttachments]="hasAttachments()"
      [message]="text().message"
      (messageChange)="change({ message: $event })"
    />
    <p><b>Attachments</b></p>
    <vlm-image-loader [isAllowVideo]="false" [attachments]="text().medias" (onChanges)="changes.set($event)" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class TextFields {
  readonly text = model.required<IntegrationText>();
  readonly fields = input.required<readonly MergeTag[]>();

  /** The files that were added and taken away since. */
  readonly changes = model<AttachmentChanges>({ added: [], deleted: [] });
  protected readonly hasAttachments = computed(
    () => this.text().medias.length + this.changes().added.length > this.changes().deleted.length,
  );

  protected change(changed: Partial<IntegrationText>): void {
    this.text.update((text) => ({ ...text, ...changed }));
  }
}
