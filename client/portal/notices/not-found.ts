import { Component } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';

/** Answers for an address that leads to no page. */
@Component({
  selector: 'vlm-not-found',
  imports: [VlmPageLink],
  styleUrl: './notice.scss',
  template: `
    <div class="vlm-notice">
      <span class="vlm-notice__mark"><i class="far fa-map"></i></span>
      <h1>Page Not Found</h1>
      <p>We couldn't find a page for that URL.</p>
      <a class="vlm-notice__link" vlmPage="queue">Click here to go to the Queue page</a>
    </div>
  `,
})
export class NotFoundComponent {}
