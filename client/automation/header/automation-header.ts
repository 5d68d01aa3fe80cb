import { Component, input } from '@angular/core';
import { linksOf } from '../../core/navigation/page-links';
import type { PageKey } from '../../core/navigation/pages';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';

/** The head of every page of the automation area; what a page offers stands between its tags. */
@Component({
  selector: 'vlm-automation-header',
  imports: [VlmAreaHeader],
  template: `
    <vlm-area-header name="Automation" [tabs]="tabs" [selected]="selected()"><ng-content /></vlm-area-header>
  `,
})
export class AutomationHeaderComponent {
  /** The key of the page's tab. */
  readonly selected = input.required<PageKey<'automation'>>();
  protected readonly tabs = linksOf('automation');
}
