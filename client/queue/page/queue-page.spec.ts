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

const dashboard = (id: number, isHostingCompleted = true) => ({ id, isHostingCompleted }) as Location;

describe('QueuePageComponent', () => {
  const location$ = new BehaviorSubject(dashboard(1));
  const currentLocation = signal<Location | undefined>(undefined);
  const show = vi.fn();
  const clear = vi.fn();

  async function open(view?: string): Promise<QueuePageComponent> {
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
            getPermissionsAsync: async () => ({ phoneNumbers: [{}] }),
            subscribeLocationChanged: location$.subscribe.bind(location$),
          },
        },
        { provide: UserPreferencesService, useValue: { whenLoaded: async () => preferences } },
        { provide: UserService, useValue: { getQueueState: async () => ({ view }) } },
      ],
    });
    TestBed.overrideComponent(QueuePageComponent, {
      set: {
        template: '',
        imports: [],
        providers: [
          { provide: LiveQueue, useValue: { show, clear } },
          { provide: QueueEvents, useValue: { onScrollButtonVisible: () => undefined } },
          { provide: QueueRowActions, useValue: { currentLocation, showDashboard: currentLocation.set } },
        ],
      },
    });
    await TestBed.compileComponents();
    const fixture = TestBed.createComponent(QueuePageComponent);
    await fixture.whenStable();
    return fixture.componentInstance;
  }

  it('starts as the user prefers it, and leaves the tags and the search of a dashboard behind', async () => {
    const page = await open();
    const filter = { search: null, showOnlyUnresolved: true, messageFilterId: 1, tagIds: [5] };
    expect(show).toHaveBeenLastCalledWith({ locationId: 1, filter, isInfinite: true });
    page.onPhoneNumberSelected({ phoneNumber: 'okafor', isError: false });
    expect(show).toHaveBeenLastCalledWith({ locationId: 1, filter: { ...filter, search: 'okafor' }, isInfinite: true });
    location$.next(dashboard(2));
    expect(show).toHaveBeenLastCalledWith({ locationId: 2, filter: { ...filter, tagIds: [] }, isInfinite: true });
    location$.next(dashboard(3, false));
    expect(clear).toHaveBeenCalledOnce();
  });
});
