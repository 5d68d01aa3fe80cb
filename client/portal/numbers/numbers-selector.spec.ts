import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { MockInstance } from 'vitest';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';
import { PermissionsMapService } from '../../session/permissions/permissions-map-service';
import { TestSession } from '../../testing/test-session';
import { NumbersSelectorComponent } from './numbers-selector';

const names = ['North', 'South', 'Kids', 'Lab', 'Desk', 'Annex'];

describe('the number selector', () => {
  let locations: Location[];
  let session: TestSession;
  let fixture: ComponentFixture<NumbersSelectorComponent>;
  const favorites$ = new Subject<{ dashboardIds: (number | string)[] }>();
  const arrived$ = new Subject<Location>();
  const api = { reloadFavorite: vi.fn(), updateFavorite: vi.fn() };
  const notifications = { showFailure: vi.fn() };
  let setCurrentLocationId: MockInstance;

  beforeEach(async () => {
    vi.useFakeTimers();
    const map = new PermissionsMapService();
    locations = names.map((description, index) => {
      const formattedPhoneNumber = `202-555-014${index}`;
      const phoneNumber = formattedPhoneNumber.replaceAll('-', '');
      return map.mapLocation({ id: index + 1, description, formattedPhoneNumber, phoneNumber } as Location);
    });
    api.reloadFavorite.mockResolvedValue({ dashboardIds: [] });
    session = new TestSession({ phoneNumbers: locations });
    setCurrentLocationId = vi.spyOn(session, 'setCurrentLocationId');
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        { provide: PermissionsApiService, useValue: api },
        { provide: PlatformService, useValue: { subscribeAppState: () => undefined } },
        { provide: VlmNotificationService, useValue: notifications },
        {
          provide: ServerEventsService,
          useValue: {
            subscribeArrivedMessageCount: subscriberOf(arrived$),
            subscribeOnUserFavoriteDashboardsChanged: subscriberOf(favorites$),
          },
        },
      ],
    });
    fixture = TestBed.createComponent(NumbersSelectorComponent);
    document.body.append(fixture.nativeElement);
    await settle();
  });
  afterEach(() => vi.useRealTimers());

  const settle = () => vi.advanceTimersByTimeAsync(300);
  const find = (selector: string) => (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(selector);
  const rows = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('[role="option"] b')].map((name) => name.textContent);
  const preselected = () => find('.preselect b')?.textContent;
  const open = async () => {
    find('button')!.click();
    await settle();
  };
  const type = async (text: string) => {
    const search = find('input') as HTMLInputElement;
    search.value = text;
    search.dispatchEvent(new Event('input'));
    await settle();
  };
  /** Whether the key keeps its normal meaning. */
  const press = async (code: string, shiftKey = false) => {
    const event = new KeyboardEvent('keydown', { key: code, code, shiftKey, bubbles: true, cancelable: true });
    const isLeftAlone = document.activeElement!.dispatchEvent(event);
    await settle();
    return isLeftAlone;
  };

  it('is worked by Tab, arrow keys and Enter while it is open, and leaves them alone while it is closed', async () => {
    expect([await press('Tab'), await press('Enter')]).toEqual([true, true]);
    await open();
    expect(await press('Enter')).toBe(true);
    expect(await press('Tab', true)).toBe(false);
    // They may still be loading when the first keys are pressed.
    favorites$.next({ dashboardIds: [6] });
    await settle();
    expect(preselected()).toBe('North');
    await press('Tab', true);
    expect(preselected()).toBe('Annex');
    await press('ArrowDown');
    await press('Tab');
    await press('ArrowDown');
    await press('ArrowUp');
    expect(preselected()).toBe('South');
    expect(await press('Enter')).toBe(false);
    expect(setCurrentLocationId.mock.calls).toEqual([[2]]);

    await open();
    find('button')!.click();
    // Still fading.
    const event = new KeyboardEvent('keydown', { key: 'Tab', bubbles: true, cancelable: true });
    expect(document.body.dispatchEvent(event)).toBe(true);
  });

  it.each([
    ['lA', ['Lab']],
    ['555-01-43', ['Lab']],
    ['2025550142', ['Kids']],
    ['nobody', []],
  ])('finds by %s: %j', async (filter, found) => {
    await open();
    await type(filter);
    expect(rows()).toEqual(found);
    expect(preselected()).toEqual(found[0]);
    await press('Enter');
    expect(setCurrentLocationId).toHaveBeenCalledTimes(found.length);
    await press('Escape');
    await open();
    expect(rows()).toHaveLength(names.length);
  });

  it('keeps favorites on top, offers no fifth one, and takes back one that was not saved', async () => {
    favorites$.next({ dashboardIds: ['6', 3, 4] });
    await open();
    expect(rows()).toEqual(['Kids', 'Lab', 'Annex', 'North', 'South', 'Desk']);
    const star = () => find('[aria-label="Add Desk to favorites"]');
    api.updateFavorite.mockRejectedValueOnce({ data: 'No.' });
    star()!.click();
    await settle();
    expect(notifications.showFailure).toHaveBeenCalledOnce();
    api.updateFavorite.mockResolvedValueOnce({});
    star()!.click();
    await settle();
    expect(api.updateFavorite.mock.calls).toEqual([
      [5, true],
      [5, true],
    ]);
    expect(rows().slice(0, 4)).toEqual(['Kids', 'Lab', 'Desk', 'Annex']);
    expect(find('[aria-label^="Add"]')).toBeNull();

    // The names in reverse, still below the favorites.
    for (let click = 0; click < 2; click++) find('.vlm-numbers-list__name')!.click();
    await settle();
    expect(rows()).toEqual(['Lab', 'Kids', 'Desk', 'Annex', 'South', 'North']);
  });

  it('shows what waits on other dashboards, and pulses until somebody looks', async () => {
    const marker = () => find('.vlm-numbers-selector__marker')?.classList.contains('badge-pulse');
    expect(marker()).toBeUndefined();
    const counts = { 1: 9, 2: 4, 77: 1, 3: undefined as never };
    TestBed.inject(AppBusService).onBudgesLoaded(counts);
    await settle();
    expect(fixture.componentInstance.totalNotSeenMessagesCount()).toBe(4);
    expect(marker()).toBe(true);
    await open();
    expect(marker()).toBe(false);
    TestBed.inject(AppBusService).onBudgesLoaded(counts);
    await settle();
    expect(marker()).toBe(false);

    session.changeLocation(locations[1].id, { arrivedMessagesCount: 5 });
    arrived$.next(session.getLocationById(2)!);
    await settle();
    expect(find('.vlm-numbers-list__badge')?.textContent).toBe('5');
    expect(marker()).toBe(true);
    session.changeLocation(locations[1].id, { arrivedMessagesCount: 0 });
    await settle();
    expect(marker()).toBeUndefined();
  });

  it('stays where it is while a page with unsaved changes is not to be left', async () => {
    const changes = TestBed.inject(HasChangesService);
    changes.notifyChanges();
    changes.subscribeNeedMove(() => changes.notifyCanMoveChanges(false));
    await open();
    await type('kids');
    await press('Enter');
    expect(setCurrentLocationId).not.toHaveBeenCalled();
  });
});
