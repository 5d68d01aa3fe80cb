import type { OnInit } from '@angular/core';
import { Component, inject, input, signal } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmSpinner } from './vlm-spinner';
import { VlmSpinnerService } from './vlm-spinner-service';
import { TopLayer } from './top-layer';

/** Covers the whole window while the client starts or a sign-in ends. Without a name it is there from the start. */
@Component({
  selector: 'vlm-global-spinner',
  imports: [TopLayer, VlmSpinner],
  template: `
    @if (isShow()) {
      <div class="vlm-global-spinner" vlmTopLayer role="progressbar" aria-label="Loading">
        <img class="vlm-global-spinner__logo" src="vlm-assets/images/velmora-logo.svg" alt="Velmora" />
        <vlm-spinner class="vlm-small-spinner" image="vlm-assets/images/running-circle-content.gif" [show]="isShow()" />
      </div>
    }
  `,
  styleUrl: './vlm-global-cover.scss',
})
export class VlmGlobalSpinner implements OnInit {
  readonly name = input<string>();

  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly subscriptions = unsubscribeAll();
  protected readonly isShow = signal(true);

  ngOnInit(): void {
    const ownName = this.name() || undefined;
    if (ownName) this.isShow.set(false);
    this.subscriptions['spinner'] = this.vlmSpinnerService.showGlobalSpinner$.subscribe(({ show, name }) => {
      if ((name || undefined) === ownName) this.isShow.set(show);
    });
  }
}
