import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { NavigationService } from '../../core/navigation/navigation-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { LockedOutComponent } from './locked-out';

it('follows the reason of the lock, and opens the queue once the account is free', async () => {
  const permissions = signal<object>({ isLockedOut: true, accountLockedReasonId: 3, phoneNumbers: [{}] });
  const navigateToQueue = vi.fn();
  const reloadPermissions = vi
    .fn()
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ phoneNumbers: [{}] });
  const reasons$ = new Subject<number | undefined>();
  TestBed.configureTestingModule({
    providers: [
      { provide: NavigationService, useValue: { navigateToQueue } },
      {
        provide: PermissionsService,
        useValue: {
          get permissions() {
            return permissions();
          },
          getPermissionsAsync: async () => permissions(),
          reloadPermissions,
        },
      },
      {
        provide: ServerEventsService,
        useValue: { subscribeOnAccountLocked: (callback: () => void) => reasons$.subscribe(callback) },
      },
    ],
  });
  const fixture = TestBed.createComponent(LockedOutComponent);
  const title = async () => {
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).querySelector('h1')?.textContent;
  };
  expect(await title()).toBe('Your account is being reviewed');
  await vi.waitFor(() => expect(reasons$.observed).toBe(true));
  reasons$.next(2);
  expect(await title()).toBe('Your account is temporarily locked');

  // The reload fails; the next report tries again.
  reasons$.next(undefined);
  expect(await title()).toBe('Your account is temporarily locked');
  expect(navigateToQueue).not.toHaveBeenCalled();
  reasons$.next(undefined);
  await vi.waitFor(() => expect(navigateToQueue).toHaveBeenCalled());
});
