import { inject, Service } from '@angular/core';
import type { CanDeactivate } from '@angular/router';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';

/** Lets a page with unsaved edits be left only when its user agrees. */
@Service()
export class UnsavedChangesGuard implements CanDeactivate<unknown> {
  private readonly hasChangesService = inject(HasChangesService);

  async canDeactivate(): Promise<boolean> {
    const canMove = await this.hasChangesService.canMove();
    if (canMove) this.hasChangesService.clearChanges();
    return canMove;
  }
}
