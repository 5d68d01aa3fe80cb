import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingService } from '../../messaging';
import { AppBusService } from '../../session/bus/app-bus-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';
import { TestSession } from '../../testing/test-session';
import { NavigationMenuComponent } from './navigation-menu';

describe('the navigation menu', () => {
  let fixture: ComponentFixture<NavigationMenuComponent>;
  let isSmall: boolean;
  let isRefused: boolean;
  let answers: { resolve(count: number): void; reject(): void }[];
  const north = { id: 1, hasManagerPermissions: true };
  const south = { id: 2, hasManagerPermissions: false };
  const address$ = new BehaviorSubject('/app/queue');
  let session: TestSession;
  const newReview$ = new Subject<{ locationId: number }>();
  const reviewRead$ = new Subject<{ unreadReviewsCount: number }>();
  const notifications = { showFailure: vi.fn() };
  const navigateByUrl = vi.fn(async (url: string) => {
    if (!isRefused) address$.next(url);
    return !isRefused;
  });

  beforeEach(() => {
    vi.useFakeTimers();
    [isSmall, isRefused, answers] = [false, false, []];
    address$.next('/app/queue');
    session = new TestSession({ reviewsEnabled: true, phoneNumbers: [north, south] });
    navigateByUrl.mockClear();
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        {
          provide: NavigationService,
          useValue: {
            getCurrentUrl: () => address$.value,
            subscribeNavigationEnd: subscriberOf(address$),
            navigateByUrl,
          },
        },
        { provide: ScreenUtilService, useValue: { isMobileOrTablet: () => isSmall } },
        { provide: PlatformService, useValue: { getVersion: async () => '8.8.3', device: 'web' } },
        { provide: MessagingService, useValue: {} },
        { provide: VlmNotificationService, useValue: notifications },
        {
          provide: ServerEventsService,
          useValue: {
            subscribeOnNewReviewEvent: subscriberOf(newReview$),
            subscribeOnReviewReadEvent: subscriberOf(reviewRead$),
          },
        },
        {
          provide: PermissionsApiService,
          useValue: {
            getUnreadReviewsCount: () => new Promise((resolve, reject) => answers.push({ resolve, reject })),
          },
        },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  const settle = () => vi.advanceTimersByTimeAsync(300);
  const find = (id: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`[data-testid="${id}"]`);
  const click = async (id: string) => {
    find(id)!.click();
    await settle();
  };
  const create = async () => {
    TestBed.inject(AppBusService).onPermissions({ userId: 1, userName: '', accountId: 1 });
    fixture = TestBed.createComponent(NavigationMenuComponent);
    await settle();
  };
  const marked = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('.expanded, .selected')].map((entry) =>
      entry.getAttribute('data-testid')?.replace(/^nav-/, ''),
    );

  it('opens areas and pages, and marks where the user is', async () => {
    await create();
    expect(marked()).toEqual(['menu-conversations']);
    await click('nav-menu-contacts');
    await click('nav-submenu-groups');
    expect(navigateByUrl.mock.calls.flat()).toEqual(['/app/contacts', '/app/contacts/groups']);
    expect(marked()).toEqual(['menu-contacts', 'submenu-groups']);
    // Closes and opens the area without leaving the page.
    await click('nav-menu-contacts');
    expect(marked()).toEqual([]);
    await click('nav-menu-contacts');
    expect(marked()).toEqual(['menu-contacts', 'submenu-groups']);
    expect(navigateByUrl).toHaveBeenCalledTimes(2);

    isRefused = true;
    await click('nav-menu-reports');
    expect(marked()).toEqual(['menu-contacts', 'submenu-groups']);
    address$.next('/app/contacts/group/7?page=2');
    await settle();
    expect(marked()).toEqual(['menu-contacts', 'submenu-groups']);

    // What the user may not do on the other dashboard goes.
    session.show(south);
    await settle();
    expect(marked()).toEqual(['menu-contacts']);
  });

  it('is there for a user without dashboards', async () => {
    session.signIn({ phoneNumbers: [] });
    await create();
    expect(find('nav-menu-settings')).not.toBeNull();
  });

  it('slides away on a small screen once a page was chosen, not when an area opens', async () => {
    isSmall = true;
    await create();
    const isOpen = () => find('nav-overlay') !== null;
    expect(isOpen()).toBe(false);
    await click('nav-toggle');
    await click('nav-menu-contacts');
    expect(isOpen()).toBe(true);
    isRefused = true;
    await click('nav-submenu-groups');
    expect(isOpen()).toBe(false);
    await click('nav-toggle');
    await click('nav-menu-conversations');
    expect(isOpen()).toBe(false);
  });

  it('closes once the window has become too small for it, and stays as it is while only the height changes', async () => {
    await create();
    const isOpen = () => find('nav-overlay') !== null;
    const resize = async () => {
      window.dispatchEvent(new Event('resize'));
      await settle();
    };
    expect(isOpen()).toBe(true);
    isSmall = true;
    await resize();
    expect(isOpen()).toBe(false);
    await click('nav-toggle');
    await resize();
    expect(isOpen()).toBe(true);
  });

  it('counts the unread reviews of the current dashboard alone', async () => {
    await create();
    const { unreadReviewsCount } = fixture.componentInstance;
    answers.shift()!.resolve(3);
    await settle();
    newReview$.next({ locationId: 2 });
    expect(unreadReviewsCount()).toBe(3);
    newReview$.next({ locationId: 1 });
    expect(unreadReviewsCount()).toBe(4);

    session.show(south);
    expect(unreadReviewsCount()).toBe(0);
    await settle();
    session.show(north);
    await settle();
    answers[1].resolve(4);
    answers[0].resolve(9);
    await settle();
    expect(unreadReviewsCount()).toBe(4);

    // An answer from before an event does not undo it.
    answers = [];
    session.show(north);
    await settle();
    reviewRead$.next({ unreadReviewsCount: 2 });
    answers[0].resolve(4);
    await settle();
    expect(unreadReviewsCount()).toBe(2);
    answers[1].reject();
    await settle();
    expect(unreadReviewsCount()).toBe(2);
    expect(notifications.showFailure).toHaveBeenCalledOnce();
  });
});
