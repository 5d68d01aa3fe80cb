import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';

/** Stands in for the pages that are still to be built. */
@Component({
  selector: 'vlm-not-built-page',
  imports: [RouterLink],
  styleUrl: './notice.scss',
  template: `
    <div class="vlm-notice">
      <span class="vlm-notice__mark"><i class="far fa-compass"></i></span>
      <h1>Nothing here yet</h1>
      <p>This page of Velmora is still to come.</p>
      <a class="vlm-notice__link" routerLink="/app/queue">Go to the queue</a>
    </div>
  `,
})
export class NotBuiltPage {}
