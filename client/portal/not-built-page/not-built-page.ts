import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';

/** Answers for an address that leads to no page, be it unknown or still to be built. */
@Component({
  selector: 'vlm-not-built-page',
  imports: [RouterLink],
  styleUrl: '../notice.scss',
  template: `
    <div class="vlm-notice">
      <span class="vlm-notice__mark"><i class="far fa-compass"></i></span>
      <h1>Nothing here yet</h1>
      <p>
        Velmora has no page at <span class="vlm-notice__address">{{ address() }}</span> so far.
      </p>
      @if (address() !== '/app/queue') {
        <a class="vlm-notice__link" routerLink="/app/queue">Go to the queue</a>
      }
    </div>
  `,
})
export class NotBuiltPage {
  private readonly navigationEnd = toSignal(inject(NavigationService).onNavigationEnd$);
  /** Without its parameters, which may be secrets. */
  protected readonly address = computed(() => this.navigationEnd()?.url.split('?')[0]);

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
  }
}
