import { Business } from '../business.ts';
import { addGroupMessages } from './group-messages.ts';
import { addOffice } from './office.ts';
import { People } from './people.ts';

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
  people.finish();
  return business;
}
