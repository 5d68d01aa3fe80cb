/*
 * Wraps the composer to answer one review, either publicly on its platform or by a private text
 * for feedback. The kind of review decides the configuration, the wording and the way of sending.
 * The composer hands its request to send, which passes it to post or text; both return the text
 * that went out, or undefined if none did. That result updates the inbox, tells the composer how
 * it ended and closes the editor on success.
 */
import type { AfterViewInit } from '@angular/core';
import { afterNextRender, Component, computed, DestroyRef, inject, input, output, viewChild } from '@angular/core';
import { ComposeMessageService } from '../../../composer/bus/compose-message-service';
import type { ComposeSendRequest } from '../../../composer/bus/compose-records';
import { ThreadComposeComponent } from '../../../composer/box/thread-compose';
import type { ComposeConfig } from '../../../composer/compose-config';
import { composerProviders } from '../../../composer/composer-providers';
import { UnseenChanges } from '../../../composer/messages/unseen-changes';
import { MessageSender } from '../../../composer/sending/message-sender';
import { emptyHint } from '../../../core/text/message-hint';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmTagifyService } from '../../../kit/inputs/tagify/vlm-tagify-service';
import { attempt } from '../../../kit/requests/attempt';
import { readLatest } from '../../../kit/requests/latest';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ReviewsApiService } from '../../api/reviews-api-service';
import { findPlatform } from '../../review-platforms';
import type { Review } from '../../review-records';
import { isVlPlatform } from '../../review-records';
import { ReviewsInbox } from '../reviews-inbox';

/**
 * Shared by both kinds of reply, which add their own settings to it.
 */
const replyConfig: ComposeConfig = {
  hideMobileButtonsToggler: true,
  schedule: { hidden: true },
  attachments: { hidden: true },
};

/** Feedback is answered by a text. */
const textConfig: ComposeConfig = {
  ...replyConfig,
  mergeFields: { hideMergeFieldTemplates: true, transformMergeFields: true, transformUserMergeFields: true },
};

/** What everybody can read on a platform. */
const publicConfig: ComposeConfig = {
  ...replyConfig,
  hideSignature: true,
  hideTemplates: true,
  mergeFields: { hideMergeFieldTemplates: true, skipValidationCheck: true },
};

/** Writes a reply to one review, and sends it from the dashboard that the review belongs to. */
@Component({
  selector: 'vlm-review-reply-editor',
  imports: [ThreadComposeComponent, VlmButton2],
  template: `
    <p>
      {{
        isPrivate()
          ? 'Your answer goes to ' + review().reviewRequestCustomerPhone + ' as a text message.'
          : 'Everybody can read your reply on ' + platform()?.name + '.'
      }}
    </p>
    <vlm-thread-compose3
      [tabNum]="0"
      [config]="config()"
      [externalMode]="!isPrivate()"
      [messageHint]="messageHint"
      [phoneNumber]="review().reviewRequestCustomerPhone"
      (sendMessage)="send($event)"
    />
    <footer>
      @if (!composer().isBusy()) {
        <vlm-button2 class="vlm-text" (onClick)="onClose.emit()">Cancel</vlm-button2>
      }
      <vlm-button2
        class="vlm-solid"
        [disabled]="isSendDisabled"
        [loading]="composer().isBusy()"
        (onClick)="composer().send()"
        >{{ isPrivate() ? 'Send Message' : 'Post to ' + platform()?.name }}</vlm-button2
      >
    </footer>
  `,
  styles: `
    p {
      margin-bottom: var(--space-2);
      color: var(--text-muted);
    }

    footer {
      display: flex;
      justify-content: end;
      gap: var(--space-3);
      margin-top: var(--space-3);
    }
  `,
  providers: [composerProviders],
})
export class VlmReviewReplyEditor implements AfterViewInit {
  readonly review = input.required<Review>();
  readonly onClose = output();

  private readonly api = inject(ReviewsApiService);
  private readonly bus = inject(ComposeMessageService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly inbox = inject(ReviewsInbox);
  private readonly messageSender = inject(MessageSender);
  private readonly permissionsService = inject(PermissionsService);
  private readonly unseenChanges = inject(UnseenChanges);
  private readonly posting = attempt();
  /** The public reply that the next one takes the place of, as its writer knows. */
  private seenReply = '';
  protected readonly composer = viewChild.required(ThreadComposeComponent);

  protected readonly platform = computed(() => findPlatform(this.review().platformId));
  protected readonly isPrivate = computed(() => isVlPlatform(this.review()));
  /**
   * The platform sets the length limit of a public reply; with no known platform or limit it is
   * undefined.
   */
  protected readonly config = computed<ComposeConfig>(() =>
    this.isPrivate() ? textConfig : { ...publicConfig, maxMessageLength: this.platform()?.maxResponseLength },
  );
  protected readonly messageHint = () => emptyHint;

  constructor() {
    // Injected here because inject no longer works inside the callback, which runs after the
    // constructor is done.
    const vlmTagifyService = inject(VlmTagifyService);
    // The field to focus is not on the page until the first render.
    afterNextRender(() => vlmTagifyService.focus(true));
  }

  /**
   * The review cannot be read in the constructor, as required inputs are set later, and by now the
   * composer child exists as well.
   */
  ngAfterViewInit(): void {
    // A public reply takes the place of the last one; a text that was sent stays as it is.
    if (!this.isPrivate()) this.seenReply = this.review().response.responseText;
    if (this.seenReply) this.bus.setInitialMessage({ message: this.seenReply });
  }

  /**
   * A getter, so it is worked out anew at each check of the template. An invalid message disables
   * the button before any attempt; after one, it also stays disabled while the stricter check
   * fails.
   */
  protected get isSendDisabled(): boolean {
    const composer = this.composer();
    return composer.invalidWithouSubmitCheck || (composer.isSubmitted && !composer.isValidWithouComposeCheck);
  }

  protected async send(request: ComposeSendRequest): Promise<void> {
    // Taken once, so the reply is recorded on the review it was written for even if the input
    // changes during the sending.
    const review = this.review();
    const responseText = this.isPrivate() ? await this.text(review, request) : await this.post(review, request);
    // Compared with undefined, since that alone stands for failure.
    if (responseText !== undefined) {
      // The profile must be loaded by the time something is sent; the exclamation mark is no
      // check.
      const { firstName, lastName } = this.permissionsService.userProfile!;
      const responseByName = this.isPrivate() ? `${firstName} ${lastName}` : review.replyProfileName;
      // Comes before the check for destruction, so the inbox learns of the reply even if the
      // editor was closed meanwhile.
      this.inbox.update(review, { response: { responseText, replyAt: new Date(), responseByName } });
    }
    // The composer is gone by then, and Angular throws when an output of a destroyed component
    // emits.
    if (this.destroyRef.destroyed) return;
    this.composer().onSentCallback(responseText !== undefined);
    // After a failure the editor stays open with its text for another try.
    if (responseText !== undefined) this.onClose.emit();
  }

  private async post(review: Review, { MessageToSend: text }: ComposeSendRequest): Promise<string | undefined> {
    const { locationId } = review;
    const isPosted = await this.posting.run('There was error send review response', async () => {
      // The reply may have changed since the editor was opened, so the review is read afresh
      // before anything is replaced.
      const { response } = await readLatest(this.inbox.find(review));
      const seen = { locationId, text: this.seenReply };
      // Moved on before the comparison. If the writer saw 'Thanks' and 'Thank you!' is there now,
      // this attempt compares the two, and the next one starts from 'Thank you!'.
      this.seenReply = response.responseText;
      this.inbox.update(review, { response });
      // Skipped when there is no reply to replace. It stands before the request so that, if it
      // throws, nothing is posted.
      if (this.seenReply) this.unseenChanges.refuse(seen, { locationId, text: this.seenReply }, { locationId, text });
      await this.api.upsertReviewResponse(review, locationId, text);
    });
    // The text comes back as written, because a public reply is not rewritten on the way.
    return isPosted ? text : undefined;
  }

  /** Answers the text as the contact reads it. */
  private async text(review: Review, request: ComposeSendRequest): Promise<string | undefined> {
    // Holds the composer's wording until the server answers with its own.
    let sent = request.MessageToSend;
    const isSent = await this.messageSender.send(request, async (text, ...options) => {
      const result = await this.api.sendVelmoraResponse(review, text, ...options);
      // The server returns the message as it was sent, and that is what the inbox should show.
      sent = result.message;
      return result;
    });
    return isSent ? sent : undefined;
  }
}
