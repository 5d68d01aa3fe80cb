import { Component, inject } from '@angular/core';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { VlmSpinnerService } from '../kit/dialogs/spinners/vlm-spinner-service';
import { groups } from './subjects';

/** Every component of the kit in its states, for whoever builds or changes one. */
@Component({
  selector: 'vlm-showcase-page',
  imports: [RouterLink, RouterLinkActive, RouterOutlet],
  template: `
    <nav>
      <label><input type="checkbox" /> Dark</label>
      @for (group of groups; track group.name) {
        @if (group.subjects.length) {
          <h2>{{ group.name }}</h2>
          @for (subject of group.subjects; track subject.path) {
            <a [routerLink]="subject.path" routerLinkActive="vlm-active" ariaCurrentWhenActive="page">{{
              subject.name
            }}</a>
          }
        }
      }
    </nav>
    <main><router-outlet /></main>
  `,
  styleUrl: './showcase-page.scss',
})
export class ShowcasePage {
  protected readonly groups = groups;

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
  }
}
