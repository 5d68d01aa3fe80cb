/*
 * Measures how smoothly the client opens views whose data is as long as the largest customers have
 * it. The service's real answer is fetched and then enlarged on its way to the page, so its other
 * fields keep their true shape. Lists of 100,000 recipients take a second path: the answer carries
 * a short word, and a script within the page replaces it by the list. The cases run one after
 * another on the same page, each with a route of its own.
 */
import type { Page } from 'playwright-core';
import { longestFrame } from './bench-start.ts';

interface LargeCase {
  name: string;
  /** Where its user comes from. */
  from: string;
  /** The request whose answer is as long as the largest customers have it. */
  request: string;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- whatever the service answers
  enlarge: (answer: any) => unknown;
  open: (page: Page) => Promise<unknown>;
}

const many = <T>(count: number, create: (i: number) => T) => Array.from({ length: count }, (_, i) => create(i));
/**
 * Runs from 2015550000 to 2015649999, with no number twice.
 */
const numbers = many(100_000, (i) => String(2_015_550_000 + i));
/**
 * One row is enough to upload, because the recipients are put into the answer afterwards.
 */
const sheet = { name: 'sheet.csv', mimeType: 'text/csv', buffer: Buffer.from('Number,Name\n2015550100,Ann\n') };

/** Stands for a hundred thousand recipients until the answer is in the page. */
const people = 'people';
/** Puts them in there: what comes over the page's network, the tools that drive it copy, and hold it meanwhile. */
const addPeople = `{
  const person = { contactId: 0, customerId: 0, friendlyName: '', isSuppressed: false, optedOutUTC: null };
  const list = Array.from({ length: 100_000 }, (_, i) => ({ ...person, phoneNumber: String(2_015_550_000 + i) }));
  const people = new Blob([JSON.stringify(list)]);
  const { fetch } = window;
  window.fetch = async (url, options) => {
    const response = await fetch(url, options);
    if (!/group-messages.scheduled.\\d|group-message-contacts/.test(url)) return response;
    const [start, end] = (await response.text()).split('"${people}"');
    return new Response(new Blob([start, people, end]), response);
  };
}`;

const cases: LargeCase[] = [
  {
    name: 'the list of 500 dashboards',
    from: 'queue',
    request: 'user/permissions',
    // The first number stays as it is, and 499 copies with the ids 5000 to 5498 make up the 500.
    // The copies need ids and names of their own to count as different entries.
    enlarge: ({ phoneNumbers: [first], ...rest }) => ({
      ...rest,
      phoneNumbers: [first, ...many(499, (i) => ({ ...first, id: 5000 + i, description: `Office ${i}` }))],
    }),
    open: (page) => page.locator('vlm-numbers-selector > button').click(),
  },
  {
    name: '200 contact tags',
    from: 'contacts/groups',
    request: 'contacts/tags?*',
    enlarge: ([first]) => many(200, (i) => ({ ...first, id: 5000 + i, tag: `Tag ${i}` })),
    open: (page) => page.getByRole('link', { name: 'Contact Tags' }).click(),
  },
  {
    name: '1,000 templates',
    from: 'text-numbers',
    request: 'lookup/preset-responses?*',
    enlarge: ([first]) => many(1000, (i) => ({ ...first, Id: 5000 + i, Name: `Template ${i}` })),
    open: (page) => page.getByText('Templates', { exact: true }).click(),
  },
  {
    name: 'a sheet of 100,000 numbers',
    from: 'groupmessages',
    request: 'group-messages/merge-data',
    enlarge: (answer) => ({ ...answer, Recipients: numbers }),
    open: async (page) => {
      await page.getByRole('button', { name: 'New Custom Message' }).click();
      await page.locator('input[type=file]').setInputFiles(sheet);
    },
  },
  {
    name: 'a scheduled message to 100,000 numbers',
    from: 'scheduled-group-messages',
    request: 'group-messages/scheduled/*',
    // In the JSON the word stands in quotes, and the script cuts it out with them, so a list takes
    // the place of a string.
    enlarge: (message) => ({ ...message, individualRecipients: people }),
    open: (page) => page.getByRole('button', { name: 'Edit' }).first().click(),
  },
  {
    name: 'a new message to the 100,000 numbers of a sent one',
    from: 'groupmessages',
    request: 'lookup/group-message-contacts?*',
    // Here the word is the whole answer: nothing is left before or after it, and the list alone
    // becomes the body.
    enlarge: () => people,
    open: (page) => page.getByRole('button', { name: 'Compose' }).last().click(),
  },
];

/** Opens what the largest customers have most of. */
export async function measureLarge(page: Page, address: string): Promise<void> {
  console.log('  the longest frame while there opens');
  // Runs at each later page load before the client's own scripts, so it has to be added before the
  // first goto.
  await page.addInitScript(addPeople);
  for (const { name, from, request, enlarge, open } of cases) {
    await page.route(`**/webservices/${request}`, async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, json: enlarge(await response.json()) });
    });
    await page.goto(`${address}/app/${from}`);
    await page.locator('h1').first().waitFor();
    await page.waitForTimeout(3000);
    // Started before the click, so that the first frames of the opening count.
    const longest = page.evaluate<number>(longestFrame(5));
    await open(page);
    console.log(`    ${name}: ${await longest} ms`);
    // Waits for handlers still at work, so that none of them reaches into the next case.
    await page.unrouteAll({ behavior: 'wait' });
  }
}
