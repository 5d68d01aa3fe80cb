import type { OnInit } from '@angular/core';
import { Component, inject, input, signal } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { TopLayer } from './top-layer';
import { VlmSpinnerService } from './vlm-spinner-service';

/** Covers the whole window with one picture. */
@Component({
  selector: 'vlm-global-image',
  imports: [TopLayer],
  template: `
    @if (isShow()) {
      <div class="vlm-global-image" vlmTopLayer>
        <img class="vlm-global-image__image" alt="" [src]="image()" />
      </div>
    }
  `,
  styleUrl: './vlm-global-cover.scss',
})
export class VlmGlobalImage implements OnInit {
  readonly name = input<string>();
  readonly image = input<string>();

  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly subscriptions = unsubscribeAll();
  protected readonly isShow = signal(false);

  ngOnInit(): void {
    this.subscriptions['image'] = this.vlmSpinnerService.showGlobalImage$.subscribe(({ show, name }) => {
      if ((name || undefined) === (this.name() || undefined)) this.isShow.set(show);
    });
  }
}
