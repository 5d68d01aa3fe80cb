/*
 * Builds the sample data of a status page: a fixed list of components and a list of incidents
 * dated back from a given time. The table of names is flattened once, when the module loads, into
 * numbered components. Each call then turns the short sample rows into full incidents that point
 * to those same component objects. Rows name what they affect by plain text, so the spelling has
 * to agree between the two tables.
 */
import type { AppComponentArea, AppStatusLevel } from '../../../admin/system-status/app-status.ts';
import type { AppComponentDto, AppIncidentDto } from '../../../admin/system-status/api/admin-app-status-dto.ts';

const coreFunctionality: AppComponentArea = 1;
const integrations: AppComponentArea = 2;
const coreConnectivity: AppComponentArea = 3;
export const resolved: AppStatusLevel = 1;
export const warning: AppStatusLevel = 2;
export const critical: AppStatusLevel = 3;

const minute = 60_000;
const day = 24 * 60 * minute;

/**
 * Ids follow from the position, so a name put in the middle shifts the ids of all after it.
 * Conversations gets 1, Clio gets 8 after the seven of the first area, and Local numbers gets 17.
 */
const names: [area: AppComponentArea, ...names: string[]][] = [
  [coreFunctionality, 'Conversations', 'Group Messages', 'Contacts', 'Attachments', 'Payments', 'Reviews', 'Reports'],
  [
    integrations,
    ...['Clio', 'Hubspot', 'Mailchimp', 'MindBody', 'Pipedrive', 'Quickbooks', 'Shift4Shop', 'Square', 'Zoho CRM'],
  ],
  [coreConnectivity, 'Local numbers', 'Toll-free numbers', 'Short codes', 'Hosted office numbers'],
];

/** What the service consists of. */
export const components: readonly AppComponentDto[] = names
  .flatMap(([area, ...all]) => all.map((name) => ({ area, name })))
  .map((component, i) => ({ id: i + 1, ...component }));

/**
 * Days can be fractions: 0.07 is about 100 minutes ago. An affected name that no component has is
 * dropped without an error.
 */
type Sample = [daysAgo: number, title: string, description: string, level: AppStatusLevel, affected: string[]];

/** The first ones still go on. */
const samples: Sample[] = [
  [0.07, 'Some group messages do not start', 'They stay at nothing sent.', warning, ['Group Messages']],
  [0.3, 'Invoices from Quickbooks come late', 'New ones arrive up to two hours late.', warning, ['Quickbooks']],
  [9.2, 'No texts to toll-free numbers', 'One carrier refused them.', critical, ['Toll-free numbers']],
  [23.4, 'Reports take long to load', 'Those over more than a month ran into a limit.', warning, ['Reports']],
  [41.3, 'Pictures are missing', 'New pictures were stored but not shown.', warning, ['Attachments', 'Conversations']],
  [58.1, 'Square does not connect', 'Its sign-in page answered with an error.', critical, ['Square']],
  [77.35, 'Conversations do not open', 'The client stopped at the sign-in.', critical, ['Conversations', 'Contacts']],
  [96.15, 'Late texts from hosted numbers', 'Texts came with some minutes’ delay.', warning, ['Hosted office numbers']],
  [120.25, 'Payments cannot be requested', 'The links led to an empty page.', critical, ['Payments']],
  [151.4, 'Reviews are not updated', 'New reviews did not appear for a day.', warning, ['Reviews']],
  [188.05, 'Contacts from Hubspot twice', 'Each change added the contact once more.', warning, ['Hubspot', 'Contacts']],
  [230.3, 'Short codes unreachable', 'Texts to short codes were not delivered.', critical, ['Short codes']],
  [275.45, 'MindBody reminders stop', 'Class reminders were not sent in the morning.', warning, ['MindBody']],
];
/**
 * Counts rows from the top of the samples, so one that still goes on must stand before those that
 * ended.
 */
const activeCount = 2;

export function sampleIncidents(now: number): AppIncidentDto[] {
  return samples.map(([daysAgo, title, description, level, affected], i) => {
    const began = now - daysAgo * day;
    const isActive = i < activeCount;
    // The updates come 10 and 60 minutes after the beginning, the second only once the incident
    // has ended. Each row has two ids set aside: row 0 uses 1 and leaves 2 out, row 2 uses 5 and
    // 6.
    const texts = ['We look into it.', ...(isActive ? [] : ['The cause is found and mended.'])];
    // Lists every component, with no statuses for those not affected. An affected one keeps the
    // row's level even when the incident itself is resolved.
    return {
      id: i + 1,
      title,
      description,
      date: new Date(began).toISOString(),
      status: isActive ? level : resolved,
      components: components.map((appComponent) => ({
        appComponent,
        statuses: affected.includes(appComponent.name) ? [level] : [],
      })),
      updates: texts.map((text, j) => ({
        id: 2 * i + j + 1,
        text,
        timestamp: new Date(began + (10 + 50 * j) * minute).toISOString(),
      })),
    };
  });
}
