import { Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { firstValueFrom, Subject } from 'rxjs';

/** Lets a screen with unsaved edits hold up a move elsewhere until its user has decided. */
@Service()
export class HasChangesService {
  hasChanges = false;
  /** Its user is being asked. The question takes the focus, which saves no field that it is about. */
  isAsking = false;
  private readonly needMove$ = new Subject<void>();
  private readonly canMove$ = new Subject<boolean>();

  notifyChanges(): void {
    this.hasChanges = true;
  }

  clearChanges(): void {
    this.hasChanges = false;
  }

  /** Whether the move may happen; asks the editing screen when there are changes. */
  async canMove(): Promise<boolean> {
    if (!this.hasChanges) return true;
    if (!this.needMove$.observed) {
      // The screen that flagged the changes has gone, and its edits with it.
      this.clearChanges();
      return true;
    }
    const answer = firstValueFrom(this.canMove$);
    this.needMove$.next();
    return answer;
  }

  subscribeNeedMove(callback: () => void): Subscription {
    const subscription = this.needMove$.subscribe(callback);
    // A screen that closes without an answer no longer holds anything up.
    subscription.add(() => {
      if (!this.needMove$.observed) this.canMove$.next(true);
    });
    return subscription;
  }

  notifyNeedMoveChanges(): void {
    this.needMove$.next();
  }

  notifyCanMoveChanges(canMove: boolean): void {
    this.canMove$.next(canMove);
  }
}
