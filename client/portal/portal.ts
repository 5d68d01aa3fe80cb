import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { keepFocus } from '../core/dom/keep-focus';
import { ServerEventsService } from '../session/events/server-events-service';

/** Around every page of a signed-in user. */
@Component({ selector: 'vlm-portal', imports: [RouterOutlet], template: '<router-outlet />' })
export class PortalComponent {
  /** Made here, so that no event is missed while the first page loads. */
  protected readonly serverEventsService = inject(ServerEventsService);

  constructor() {
    keepFocus();
  }
}
