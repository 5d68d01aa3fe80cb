/*
 * Drives the Pipedrive page as an example of what the integration pages do: loading, saving ticks
 * and connecting in a window of the provider. The server, its events and the hub are replaced by
 * subjects and by requests that each test answers itself, so a test decides in which order answers
 * arrive. What counts is mostly the ticks on the page and which requests are still to be taken.
 */
import { Subject } from 'rxjs';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { PipedrivePageComponent } from '../pipedrive/pipedrive-page';

const path = '/integrations/pipedrive/integration';
/**
 * Without ids it is a connected integration in which no dashboard takes part; one that isn't
 * connected is answered with `null`.
 */
const connected = (...ids: number[]) => ({ locations: ids.map((locationId) => ({ locationId })) });

function open() {
  const completed = new Subject<{ message: string }>();
  const session = new TestSession({
    phoneNumbers: [
      { id: 1, phoneNumber: '2025550142', description: 'North' },
      { id: 2, phoneNumber: '2025550143', description: 'South' },
    ],
  });
  const events = {
    subscribeOnIntegrationCompleted: (listen: (event: { message: string }) => void) => completed.subscribe(listen),
  };
  const listening$ = new Subject<void>();
  const page = openAnsweredPage(PipedrivePageComponent, session, [
    { provide: ServerEventsService, useValue: events },
    { provide: SignalRService, useValue: { listening$ } },
  ]);
  // In the order of the phone numbers above, so `[false, true]` means that only South is ticked.
  const ticks = () =>
    [...document.querySelectorAll('tbody [role="checkbox"]')].map((box) => box.getAttribute('aria-checked') === 'true');
  return { ...page, ticks, listening$, complete: (message: string) => completed.next({ message }) };
}

/** The window that the browser opens, or none where it blocks it. */
function providerWindow(isBlocked = false) {
  // Has just what the page uses of a window. `closed` can be set by hand, and `opener` starts
  // filled so that a test can see it being cleared.
  const opened = { closed: false, opener: window, location: { href: '' }, focus: vi.fn(), close: vi.fn() };
  const openWindow = vi.spyOn(window, 'open').mockReturnValue(isBlocked ? null : (opened as unknown as Window));
  return { opened, openWindow };
}

describe('the page of an integration', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('shows only the latest load, and none that began before a change', async () => {
    const { request, complete, press, ticks, openRequests } = open();
    const first = await request(path);
    // The completion of another platform must not start a load.
    complete('hubspot-oauth-complete');
    expect(await openRequests()).toEqual([]);
    complete('pipedrive-oauth-complete');
    (await request(path)).flush(connected(2));
    await vi.waitFor(() => expect(ticks()).toEqual([false, true]));
    // The older answer arrives last and would move the tick from South to North if it were still
    // applied.
    first.flush(connected(1));
    await openRequests();
    expect(ticks()).toEqual([false, true]);

    complete('pipedrive-oauth-complete');
    const early = await request(path);
    await press('202-555-0142');
    const sent = await request('/integrations/pipedrive/location');
    expect(sent.request.urlWithParams).toContain('locationId=1&isEnabled=true');
    // This load began before North was ticked, so its answer doesn't know of that and must not
    // clear the tick again.
    early.flush(connected(2));
    expect(await openRequests()).toEqual([]);
    expect(ticks()).toEqual([true, true]);
  });

  it('sends changes one after the other, and then shows what is stored', async () => {
    const { request, press, ticks, openRequests } = open();
    (await request(path)).flush(connected());
    await press('202-555-0142');
    const first = await request('/integrations/pipedrive/location');
    // North was ticked a moment ago, so this clears it and sends `isEnabled=false`.
    await press('202-555-0142');
    await press('202-555-0143');
    // Two more changes are waiting, but neither may go out before the first has been answered.
    expect(await openRequests()).toEqual([]);
    first.flush(null);
    const second = await request('/integrations/pipedrive/location');
    expect(second.request.urlWithParams).toContain('locationId=1&isEnabled=false');
    // A failure in the middle must not hold up the change behind it.
    second.flush('', { status: 500, statusText: 'Error' });
    (await request('/integrations/pipedrive/location')).flush(null);
    expect(ticks()).toEqual([false, true]);
    // The server still has North, since clearing it has failed, and this load brings its tick
    // back.
    (await request(path)).flush(connected(1, 2));
    await vi.waitFor(() => expect(ticks()).toEqual([true, true]));
  });

  it('takes back what could not be saved, also when nobody tells what is stored', async () => {
    const { request, press, ticks } = open();
    (await request(path)).flush(connected(1));
    const failure = { status: 503, statusText: 'Error' };
    await press('202-555-0142');
    const first = await request('/integrations/pipedrive/location');
    await press('202-555-0143');
    first.flush('', failure);
    (await request('/integrations/pipedrive/location')).flush('', failure);
    // The load fails as well, so the page can't learn the state from the server. It has to go back
    // to the record from before both changes, with 1 ticked and 2 clear.
    (await request(path)).flush('', failure);
    await vi.waitFor(() => expect(ticks()).toEqual([true, false]));
  });

  it.each(['the hub listens', 'its user comes back'])(
    'looks again when %s, since it may have missed it',
    async (when) => {
      const { request, listening$, text } = open();
      (await request(path)).flush(null);
      await vi.waitFor(() => expect(text()).toContain('Connect to Pipedrive'));
      // Either signal alone has to lead to a load, with no completion event.
      if (when === 'the hub listens') listening$.next();
      else window.dispatchEvent(new Event('focus'));
      (await request(path)).flush(connected());
      await vi.waitFor(() => expect(text()).toContain('This integration is active!'));
    },
  );

  it('opens the window of the provider within the click, and loads once when it is closed', async () => {
    const { request, press, openRequests } = open();
    (await request(path)).flush(null);
    const { opened, openWindow } = providerWindow();
    await press('Connect to Pipedrive');
    // Checked before the address has been answered: browsers tend to block a window that is not
    // opened directly by a click, so it opens empty and gets its address later.
    expect(openWindow).toHaveBeenCalledOnce();
    // Fakes intervals alone, so that other timers go on for the awaits below. An interval started
    // before this would not be moved by `advanceTimersByTime`.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    (await request(path)).flush('https://pipedrive.example/oauth');
    await vi.waitFor(() => expect(opened.location.href).toBe('https://pipedrive.example/oauth'));
    // Without an opener the provider's page has no handle on this one.
    expect(opened.opener).toBeNull();
    vi.advanceTimersByTime(5000);
    // While the window is open, time passing causes no load.
    expect(await openRequests()).toEqual([]);
    opened.closed = true;
    vi.advanceTimersByTime(5000);
    // Exactly one load, however often the page has looked within these five seconds.
    expect(await openRequests()).toHaveLength(1);
  });

  it('closes that window when the request fails, and leaves a link where the browser blocks it', async () => {
    const { request, press, text } = open();
    (await request(path)).flush(null);
    const { opened } = providerWindow();
    await press('Connect to Pipedrive');
    (await request(path)).flush('', { status: 500, statusText: 'Error' });
    await vi.waitFor(() => expect(opened.close).toHaveBeenCalled());

    // From here on `window.open` returns null, as it does for a blocked window, so there is
    // nothing to send to the address.
    providerWindow(true);
    await press('Connect to Pipedrive');
    (await request(path)).flush('https://pipedrive.example/oauth');
    await vi.waitFor(() => expect(text()).toContain('Open Pipedrive'));
    const link = document.querySelector<HTMLAnchorElement>('[role="alert"] a')!;
    // `noopener` does for the link what clearing `opener` does for the window.
    expect([link.href, link.rel]).toEqual(['https://pipedrive.example/oauth', 'noopener']);
  });
});
