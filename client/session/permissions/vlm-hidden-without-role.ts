import type { OnInit } from '@angular/core';
import { DestroyRef, Directive, inject, input, TemplateRef, ViewContainerRef } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { UserRole } from '../../core/navigation/user-role';
import type { Location } from './permissions';
import { PermissionsService } from './permissions-service';

/** Shows its content only to users who hold the role on the current dashboard. */
@Directive({ selector: '[vlmHiddenWithoutRole]' })
export class VlmHiddenWithoutRole implements OnInit {
  readonly vlmHiddenWithoutRole = input.required<UserRole>();
  readonly subscriptions = unsubscribeAll();

  private readonly permissionsService = inject(PermissionsService);
  private readonly template = inject(TemplateRef);
  private readonly container = inject(ViewContainerRef);
  private readonly destroyRef = inject(DestroyRef);
  private location?: Location;

  ngOnInit(): void {
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChanged(
      (location) => void this.update(location),
    );
  }

  private async update(location: Location): Promise<void> {
    this.location = location;
    const isHeld = await this.permissionsService.checkPermission(this.vlmHiddenWithoutRole(), false);
    if (this.location !== location || this.destroyRef.destroyed) return;
    this.container.clear();
    if (isHeld) this.container.createEmbeddedView(this.template);
  }
}
