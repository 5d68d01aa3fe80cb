import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import { Component, contentChild, inject, input, resource, signal, viewChild } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmDropdownMenu } from '../../kit/inputs/dropdowns/vlm-dropdown-menu';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';

/** A menu around a picker. What there is to pick comes anew with each opening, and is given to the template in it. */
@Component({
  selector: 'vlm-picker-menu',
  imports: [NgTemplateOutlet, VlmDropdownMenu, VlmItemsSlot, VlmLoadFailed, VlmSpinner],
  template: `
    <vlm-dropdown-menu [caption]="caption()" (onToggle)="toggled($event)">
      <ng-template vlmItemsSlot>
        <div #panel class="picker-menu" tabindex="-1">
          @if (entries.hasValue()) {
            <ng-container [ngTemplateOutlet]="picker()" [ngTemplateOutletContext]="{ $implicit: entries.value() }" />
          } @else if (entries.error()) {
            <!-- The keyboard stays in the menu when this button goes. -->
            <vlm-load-failed (onRetry)="panel.focus(); entries.reload()">{{ failure() }}</vlm-load-failed>
          } @else {
            <vlm-spinner class="vlm-wide" [show]="true" />
          }
        </div>
      </ng-template>
    </vlm-dropdown-menu>
  `,
  styles: `
    .picker-menu {
      display: flex;
      flex-direction: column;
      width: 320px;
      max-height: min(420px, var(--vlm-popper-room) - var(--space-6));
      box-shadow: none;

      @media (width <= 768px) {
        width: auto;
        max-height: 75dvh;
      }
    }

    vlm-spinner {
      padding: var(--space-5);
    }
  `,
})
export class PickerMenu<T> {
  readonly caption = input.required<string>();
  readonly load = input.required<() => Promise<readonly T[]>>();
  /** Told when they cannot be loaded. */
  readonly failure = input.required<string>();

  private readonly vlmNotificationService = inject(VlmNotificationService);
  /** How often it was opened. */
  private readonly openings = signal(0);
  protected readonly picker = contentChild.required<TemplateRef<{ $implicit: readonly T[] }>>('picker');
  private readonly menu = viewChild.required(VlmDropdownMenu);
  protected readonly entries = resource({
    params: () => this.openings() || undefined,
    loader: async ({ abortSignal }) => {
      try {
        return await this.load()();
      } catch (error) {
        if (!abortSignal.aborted) this.vlmNotificationService.showFailure(this.failure(), error);
        throw error;
      }
    },
  });

  protected toggled(isOpened: boolean): void {
    if (isOpened) this.openings.update((openings) => openings + 1);
  }

  close(): void {
    this.menu().close();
  }
}
