/*
 * Connects an account with a MindBody site and sets up class reminders for its locations.
 * Connecting takes two steps: `connect` asks for the link at which access is granted, and `verify`
 * then reads the site's settings, which become the integration's record if they arrive. From that
 * record `setupLocation` opens a dialog for one location. A bad request from the service is
 * treated as a refusal throughout connecting and loading, and `unlessRefused` turns it into an
 * ordinary value, while other errors go on to the failure messages.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { AppConfig } from '../../core/config/app-config';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmMdNumberInput } from '../../kit/inputs/text/vlm-md-number-input';
import { attempt } from '../../kit/requests/attempt';
import { MessagingService } from '../../messaging';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { disconnectFailure } from '../pattern/integration-words';
import { ProviderWindow } from '../pattern/provider-window';
import { MindbodyApiService } from './mindbody-api-service';
import type { MindbodyLocation, MindbodySettings } from './mindbody-dto';
import { MindbodyLocationDialogComponent } from './mindbody-location-dialog';

/**
 * Errors that are no `ApiResponse`, such as one thrown by the code itself, never count as a
 * refusal.
 */
const isBadRequest = (error: unknown): boolean =>
  error instanceof ApiResponse && error.status === HttpStatusCode.badRequest;

/** Reminds those who have booked a class of a MindBody site. */
@Component({
  selector: 'vlm-mindbody-page',
  imports: [FormsModule, IntegrationFeature, IntegrationFeatures, IntegrationFrame, VlmButton2, VlmMdNumberInput],
  templateUrl: './mindbody-page.html',
  styles: `
    vlm-md-number-input {
      width: 100%;
      max-width: 440px;
    }

    a {
      overflow-wrap: anywhere;
    }

    .mindbody__hint {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    .mindbody__refused {
      color: var(--danger);
    }
  `,
  providers: [ProviderWindow],
})
export class MindbodyPageComponent {
  private readonly api = inject(MindbodyApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogService = inject(DialogService);
  private readonly messagingService = inject(MessagingService);
  private readonly standardDialogService = inject(StandardDialogService);

  protected readonly integration = injectIntegration<MindbodySettings>({
    platform: 'mindBody',
    learnMore: '',
    loss: 'you will no longer be able to send your class attendees SMS class reminders.',
    deletion: {
      caption: 'Disconnect MindBody',
      header: 'Disconnect MindBody integration?',
      preText:
        'Once this integration is disconnected, you will no longer be able to send your class attendees SMS class reminders.',
      postText: 'You may reconnect this integration at any time to begin sending reminders again.',
      destructiveText: 'Disconnect integration',
      failure: disconnectFailure,
      message: undefined,
    },
    // A refusal while loading becomes a record instead of an error. Its `unauthorizedDate` is an
    // empty object, which is truthy, so `isRefused` below answers true and the page can show the
    // refused state rather than a load failure.
    read: () =>
      this.unlessRefused(
        () => this.api.locationSettings(),
        () => ({ unauthorizedDate: {} }),
      ),
    loadFailure: 'There was error loading Mindbody integration status.',
    isRefused: ({ unauthorizedDate }) => Boolean(unauthorizedDate),
    delete: () => this.api.disconnect(),
  });
  /**
   * Builds on `integration` and so has to be initialised after it.
   */
  private readonly features = injectFeatureSettings(this.integration);

  protected readonly siteId = signal<number | null>(null);
  /** MindBody does not know the site. */
  protected readonly isRefused = signal(false);
  /** Where access has to be granted before it can be verified. */
  protected readonly integrationLink = signal<string | undefined>(undefined);
  /**
   * Kept apart from `verifying`, so that each of the two steps has its own busy state.
   */
  protected readonly asking = attempt();
  protected readonly verifying = attempt();

  protected async connect(): Promise<void> {
    const siteId = this.siteId();
    // An empty input is null and sends nothing; a site ID of 0 would pass.
    if (siteId === null) return;
    await this.asking.run('There was error register integration request.', async () => {
      const link = await this.unlessRefused(
        () => this.api.getAPIIntegrationLink(siteId),
        () => undefined,
      );
      // Reached after an answer or a refusal. If the request fails in another way, the error
      // leaves this callback first, and both signals keep what they had.
      this.isRefused.set(!link);
      // A refusal also clears the link of a site that was asked about earlier.
      this.integrationLink.set(link);
    });
  }

  protected async verify(): Promise<void> {
    const siteId = this.siteId();
    if (siteId === null) return;
    // Declared outside the callback because `run` only tells whether it succeeded. Afterwards
    // there are three outcomes: settings mean access, no settings after a successful run mean that
    // access is not granted yet, and a failed run leaves this undefined too.
    let settings: MindbodySettings | null | undefined;
    const isAnswered = await this.verifying.run('There was error loading Mindbody integration status.', async () => {
      settings = await this.unlessRefused(
        () => this.api.locationSettings(siteId),
        () => undefined,
      );
    });
    // The failure dialog appears only if the service did answer, as a failed run has its own
    // message, and only while the page still exists, as the user may have left it during the
    // request.
    if (settings) {
      // The settings just read become the record, which saves a second request; the link has then
      // done its work and is removed.
      this.integration.keep(settings);
      this.integrationLink.set(undefined);
    } else if (isAnswered && !this.destroyRef.destroyed) await this.showVerificationFailedDialog();
  }

  protected async setupLocation({ mindBodyLocationId, mindBodyLocationName: name }: MindbodyLocation): Promise<void> {
    // Finds this location in the settings it is given rather than using the one that was clicked,
    // so it also works on settings that are read again later.
    const linkOf = ({ mindBodyLocations }: MindbodySettings) => {
      const location = mindBodyLocations?.find((each) => each.mindBodyLocationId === mindBodyLocationId);
      // Spreading null or undefined adds nothing, so location 7 without reminders gives just `{
      // mindBodyLocationId: 7 }`. The result is undefined if the site no longer has the location.
      return location && { mindBodyLocationId, ...location.velmoraMindBodyLocation };
    };
    await this.dialogService.ask(
      MindbodyLocationDialogComponent,
      {
        title: `MindBody: ${name}`,
        ...this.features.editText(this.integration.record(), {
          name: 'this location',
          loss: 'Once this location is unlinked, SMS will no longer be enabled.',
          unlinkWords: {
            postText: 'You may set up this location again in the future if you need it!',
            destructiveText: 'Unlink location',
            failure: 'There was error unlink mindbody location.',
          },
          sender: 'velmoraLocationId',
          // Without a site ID this reads the connected site. It is not wrapped in `unlessRefused`,
          // so here a bad request stays an error.
          read: () => this.api.locationSettings(),
          textOf: linkOf,
          // A stored link has a dashboard, so its ID tells an update from an addition. With `{
          // mindBodyLocationId: 7 }` alone, `velmoraLocationId` is undefined and the link is
          // added.
          save: (link, settings) =>
            linkOf(settings)?.velmoraLocationId ? this.api.updateLocation(link) : this.api.addLocation(link),
          clear: () => this.api.unlinkLocation(mindBodyLocationId),
        }),
      },
      { size: 'l' },
    );
  }

  private async showVerificationFailedDialog(): Promise<void> {
    const wantsHelp = await this.standardDialogService.failHeaderlessBack(
      'Verification Failed',
      'Well, dang.',
      'Along the way, something didn’t get connected right.',
      'Try checking your siteID and entering it again.',
      'LET’S TRY AGAIN!',
      'Still having problems?',
      'Send us a text',
    );
    // Composing a message is offered only to those who ask for help; closing the dialog otherwise
    // ends here.
    if (wantsHelp) await this.messagingService.composeMessage({ phoneNumber: AppConfig.velmoraPhone });
  }

  /** With a bad request MindBody says no; anything else is a failure. */
  private async unlessRefused<T, R>(request: () => Promise<T>, refused: () => R): Promise<T | R> {
    try {
      // The `await` is needed: if the promise were returned as it is, its rejection would bypass
      // the `catch` below.
      return await request();
    } catch (error) {
      if (isBadRequest(error)) return refused();
      // Thrown on so that the surrounding attempt or load sees the failure and can report it.
      throw error;
    }
  }
}
