/*
 * Fills business.websiteChats with made-up messages from a website's visitors. For each visit a
 * contact, a receiving dashboard and a start time are drawn, then one or more questions follow.
 * Once both dashboards have their visits, the whole list is put in order of time.
 */
import type { Business } from '../business.ts';
import type { Dashboard } from '../records.ts';
import { whileOpen } from './people.ts';
import { Random } from './random.ts';

const day = 86_400_000;

const questions: [page: string, text: string][] = [
  ['', 'Hi, are you taking new patients?'],
  ['', 'Do you have anything free this Friday afternoon?'],
  ['', 'Which number do I call when something happens at the weekend?'],
  ['whitening', 'How long does a whitening take, and does it hurt?'],
  ['whitening', 'Is the whitening offer still on?'],
  ['insurance', 'Do you take the Union plan?'],
  ['insurance', 'Blue Pine says that you are out of network. Is that right?'],
  ['children', 'My daughter is 3. Is that too early for a first visit?'],
  ['children', 'Can both my kids come at the same time?'],
  ['braces', 'What do clear aligners cost, roughly?'],
  ['way', 'Is there parking for a wheelchair van?'],
  ['way', 'Which bus stops near you?'],
];

/** What visitors of the practice's website wrote, most of them once. */
export function addWebsiteChats(business: Business, now: number): void {
  const random = new Random(145);
  const add = (dashboard: Dashboard, count: number) => {
    const { enableMessageRouting, includedDashboards } = dashboard.smsChat;
    // Without routing, messages stay with the dashboard itself.
    const targets = enableMessageRouting ? includedDashboards.map(({ id }) => id) : [dashboard.id];
    const visitors = business.contactsOf(dashboard.id);
    for (let i = 0; i < count; i++) {
      const { displayName, phoneNumber } = random.of(visitors);
      const toLocationId = random.of(targets);
      // Squaring the draw crowds visits towards the present: 0.5 gives 0.25 × 400 = 100 days, plus
      // the one day that is taken off in each case.
      let time = whileOpen(now - day - 400 * day * random.next() ** 2);
      // The first round needs no luck, so each visit has a message; each further one has a chance
      // of 0.3.
      for (let isFirst = true; isFirst || random.chance(0.3); isFirst = false) {
        const [page, text] = random.of(questions);
        business.websiteChats.push({
          locationId: dashboard.id,
          toLocationId,
          fromName: displayName,
          fromPhone: phoneNumber,
          text,
          timeUTC: new Date(time).toISOString(),
          pageUrl: `https://harbordental.example/${page}`,
          isFirst,
        });
        time += 60_000 + random.below(240_000);
      }
    }
  };
  const [north, south] = business.dashboards;
  add(north, 420);
  add(south, 60);
  // ISO times in UTC sort as text in order of time.
  business.websiteChats.sort((a, b) => a.timeUTC.localeCompare(b.timeUTC));
}
