import { Business } from '../business.ts';
import { addCampaigns } from './campaigns.ts';
import { addGroupMessages } from './group-messages.ts';
import { tagMessages } from './message-tags.ts';
import { addOffice } from './office.ts';
import { addPayments } from './payments.ts';
import { People } from './people.ts';
import { addReviews } from './reviews.ts';
import { addSignIns } from './sign-ins.ts';
import { addWebsiteChats } from './website-chats.ts';

/** The sample business, the same every time but for the date. */
export function harborDental(now = Date.now()): Business {
  const business = new Business();
  addOffice(business, now);
  const people = new People(business, now);
  const [north, south, kids] = business.dashboards;
  people.addFeatured(north);
  people.addLaboratory(north, 5000);
  people.addOthers(north, 2100 - business.contacts.size);
  people.addOthers(south, 220);
  people.addOthers(kids, 80);
  addGroupMessages(business, people, north, now);
  addCampaigns(business, people, north, now);
  people.finish();
  tagMessages(business);
  addSignIns(business, now);
  addWebsiteChats(business, now);
  addPayments(business, now);
  addReviews(business, now);
  return business;
}
