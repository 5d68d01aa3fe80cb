import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NEVER, Subject } from 'rxjs';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { settled } from '../../testing/settled';
import { TestSession } from '../../testing/test-session';
import { LockedOutComponent } from './locked-out';

it('opens the queue of an account that was freed before the client could hear of it', async () => {
  const session = new TestSession({ isLockedOut: true });
  const listening$ = new Subject<void>();
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: SignalRService, useValue: { listening$ } },
      { provide: ServerEventsService, useValue: { subscribeOnAccountLocked: () => NEVER.subscribe() } },
    ],
  });
  const router = TestBed.inject(Router);
  TestBed.createComponent(LockedOutComponent);
  await settled();
  listening$.next();
  await settled();
  expect(router.url).toBe('/');
  session.signIn({ isLockedOut: false });
  listening$.next();
  await vi.waitFor(() => expect(router.url).toBe('/app/queue'));
});

it('follows the reason of the lock, and opens the queue once the account is free', async () => {
  const session = new TestSession({ isLockedOut: true, accountLockedReasonId: 3 });
  vi.spyOn(session, 'reloadPermissions').mockResolvedValueOnce(undefined);
  const reasons$ = new Subject<number | undefined>();
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      {
        provide: ServerEventsService,
        useValue: { subscribeOnAccountLocked: (callback: () => void) => reasons$.subscribe(callback) },
      },
    ],
  });
  const router = TestBed.inject(Router);
  const fixture = TestBed.createComponent(LockedOutComponent);
  const title = async () => {
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).querySelector('h1')?.textContent;
  };
  expect(await title()).toBe('Your account is being reviewed');
  await settled();
  reasons$.next(2);
  expect(await title()).toBe('Your account is temporarily locked');

  // The reload fails; the next report tries again.
  reasons$.next(undefined);
  expect(await title()).toBe('Your account is temporarily locked');
  expect(router.url).toBe('/');
  reasons$.next(undefined);
  await vi.waitFor(() => expect(router.url).toBe('/app/queue'));
});
