import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import type { PageLink } from '../../core/navigation/page-links';
import { PermissionsService } from './permissions-service';

/** Those that lead to a page which the user may open on the current dashboard. */
export function permittedLinks(links: readonly PageLink[]): Signal<PageLink[]> {
  const permissionsService = inject(PermissionsService);
  return computed(() => links.filter(({ key }) => permissionsService.mayOpen(key)));
}
