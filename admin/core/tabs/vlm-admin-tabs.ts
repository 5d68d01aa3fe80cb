import { Component, computed, inject, input } from '@angular/core';
import { Router, RouterLink, RouterLinkActive } from '@angular/router';
import { VlmAdminChoice } from '../choice/vlm-admin-choice';

export interface AdminTab {
  /** The part of the address below the record's own. */
  id: string;
  name: string;
}

/** The tabs of one record; a menu in their place on small screens. Each is an address of its own. */
@Component({
  selector: 'vlm-admin-tabs',
  imports: [RouterLink, RouterLinkActive, VlmAdminChoice],
  template: `
    <nav [attr.aria-label]="label()">
      @for (tab of tabs(); track tab.id) {
        <a ariaCurrentWhenActive="page" routerLinkActive="selected" [routerLink]="[base(), tab.id]">{{ tab.name }}</a>
      }
    </nav>
    <vlm-admin-choice
      hideLabel
      [label]="label()"
      [items]="tabs()"
      [selectedId]="selected()"
      (choose)="router.navigate([base(), $event.id])"
    />
  `,
  styleUrl: './vlm-admin-tabs.scss',
})
export class VlmAdminTabs {
  readonly label = input.required<string>();
  readonly tabs = input.required<readonly AdminTab[]>();
  /** The record's address. */
  readonly base = input.required<string>();

  protected readonly router = inject(Router);
  protected readonly selected = computed(() => {
    const url = this.router.lastSuccessfulNavigation()?.finalUrl?.toString() ?? this.router.url;
    return url.slice(this.base().length + 1).split(/[/?#]/)[0];
  });
}
