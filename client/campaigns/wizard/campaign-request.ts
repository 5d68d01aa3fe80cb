import type { Signal } from '@angular/core';
import { computed, signal } from '@angular/core';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import type { UploadedMedia } from '../../business/media/media-item';
import type { P2pCampaignMergeField } from '../campaign-records';

/** The campaign that a wizard is about: its steps fill it in and read it. Whom it goes to, each kind says for itself. */
export abstract class CampaignRequest {
  /** A repeated request with the same one creates nothing again. */
  readonly uniqueIdentifier = crypto.randomUUID();
  readonly name = signal('');
  readonly isNamed = computed(() => !!this.name().trim());
  /** The user wanted to go on without a name. */
  readonly isNameMissed = signal(false);

  abstract readonly totalRecipients: Signal<number>;
  /** Whether that number is final. */
  readonly isCounted: Signal<boolean> = signal(true);
  /** What the text can say of each recipient. */
  abstract readonly mergeFields: Signal<readonly P2pCampaignMergeField[]>;

  /** What a contact reads in front of the first text. */
  readonly stopMessage = signal('');
  readonly messageToSend = signal('');
  readonly signature = signal<Pick<AutoSignature, 'id' | 'signature'> | null>(null);
  readonly signatureText = computed(() => (this.signature()?.id ? this.signature()!.signature : ''));
  /** As a recipient reads it, but for the fields. */
  readonly fullMessageToSend = computed(() => [this.messageToSend(), this.signatureText()].filter(Boolean).join(' '));
  readonly mmsMedias = signal<UploadedMedia[]>([]);
  /** Null lets the texts go at once. */
  readonly scheduledTime = signal<Date | null>(null);
  /** The composer's count of the texts for each recipient. */
  readonly messageHint = signal('');

  /** A try had no answer, and the server may have the campaign all the same. */
  readonly isInDoubt = signal(false);

  constructor(readonly locationId: LocationId) {}
}
