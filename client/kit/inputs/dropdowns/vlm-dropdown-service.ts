import { Service } from '@angular/core';
import { ReplaySubject } from 'rxjs';
import { VlmDropdownMenuService } from '../../popups/vlm-dropdown-menu-service';

/** Does for the pickers of one screen or module what `VlmDropdownMenuService` does for its menus. */
@Service({ autoProvided: false })
export class VlmDropdownService extends VlmDropdownMenuService {
  readonly toggleCollapsed$ = new ReplaySubject<string>(1);

  toggleCollapsed(id: string): void {
    this.toggleCollapsed$.next(id);
  }
}
