import type { P2pCampaignFigures } from '../../client/campaigns/campaign-records.ts';
import type { Business } from '../business/business.ts';
import type { Campaign, Message } from '../business/records.ts';
import type { Result } from '../group-messages/results.ts';
import { resultsOf, totalClicks } from '../group-messages/results.ts';
import { isWaiting } from './sending.ts';

const kind = /\b(yes|thank|great|please|love|good)/i;
const unkind = /\b(no|not|stop|never|bad|who)\b/i;

export type CampaignResult = Result;

export const campaignResults = (business: Business, { recipients }: Campaign): CampaignResult[] =>
  resultsOf(business, { recipients });

function answerTo(business: Business, { message, recipient }: CampaignResult): Message | undefined {
  const thread = business.thread(recipient.contactId);
  return message && thread.find((each, i) => i > thread.indexOf(message) && each.direction === 'R');
}

/** What became of a campaign's texts. */
export function figuresOf(business: Business, campaign: Campaign): P2pCampaignFigures {
  const { recipients } = campaign;
  const results = campaignResults(business, campaign);
  const count = (isCounted: (result: CampaignResult) => boolean) => results.filter(isCounted).length;
  const answers = results.flatMap((result) => (result.hasAnswered ? [answerTo(business, result)?.text ?? ''] : []));
  const sent = count(({ recipient }) => Boolean(recipient.messageId));
  const delivered = count(({ message }) => message?.status === 'delivered');
  const sentimentLow = answers.filter((text) => unkind.test(text)).length;
  const sentimentHigh = answers.filter((text) => !unkind.test(text) && kind.test(text)).length;
  return {
    totalRecipients: recipients.length,
    totalProcessed: recipients.filter((recipient) => !isWaiting(recipient)).length,
    totalSent: sent,
    totalNotSent: recipients.length - sent,
    totalDelivered: delivered,
    totalNotDelivered: sent - delivered,
    totalOptOuts: answers.filter((text) => text.trim().toUpperCase() === 'STOP').length,
    totalUniqueClicksAndResponse: count((result) => result.hasAnswered && totalClicks(result) > 0),
    totalUniqueClicksAndNotResponse: count((result) => !result.hasAnswered && totalClicks(result) > 0),
    totalResponseAndNotClick: count((result) => result.hasAnswered && totalClicks(result) === 0),
    sentimentHigh,
    sentimentMedium: answers.length - sentimentHigh - sentimentLow,
    sentimentLow,
    sentimentTotals: answers.length,
  };
}
