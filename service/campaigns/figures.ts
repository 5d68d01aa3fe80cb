/*
 * Works out a campaign's numbers afresh from its recipients, message threads and clicks, storing
 * nothing. Each result is paired with the recipient's next text; opt-outs are then set aside, and
 * the remaining answers are sorted by clicks and tone.
 */
import type { P2pCampaignFigures } from '../../client/campaigns/campaign-records.ts';
import type { Business } from '../business/business.ts';
import type { Campaign } from '../business/records.ts';
import type { Result } from '../group-messages/results.ts';
import { resultsOf, totalClicks } from '../group-messages/results.ts';
import { optOutWord } from '../messaging/texts.ts';
import { isWaiting } from './sending.ts';

/**
 * Matches beginnings of words, so 'Thanks' counts; the pattern below wants whole words, so
 * 'nothing' is not a 'no'.
 */
const kind = /\b(yes|thank|great|please|love|good)/i;
const unkind = /\b(no|not|stop|never|bad|who)\b/i;

export type CampaignResult = Result;

export const campaignResults = (business: Business, { recipients }: Campaign): CampaignResult[] =>
  resultsOf(business, { recipients });

/** What a recipient said next, if anything. */
function answerTo(business: Business, { message, recipient, hasAnswered }: CampaignResult): string | undefined {
  // Finds the campaign's text from the end of the thread and takes the one after it. hasAnswered
  // has to guarantee that there is one.
  const thread = business.thread(recipient.contactId);
  return hasAnswered && message ? thread[thread.lastIndexOf(message) + 1].text : undefined;
}

/** What became of a campaign's texts. Whoever opts out has not answered. */
export function figuresOf(business: Business, campaign: Campaign): P2pCampaignFigures {
  const { recipients } = campaign;
  const results = campaignResults(business, campaign).map((result) => ({
    message: result.message,
    answer: answerTo(business, result),
    hasClicked: totalClicks(result) > 0,
  }));
  const sent = recipients.filter(({ messageId }) => messageId).length;
  const delivered = results.filter(({ message }) => message?.status === 'delivered').length;
  // The whole answer must be the word, whatever its case: 'Stop' is an opt-out, 'Stop it' an
  // answer.
  const others = results.filter(({ answer }) => answer?.trim().toUpperCase() !== optOutWord);
  const answers = others.flatMap(({ answer }) => answer ?? []);
  // Opt-outs are missing from these counts even if they clicked.
  const engaged = (isAnswered: boolean, isClicked: boolean) =>
    others.filter(({ answer, hasClicked }) => (answer !== undefined) === isAnswered && hasClicked === isClicked).length;
  // Unkind words win: 'No thank you' matches both patterns and is low. 'Call me' matches neither
  // and ends up as medium, which is what remains.
  const sentimentLow = answers.filter((text) => unkind.test(text)).length;
  const sentimentHigh = answers.filter((text) => !unkind.test(text) && kind.test(text)).length;
  return {
    totalRecipients: recipients.length,
    totalProcessed: recipients.filter((recipient) => !isWaiting(recipient)).length,
    totalSent: sent,
    totalNotSent: recipients.length - sent,
    totalDelivered: delivered,
    totalNotDelivered: sent - delivered,
    totalOptOuts: results.length - others.length,
    totalUniqueClicksAndResponse: engaged(true, true),
    totalUniqueClicksAndNotResponse: engaged(false, true),
    totalResponseAndNotClick: engaged(true, false),
    sentimentHigh,
    sentimentMedium: answers.length - sentimentHigh - sentimentLow,
    sentimentLow,
    sentimentTotals: answers.length,
  };
}
