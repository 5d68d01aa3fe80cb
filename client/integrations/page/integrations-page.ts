import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { AreaTab } from '../../kit/displays/vlm-area-header';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../session/permissions/permissions-service';

interface Integration {
  name: string;
  text: string;
  icon: string;
  link: string;
}

/** All of them are set up by managers. */
const integrations: Integration[] = [
  {
    name: 'Website Chat',
    text: 'Let the visitors of your website text you from a chat window on its pages.',
    icon: 'fas fa-comment-dots',
    link: '/app/integrations/sms-chat',
  },
  {
    name: 'VoteBuilder',
    text: 'Text the voters on the lists that you keep in NGP VAN VoteBuilder.',
    icon: 'fas fa-check-to-slot',
    link: '/app/integrations/votebuilder',
  },
];

/** Leads to the services and websites that work together with the current dashboard. */
@Component({
  selector: 'vlm-integrations-page',
  imports: [RouterLink, VlmAreaHeader],
  template: `
    <vlm-area-header name="Integrations" selected="integrations" [tabs]="tabs" />
    <div class="vlm-page">
      @for (integration of offered(); track integration.link) {
        <a [routerLink]="integration.link">
          <i [class]="integration.icon" aria-hidden="true"></i>
          <b>{{ integration.name }}</b>
          <span>{{ integration.text }}</span>
        </a>
      } @empty {
        <p>The integrations of this dashboard are set up by its managers.</p>
      }
    </div>
  `,
  styleUrl: './integrations-page.scss',
})
export class IntegrationsPageComponent {
  protected readonly tabs: AreaTab[] = [{ key: 'integrations', name: 'Integrations', link: '/app/integrations' }];
  private readonly permissionsService = inject(PermissionsService);
  protected readonly offered = computed(() => (this.permissionsService.isManagerOf() ? integrations : []));
}
