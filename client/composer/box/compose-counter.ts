import { inject, Service, signal } from '@angular/core';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import type { MessageHint } from '../../core/text/message-hint';
import { emptyHint } from '../../core/text/message-hint';
import { ComposeAttachments } from '../attachments/compose-attachments';
import { ComposeSignatures } from '../signatures/compose-signatures';
import { ComposedText } from './composed-text';

/** From this length on the counter is emphasised: the message is nearly a full text. */
const longMessage = 130;

/** How many texts the message of one composer takes, as last counted. */
@Service({ autoProvided: false })
export class ComposeCounter {
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly text = inject(ComposedText);
  private readonly signatures = inject(ComposeSignatures);
  private readonly attachments = inject(ComposeAttachments);

  readonly hint = signal<Partial<MessageHint>>(emptyHint);
  readonly isLong = signal(false);

  count(offersLocation: boolean): void {
    const text = this.text.toSend;
    const signature = this.signatures.text();
    const hasMedia = this.attachments.medias().length > 0;
    const hasLocation = offersLocation && this.text.hasLocationRequest();
    this.show(this.domainUtilsService.getMessageHint2(text, signature, hasMedia, undefined, hasLocation));
  }

  /** Takes over what the host has counted. */
  show(hint: Partial<MessageHint>): void {
    const text = this.text.toSend;
    const length = text ? this.domainUtilsService.getMessageFullCharCount(text, this.signatures.text()) : 0;
    this.isLong.set(length >= longMessage);
    this.hint.set(hint);
  }
}
