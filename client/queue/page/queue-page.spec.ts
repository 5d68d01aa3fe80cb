import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserPreferencesService } from '../../session/preferences/user-preferences-service';
import { UserService } from '../../session/preferences/user-service';
import { LiveQueue } from '../live/live-queue';
import { QueueEvents } from '../live/queue-events';
import { QueueRowActions } from '../rows/queue-row-actions';
import { QueuePageComponent } from './queue-page';
import { QueueVisits } from './queue-visits';

const dashboard = (id: number, isHostingCompleted = true) => ({ id, isHostingCompleted }) as Location;

describe('QueuePageComponent', () => {
  // A BehaviorSubject hands its current dashboard to a new subscriber at once, so a page has one
  // as soon as it subscribes. It lives on from test to test, as the mocks do.
  const location$ = new BehaviorSubject(dashboard(1));
  const currentLocation = signal<Location | undefined>(undefined);
  const show = vi.fn();
  const clear = vi.fn();

  async function open(visit?: object): Promise<QueuePageComponent> {
    const preferences = {
      messageViewId: 'CONDENSED',
      sortMessageBy: 1,
      resolvedOnly: true,
      locationUserPreferences: [{ locationId: 1, contactTagIds: [5] }],
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        {
          provide: PermissionsService,
          useValue: {
            // One number is enough: with an empty list the page would leave for the hosting page
            // before it asks for a dashboard.
            getPermissionsAsync: async () => ({ phoneNumbers: [{}] }),
            subscribeLocationChanged: location$.subscribe.bind(location$),
          },
        },
        { provide: UserPreferencesService, useValue: { whenLoaded: async () => preferences } },
        { provide: UserService, useValue: { getQueueState: async () => ({}) } },
      ],
    });
    TestBed.overrideComponent(QueuePageComponent, {
      set: {
        template: '',
        imports: [],
        providers: [
          { provide: LiveQueue, useValue: { show, clear, itemsPerPage: signal(25) } },
          {
            provide: QueueEvents,
            useValue: { onScrollButtonVisible: () => undefined, selectedContactId: signal(undefined) },
          },
          { provide: QueueVisits, useValue: { take: () => visit } },
          { provide: QueueRowActions, useValue: { currentLocation, showDashboard: currentLocation.set } },
        ],
      },
    });
    await TestBed.compileComponents();
    const fixture = TestBed.createComponent(QueuePageComponent);
    await fixture.whenStable();
    return fixture.componentInstance;
  }

  // The page handles a new dashboard up to its wait for the preferences. Those are loaded by now,
  // so a single microtask takes it on to show or clear, which showQueue calls before it waits for
  // anything itself.
  const choose = async (location: Location) => {
    location$.next(location);
    await Promise.resolve();
  };

  it('starts as the user prefers it, and leaves the tags and the search of a dashboard behind', async () => {
    const page = await open();
    const filter = { search: null, showOnlyUnresolved: true, messageFilterId: 1, tagIds: [5] };
    expect(show.mock.lastCall?.[0]).toEqual({ locationId: 1, filter, isInfinite: true });
    page.onPhoneNumberSelected({ phoneNumber: 'okafor', isError: false });
    expect(show.mock.lastCall?.[0].filter).toEqual({ ...filter, search: 'okafor' });
    await choose(dashboard(2));
    expect(show.mock.lastCall?.[0]).toMatchObject({ locationId: 2, filter: { ...filter, tagIds: [] } });
    await choose(dashboard(3, false));
    expect(clear).toHaveBeenCalledOnce();
    // Leaves dashboard 1 in the shared subject, where the next test expects it.
    await choose(dashboard(1));
  });

  it('goes on with the visit to which the user comes back, but not on another dashboard', async () => {
    // Differs from the preferences in each field, so a match proves that the visit has won over
    // them.
    const filter = { search: 'okafor', showOnlyUnresolved: false, messageFilterId: 2, tagIds: [7] };
    const visit = { locationId: 1, filter, page: 1, held: 60, rows: [] };
    await open(visit);
    expect(show).toHaveBeenLastCalledWith({ locationId: 1, filter, isInfinite: true }, visit);
    // Providers cannot be configured again once a component has been created from them.
    TestBed.resetTestingModule();
    await open({ ...visit, locationId: 2 });
    expect(show.mock.lastCall?.[0].filter.search).toBeNull();
  });
});
