/*
 * Adds two downloads for a campaign: a CSV file with a row for each recipient, and an HTML page
 * with its figures. Both find the campaign through campaignOf for the user who asks, and compute
 * their contents from the current records at each request.
 */
import { finder } from '../business/access.ts';
import { localTimes } from '../business/local-times.ts';
import { formatted } from '../business/phone-number.ts';
import { csvFile } from '../http/csv.ts';
import { Reply } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { campaignResults, figuresOf } from './figures.ts';

/**
 * Writes the character's code, so '<' becomes '&#60;' and shows as text instead of opening a tag.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** What campaigns leave behind as files: their recipients, and a document with their figures. */
export function addCampaignReports({ router, business }: Parts): void {
  const campaignOf = finder(business, business.campaigns, 'campaign');

  router.on('GET', 'webservices/p2p-campaigns/recipients/:id', (call) => {
    const campaign = campaignOf(call.user, call.path.id);
    const localTime = localTimes(business, call);
    // Keyed by the recipient object itself, so lookups work only with the very objects that
    // campaign.recipients holds.
    const results = new Map(campaignResults(business, campaign).map((result) => [result.recipient, result]));
    const rows = campaign.recipients.map((recipient) => {
      const message = results.get(recipient)?.message;
      // Without a message there are two cases: passed over when its turn came, or still waiting.
      const state = message?.status ?? (recipient.isSkipped ? 'left out' : 'not sent');
      return [formatted(recipient.phoneNumber), recipient.name, state, message ? localTime(message.timeUTC) : ''];
    });
    return csvFile('campaign-recipients.csv', [['Phone number', 'Name', 'Status', 'Sent'], ...rows]);
  });

  router.on('GET', 'webservices/p2p-campaigns/analytics/:file', ({ user, path }) => {
    const campaign = campaignOf(user, path.file.replace(/\.pdf$/, ''));
    // Each figure becomes a row, in the order in which figuresOf returns them, so a new one there
    // shows up here too. The caption comes from its key: 'totalNotSent' becomes 'total not sent'.
    const rows = Object.entries(figuresOf(business, campaign)).map(([name, value]) => {
      const caption = name.replace(/([A-Z])/g, ' $1').toLowerCase();
      return `<tr><th>${caption}</th><td>${value}</td></tr>`;
    });
    // The name is typed by a user and the summary contains group names, so both are escaped; the
    // rows hold only fixed keys and numbers.
    const html = `<!doctype html><html lang="en"><meta charset="utf-8"><title>${escaped(campaign.name)}</title>
<style>body{font:16px/1.5 system-ui;margin:2rem auto;max-width:40rem}th{text-align:left;padding-right:2rem}</style>
<h1>${escaped(campaign.name)}</h1><p>${escaped(campaign.summary)}</p><table>${rows.join('')}</table></html>`;
    return new Reply(html, { 'Content-Type': 'text/html; charset=utf-8' });
  });
}
