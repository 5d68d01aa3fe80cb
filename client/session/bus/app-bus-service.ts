import { Service } from '@angular/core';
import { ReplaySubject, Subject } from 'rxjs';

/** The signed-in user as the bus announces it. */
export interface PermissionsScope {
  userId: number;
  userName: string;
  accountId: number;
}

/**
 * Announcements between services and screens that do not know each other. A channel with a last value hands it at
 * once to whoever subscribes later, also after a logout.
 */
@Service()
export class AppBusService {
  readonly onPermissions$ = new ReplaySubject<PermissionsScope>(1);
  readonly onNotLogged$ = new ReplaySubject<void>(1);
  readonly onStart$ = new ReplaySubject<void>(1);
  readonly onLogin$ = new ReplaySubject<void>(1);
  readonly onLogout$ = new ReplaySubject<void>(1);
  readonly onBeforeLogout$ = new ReplaySubject<void>(1);
  readonly registerResourseToDispose$ = new ReplaySubject<string>(1);
  readonly resourseWasDisposed$ = new Subject<string>();
  /** True when the left menu is collapsed. */
  readonly onToggleLeftMenu$ = new ReplaySubject<boolean>(1);
  /** Unread messages by dashboard id. */
  readonly budgesLoaded$ = new ReplaySubject<Record<string, number>>(1);
  readonly budgesUpdated$ = new ReplaySubject<unknown>(1);
  readonly updateBudges$ = new Subject<void>();
  readonly conversationLockChanged$ = new Subject<unknown>();

  isLeftMenuCollapsed?: boolean;

  onPermissions(scope: PermissionsScope): void {
    this.onPermissions$.next(scope);
  }

  onNotLogged(): void {
    this.onNotLogged$.next();
  }

  onStart(): void {
    this.onStart$.next();
  }

  onLogin(): void {
    this.onLogin$.next();
  }

  onLogout(): void {
    this.onLogout$.next();
  }

  onBeforeLogout(): void {
    this.onBeforeLogout$.next();
  }

  onRegisterResourseToDispose(name: string): void {
    this.registerResourseToDispose$.next(name);
  }

  onResourseWasDisposed(name: string): void {
    this.resourseWasDisposed$.next(name);
  }

  onLeftMenuClose(isCollapsed: boolean): void {
    this.isLeftMenuCollapsed = isCollapsed;
    this.onToggleLeftMenu$.next(isCollapsed);
  }

  onToggleLeftMenu(): void {
    this.onLeftMenuClose(!this.isLeftMenuCollapsed);
  }

  onBudgesLoaded(counts: Record<string, number>): void {
    this.budgesLoaded$.next(counts);
  }

  onBudgesUpdated(value: unknown): void {
    this.budgesUpdated$.next(value);
  }

  onUpdateBudges(): void {
    this.updateBudges$.next();
  }

  onConversationLockChanged(value: unknown): void {
    this.conversationLockChanged$.next(value);
  }
}
