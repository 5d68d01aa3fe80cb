/*
 * Runs the status page together with a dialog host in the document and plays the server through
 * the HTTP testing controller. The helper open() answers the two first requests and returns
 * functions that wait for requests and elements, so the tests need no fixed delays. The tests
 * follow an incident from the click through the dialog to the stored body and the reload. A
 * request has to be awaited and flushed in the order in which the dialog makes it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmDialogHost } from '@client/kit/dialogs/vlm-dialog-host';
import { TestSession } from '@client/testing/test-session';
import { AdminAppStatusPage } from './admin-app-status-page';
import { AppStatusLevel } from './app-status';
// Loaded beforehand, as it comes late otherwise.
import './incident-dialog/app-incident-dialog';

const { Resolved, Warning, Critical } = AppStatusLevel;

@Component({
  selector: 'vlm-page',
  imports: [AdminAppStatusPage, VlmDialogHost],
  template: `<vlm-admin-app-status-page />
    <div vlmDialogHost></div>`,
})
class Page {}

/**
 * Builds a component status as the server sends it. Without levels the component works.
 */
const status = (id: number, name: string, ...statuses: AppStatusLevel[]) => ({
  appComponent: { id, name, area: 1 },
  statuses,
});
/**
 * The updates come newest first and one timestamp lacks its Z, so the tests can tell whether
 * updates are sorted and read as UTC.
 */
const incident = {
  id: 7,
  title: 'Late texts',
  description: '',
  date: '2026-05-01T12:00:00',
  status: Critical,
  components: [status(1, 'Texts', Warning, Critical), status(2, 'Pictures')],
  updates: [
    { id: 2, text: 'Found', timestamp: '2026-05-01T14:00:00Z' },
    { id: 1, text: 'Looking', timestamp: '2026-05-01T13:00:00' },
  ],
};

async function open() {
  TestBed.configureTestingModule({ providers: [new TestSession().providers] });
  const http = TestBed.inject(HttpTestingController);
  const page = TestBed.createComponent(Page).nativeElement as HTMLElement;
  // The helpers search the whole document, so the page has to be attached to it.
  document.body.append(page);
  // The path is matched at the end of the URL, so 'incident' fits neither 'incident/7' nor
  // 'incidents'. A matched request leaves the controller's open ones, so the same path can be
  // awaited again later.
  const next = (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
  const answerPage = async () => {
    const componentStatuses = [status(1, 'Texts', Warning), status(2, 'Pictures')];
    (await next('details')).flush({ componentStatuses, activeIncidents: [], hasCriticals: false, hasWarnings: true });
    (await next('incidents')).flush({ totalCount: 1, incidents: [incident] });
  };
  await answerPage();
  // Waits until exactly one enabled button or input bears the label, by its text or its
  // aria-label. Two matches fail as well as none, so a click cannot hit the wrong one.
  const find = (label: string, within: ParentNode = document) =>
    vi.waitFor(() => {
      const names = [...within.querySelectorAll<HTMLElement>('button:not([aria-disabled]), input')].filter(
        (element) => element.textContent.trim() === label || element.ariaLabel === label,
      );
      expect(names, label).toHaveLength(1);
      return names[0];
    });
  return {
    next,
    answerPage,
    find,
    click: async (label: string) => (await find(label)).click(),
    toggle: async (component: string, level: string) => {
      // The rows share the names of their levels, so the row of the component is found first and
      // the button is sought only within it.
      const row = await vi.waitFor(() => {
        const found = document.querySelector(`[role=group][aria-label="${component}"]`);
        expect(found).not.toBeNull();
        return found!;
      });
      (await find(level, row)).click();
    },
    // While no area is shown, reading textContent of null throws, which makes waitFor try again.
    // Later it gives the text of the first area.
    affected: () => vi.waitFor(() => document.querySelector('vlm-affected-area .picker__value')!.textContent),
  };
}

// The pages are attached by hand, and what is left of one would be found by the queries of the
// next test.
afterEach(() => document.body.replaceChildren());

it('begins a new incident with copies of how the components are', async () => {
  const { click, toggle, affected } = await open();
  await click('Add New Incident');
  expect(await affected()).toBe('1 areas affected');
  await toggle('Pictures', 'Critical');
  await vi.waitFor(async () => expect(await affected()).toBe('2 areas affected'));
  await click('Cancel');
  await vi.waitFor(() => expect(document.querySelector('vlm-affected-area')).toBeNull());

  // Opened again, the dialog counts 1 and not 2: the change to Pictures was made on a copy and
  // went with the cancelled dialog.
  await click('Add New Incident');
  expect(await affected()).toBe('1 areas affected');
});

it('saves each update once, and what an incident does to the components', async () => {
  const { next, answerPage, find, click, toggle } = await open();
  await click('Open Late texts');
  (await next('incident/7')).flush(incident);
  const box = (await find('New update')) as HTMLInputElement;
  // Enter adds 'Mended' and empties the box, so the blur after it adds nothing. The blank text is
  // trimmed away.
  for (const text of ['Mended', ' ']) {
    box.value = text;
    box.dispatchEvent(new Event('input'));
    box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    box.dispatchEvent(new Event('blur'));
  }
  // Texts had both levels and keeps only the warning. Pictures is switched on and off again, so it
  // counts as unchanged and must take the warning that the server has by then.
  await toggle('Texts', 'Critical');
  await toggle('Pictures', 'Critical');
  await toggle('Pictures', 'Critical');
  await click('Update');

  // A colleague has written one, too, and knows more of the pictures.
  (await next('incident/7')).flush({
    ...incident,
    components: [incident.components[0], status(2, 'Pictures', Warning)],
    updates: [...incident.updates, { id: 3, text: 'Half mended', timestamp: '2026-05-01T15:00:00Z' }],
  });
  // The incident is read a second time before it is stored, so the save comes only after the
  // answer above.
  const saved = await next('incident');
  const { components, updates, date } = saved.request.body;
  expect(components).toEqual([status(1, 'Texts', Warning), status(2, 'Pictures', Warning)]);
  expect(updates.map(({ text }: { text: string }) => text)).toEqual(['Looking', 'Found', 'Half mended', 'Mended']);
  const times = [date, ...updates.map((update: { timestamp: string }) => update.timestamp)];
  // The date and the oldest update came without a zone. Read as UTC they stay at 12 and 13 o'clock
  // wherever the test runs.
  expect(times.slice(0, 3).map((time) => new Date(time).getUTCHours())).toEqual([12, 13, 14]);
  for (const time of times) expect(time).toMatch(/(Z|[+-]\d\d:\d\d)$/);

  saved.flush({ ...incident, status: Resolved });
  await answerPage();
  await vi.waitFor(() => expect(document.querySelector('vlm-affected-area')).toBeNull());
});

it('loads the log anew also when the dialog is closed before its incident is stored', async () => {
  const { next, answerPage, click } = await open();
  await click('Open Late texts');
  (await next('incident/7')).flush(incident);
  await click('Update');
  (await next('incident/7')).flush(incident);
  const saved = await next('incident');
  // Closed while the save is still under way. The page holds the promise of it and reloads once it
  // is answered.
  await click('Cancel');
  await vi.waitFor(() => expect(document.querySelector('vlm-affected-area')).toBeNull());
  saved.flush({ ...incident, status: Resolved });
  await answerPage();
});
