/*
 * Serves the public page behind a review link and stores what visitors write there. A GET asks for
 * an impression, and each following step is a form posted to the same address, where the fields
 * tell which step it is. `visitAt` turns the key into a visit, which the other functions pass
 * along; no state is kept between steps except in the requests and reviews themselves. A visitor
 * with a request has one review per platform, which can be changed, while each form sent through a
 * campaign's link adds a new one.
 */
import type { Dashboard } from '../business/records.ts';
import type { Review, ReviewCampaign, ReviewPlatformId, ReviewRequest } from '../business/review-records.ts';
import type { Reply } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { escaped, note, page } from '../http/stand-in-page.ts';
import type { Parts } from '../parts.ts';
import { platformNames } from './review-dto.ts';
import type { ReviewRequests } from './review-requests.ts';

/** Whoever opens a link: one contact by that of a request, anybody by that of a campaign. */
interface Visit {
  campaign: ReviewCampaign;
  dashboard: Dashboard;
  /**
   * Absent for a campaign's link. The visitor is then unknown: no click or impression is recorded,
   * and the form asks for a name.
   */
  request?: ReviewRequest;
}

/**
 * Platform 0 has to pass too, or the feedback form could not be sent. NaN is looked up as the key
 * "NaN" and fails.
 */
const isPlatform = (id: number): id is ReviewPlatformId => id in platformNames;

/**
 * A browser sends only the button that was pressed, so its name and value tell the server what was
 * chosen.
 */
const button = (name: string, value: number | string, caption: string) =>
  `<p><button name="${name}" value="${value}">${escaped(caption)}</button></p>`;
/**
 * Without an action the form posts to the address of the page, which keeps the key of the link.
 */
const form = (...content: string[]) => `<form method="post">${content.join('')}</form>`;

/** The grades that a platform has, the best first: stars, or a recommendation. */
const gradesOf = (platformId: ReviewPlatformId): [value: string, name: string][] =>
  platformId === 1
    ? [
        ['yes', 'I recommend it'],
        ['no', 'I don’t recommend it'],
      ]
    : [5, 4, 3, 2, 1].map((stars) => [`${stars}`, '★'.repeat(stars)]);

/**
 * Must give the same values as `gradesOf`, or the form would not tick the earlier choice: 4 stars
 * give "4", a recommendation "yes".
 */
const gradeOf = ({ stars, isRecommended }: Review) => (stars ? `${stars}` : isRecommended ? 'yes' : 'no');

/**
 * The page behind a review link: whoever was content is led to the platforms, whoever was not can tell the business
 * alone. The platforms' own forms are played here as well.
 */
export function addRatingPages({ router, business, addresses }: Parts, requests: ReviewRequests): void {
  // Tries the keys of requests first, then those of campaigns. An unknown key leaves the campaign
  // undefined, so no dashboard matches and the visitor gets a 404.
  function visitAt(key: string): Visit {
    const request = [...business.reviewRequests.values()].find((each) => each.key === key);
    const campaign = request ? requests.campaignOf(request) : business.reviewCampaigns.find((each) => each.key === key);
    const dashboard = business.dashboards.find(({ id }) => id === campaign?.locationId);
    if (!campaign || !dashboard) throw new HttpError(404, 'This link is no longer in use.');
    return { campaign, dashboard, ...(request ? { request } : {}) };
  }

  // Joins the content as it stands, so callers pass finished markup.
  function show({ dashboard }: Visit, ...content: string[]): Reply {
    const { companyName, brandColor, logo } = dashboard.reviews;
    const picture = logo
      ? `<img alt="" style="max-height:6rem;max-width:100%" src="${escaped(addresses.of(logo))}">`
      : '';
    return page(companyName, picture + content.join(''), brandColor);
  }

  // Gives undefined for a campaign's link, which makes the form start blank and `take` add a
  // review.
  const reviewAt = ({ request }: Visit, platformId: ReviewPlatformId) =>
    request && requests.reviewsOf(request).find((review) => review.platformId === platformId);

  function reviewForm(visit: Visit, platformId: ReviewPlatformId): string {
    const known = reviewAt(visit, platformId);
    const grades = gradesOf(platformId).map(([value, name]) => {
      const isChosen = known && gradeOf(known) === value;
      return `<p><label><input type="radio" name="grade" required value="${value}"${isChosen ? ' checked' : ''}> ${name}</label></p>`;
    });
    // With a request the name comes from the contact.
    const name = visit.request ? '' : '<p><label>Your name<br><input name="name" maxlength="100"></label></p>';
    const text = `<p><label>What would you like to tell?<br><textarea name="text" rows="5">${escaped(known?.text ?? '')}</textarea></label></p>`;
    return form(...grades, name, text, button('platform', platformId, 'Send'));
  }

  function take(visit: Visit, platformId: ReviewPlatformId, fields: URLSearchParams): void {
    const grade = fields.get('grade');
    // Checked against the grades of this very platform: "yes" is refused where stars are due, and
    // so is "7". Past this line, `Number(grade)` is from 1 to 5.
    if (!gradesOf(platformId).some(([value]) => value === grade)) throw new HttpError(400, 'Please choose a rating.');
    const text = (fields.get('text') ?? '').trim();
    const rating = platformId === 1 ? { isRecommended: grade === 'yes' } : { stars: Number(grade) };
    const known = reviewAt(visit, platformId);
    if (known) {
      // Keeps the id and an existing reply, but marks the review unread, so that the changed words
      // get noticed.
      Object.assign(known, rating, { text, isRead: false });
      requests.tellReview(known);
      return;
    }
    const { request, campaign } = visit;
    const contact = business.contacts.get(request?.contactId ?? 0);
    requests.add({
      platformId,
      locationId: campaign.locationId,
      text,
      reviewerName: contact?.displayName ?? (fields.get('name') ?? '').trim(),
      ...rating,
      ...(request ? { requestId: request.id } : {}),
    });
  }

  router.on(
    'GET',
    'webservices/rate/:key',
    ({ path }) => {
      const visit = visitAt(path.key);
      // Opening the page counts as the click on the link, before anything is answered.
      if (visit.request) requests.open(visit.request);
      return show(
        visit,
        note('How was your experience with us?'),
        form(button('impression', 'good', '👍 Good'), button('impression', 'bad', '👎 Could be better')),
      );
    },
    { open: true },
  );

  router.on(
    'POST',
    'webservices/rate/:key',
    ({ path, form: fields }) => {
      const visit = visitAt(path.key);
      // `Number(null)` would be 0, the platform id of feedback. NaN keeps a form without a
      // platform apart from that.
      const platformId = Number(fields.get('platform') ?? NaN);
      if (isPlatform(platformId)) {
        // A platform without a grade comes from a button of the choice below, so its form is
        // shown. With a grade, it is the filled-in form.
        if (!fields.has('grade')) {
          const stand = platformId ? note(`This form stands in for ${platformNames[platformId]} on this machine.`) : '';
          return show(visit, stand, reviewForm(visit, platformId));
        }
        take(visit, platformId, fields);
        return show(visit, note('Thank you for taking the time!'));
      }
      const isGood = fields.get('impression') === 'good';
      // Recorded before the page is chosen, so a bad impression is kept even if no feedback
      // follows.
      if (visit.request) requests.answer(visit.request, isGood);
      const platforms = visit.campaign.platforms.filter(({ isActive }) => isActive);
      // A content visitor also gets the feedback form when the campaign has no active platform to
      // offer.
      if (!isGood || !platforms.length) {
        const words = isGood ? 'We are glad to hear that!' : 'We are sorry. What you write here only we will read.';
        return show(visit, note(words), reviewForm(visit, 0));
      }
      const choices = platforms.map((each) => button('platform', each.platformId, platformNames[each.platformId]));
      return show(visit, note('We are glad to hear that! Where would you like to say so?'), form(...choices));
    },
    { open: true },
  );
}
