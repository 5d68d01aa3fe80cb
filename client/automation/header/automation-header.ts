import { Component, input } from '@angular/core';
import type { AreaTab } from '../../kit/displays/vlm-area-header';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';

const tabs: AreaTab[] = [
  { key: 'keywords', name: 'Keywords', link: '/app/settings/keywords' },
  { key: 'autoresponder', name: 'Autoresponders', link: '/app/settings/autoresponder' },
  { key: 'escalation', name: 'Escalation', link: '/app/settings/escalation' },
  { key: 'receptionist', name: 'Receptionist', link: '/app/settings/receptionist' },
  { key: 'message-tags', name: 'Message Tags', link: '/app/settings/message-tags' },
];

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
  readonly selected = input.required<string>();
  protected readonly tabs = tabs;
}
