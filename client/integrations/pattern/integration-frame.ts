import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import { booleanAttribute, Component, computed, contentChild, input, linkedSignal } from '@angular/core';
import { linkTo } from '../../core/navigation/page-links';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import type { Integration } from './integration';

/**
 * The page of an integration. Two places are left open: `<ng-template #connecting>` adds to what it says before it is
 * connected, and holds what has to be entered, with the button; `<ng-template #settings>` what is set afterwards.
 */
@Component({
  selector: 'vlm-integration-frame',
  imports: [NgTemplateOutlet, VlmAreaHeader, VlmButton2, VlmContentSpinner],
  templateUrl: './integration-frame.html',
  styleUrl: './integration-frame.scss',
})
export class IntegrationFrame {
  readonly integration = input.required<Integration<object>>();
  /** Connecting needs entries, also when it is done again. */
  readonly hasEntries = input(false, { transform: booleanAttribute });

  protected readonly connecting = contentChild<TemplateRef<unknown>>('connecting');
  protected readonly settings = contentChild<TemplateRef<unknown>>('settings');
  protected readonly tabs = computed(() => [
    linkTo('integrations'),
    { key: 'this', name: this.integration().words.name, link: '.' },
  ]);
  /** The form is open although the record is there, until the provider lets Velmora in again. */
  protected readonly isReconnecting = linkedSignal({
    source: () => this.integration().state(),
    computation: () => false,
  });

  protected reconnect(): void {
    if (this.hasEntries()) this.isReconnecting.set(true);
    else void this.integration().connect();
  }
}
