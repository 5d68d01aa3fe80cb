/*
 * Presents a campaign's text and attachments, estimates how many texts it takes, and offers a
 * report of its recipients for download. The estimate follows the data input through two computed
 * steps, first for one recipient and then for all.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmLinksFieldsPipe } from '../../composer/fields/pipes/vlm-links-fields-pipe';
import { VlmThumbnails } from '../../kit/media/vlm-thumbnails';
import { attempt } from '../../kit/requests/attempt';
import { PublicReportsService } from '../../reports';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { DashboardDatePipe } from '../../session/time/dashboard-date-pipe';
import type { P2pCampaignDetails } from '../campaign-records';

/** What a campaign says, and to whom. */
@Component({
  selector: 'vlm-p2p-campaign-message',
  imports: [DashboardDatePipe, LocalDatePipe, NumberPipe, VlmLinksFieldsPipe, VlmThumbnails],
  templateUrl: './campaign-message.html',
  styleUrl: './campaign-message.scss',
})
export class P2pCampaignMessageComponent {
  readonly data = input.required<P2pCampaignDetails>();

  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly publicReportsService = inject(PublicReportsService);
  protected readonly permissionsService = inject(PermissionsService);
  protected readonly downloading = attempt();
  /**
   * Whether there are attachments is passed along with the text, so the hint is computed anew when
   * either changes.
   */
  protected readonly hint = computed(() => {
    const { message, attachments } = this.data();
    return this.domainUtilsService.getMessageHint2(message, '', attachments.length > 0);
  });
  /**
   * A message of 2 texts to 500 recipients makes 1000. A hint without a count of texts gives 0
   * instead of NaN.
   */
  protected readonly totalTexts = computed(() => (this.hint().texts ?? 0) * this.data().totalRecipients);

  protected async downloadRecipients(): Promise<void> {
    // Run through the attempt, which is given the message for a failure; the id is read when the
    // request is made.
    await this.downloading.run('There was error downloading recipients.', () =>
      this.publicReportsService.getCampaignRecipientsReport(this.data().id),
    );
  }
}
