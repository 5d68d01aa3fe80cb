import type { Business } from '../business.ts';
import type { Review, ReviewCampaign, ReviewPlatformId, ReviewRequest } from '../review-records.ts';
import { nextReviewId } from '../../reviews/review-requests.ts';
import { whileOpen } from './people.ts';
import { Random } from './random.ts';
import { reviewPlaces } from './review-places.ts';

const minute = 60_000;
const day = 1440 * minute;

const praise = [
  'Everybody was kind and explained each step. Best dentist I have had.',
  'On time, gentle, and the front desk texts back within minutes.',
  'My son was afraid of the chair. Not any more!',
  'A crown in one afternoon, and no pain at all.',
  'Clean rooms, friendly people, fair prices.',
  'I moved away and still drive an hour to come here. Dr. Okafor found what two others had missed, told me what could wait and what could not, and never once tried to sell me anything. The hygienists remember your name, and the text before each visit saves me from forgetting it.',
];
const soSo = ['Good work, but I waited for forty minutes.', 'Fine. Parking is difficult in the morning.'];
const complaints = [
  'The bill was twice what I had been told, and nobody could say why.',
  'Two visits were moved at the last minute. Please call me.',
  'The filling hurts since Tuesday and I have not been called back.',
];

const wordsFor = (random: Random, stars: number) => random.of(stars >= 4 ? praise : stars === 3 ? soSo : complaints);

/** What patients think of the practice, and how they were asked. */
export function addReviews(business: Business, now: number): void {
  const random = new Random(148);
  const iso = (time: number) => new Date(time).toISOString();
  const reviews: Omit<Review, 'id'>[] = [];
  const [north, south] = business.dashboards;

  const connect = (locationId: number, platformId: ReviewPlatformId, key: string, unauthorizedUTC?: string) => {
    const connectedUTC = iso(now - 430 * day);
    const connection = { id: business.newId(), locationId, platformId, connectedUTC, place: reviewPlaces[key] };
    business.reviewConnections.push(unauthorizedUTC ? { ...connection, unauthorizedUTC } : connection);
    for (const campaign of business.reviewCampaigns) {
      if (campaign.locationId !== locationId) continue;
      campaign.platforms.push({ id: business.newId(), platformId, isActive: true });
    }
  };
  connect(north.id, 2, 'north');
  connect(north.id, 1, 'north');
  connect(south.id, 2, 'south', iso(now - 2 * day));

  function review(locationId: number, time: number, reviewerName: string, request?: ReviewRequest): void {
    const stars = request?.isPositive === false ? 1 + random.below(2) : 3 + random.below(3);
    const platformId = request?.isPositive === false ? 0 : random.of([2, 2, 1, 0] as const);
    // Whoever leaves feedback unasked is at the campaign's link for everybody.
    const isAnswered = random.chance(0.6) && (platformId !== 0 || request);
    reviews.push({
      platformId,
      locationId,
      timeUTC: iso(time),
      text: random.chance(0.1) ? '' : wordsFor(random, stars),
      reviewerName: platformId === 0 && random.chance(0.3) ? '' : reviewerName,
      ...(platformId === 1 ? { isRecommended: stars > 2 } : { stars }),
      ...(request ? { requestId: request.id } : {}),
      isRead: true,
      isFlagged: random.chance(0.05),
      isSpam: random.chance(0.02),
      ...(isAnswered
        ? { reply: { text: 'Thank you for telling us!', timeUTC: iso(time + 5 * 60 * minute), by: 'Max Ferrer' } }
        : {}),
    });
  }

  function ask(campaign: ReviewCampaign, contactId: number, name: string, userId: number, time: number): void {
    const sentUTC = iso(time);
    const id = business.newId();
    const { locationId, id: campaignId } = campaign;
    const request: ReviewRequest = { id, key: `sample-${id}`, locationId, campaignId, contactId, userId, sentUTC };
    business.reviewRequests.set(id, request);
    const isReminded = random.chance(0.3) && time < now - 3 * day;
    if (isReminded) request.remindedUTC = iso(time + 3 * day);
    const clicked = time + (isReminded ? 3 * day : 0) + (2 + random.below(600)) * minute;
    if (!random.chance(0.55) || clicked > now - 60 * minute) return;
    request.clickedUTC = iso(clicked);
    if (!random.chance(0.8)) return;
    request.isPositive = random.chance(0.82);
    if (random.chance(0.7)) review(locationId, clicked + 4 * minute, name, request);
  }

  for (const [{ id: locationId }, count] of [[north, 420] as const, [south, 90] as const]) {
    const campaigns = business.reviewCampaigns.filter((campaign) => campaign.locationId === locationId);
    const patients = business.contactsOf(locationId).filter(({ displayName }) => displayName);
    const users = business.usersOf(locationId);
    for (let i = 0; i < count; i++) {
      const time = whileOpen(now - 5 * 60 * minute - 400 * day * random.next() ** 1.5);
      const { id, displayName } = random.of(patients);
      const usable = campaigns.filter(({ dateCreatedUTC }) => Date.parse(dateCreatedUTC) < time);
      if (random.chance(0.8)) ask(random.of(usable), id, displayName, random.of(users).id, time);
      else review(locationId, time, displayName);
    }
  }

  reviews.sort((a, b) => a.timeUTC.localeCompare(b.timeUTC));
  for (const each of reviews) business.reviews.push({ ...each, id: nextReviewId(business.reviews, each) });
  for (const [locationId, unread] of [[north.id, 3] as const, [south.id, 1] as const]) {
    const latest = business.reviews.filter((each) => each.locationId === locationId).slice(-unread);
    for (const each of latest) each.isRead = false;
  }
}
