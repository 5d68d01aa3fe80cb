import { Component, computed, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { IdNameRecord } from '../../core/id-name-record';
import { AppConfig } from '../../core/config/app-config';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import { VlmMdAreaInput } from '../../kit/inputs/text/vlm-md-area-input';
import type { NewWebHook, WebHook } from './webhook-records';
import { webhookEvents } from './webhook-records';

/** What a new webhook is told, and where. */
@Component({
  selector: 'vlm-webhook-edit',
  imports: [FormsModule, VlmErrorsSlot, VlmMdAreaInput, VlmMdDropdown],
  template: `
    <vlm-md-dropdown
      label="Event"
      required
      [items]="events"
      [supressErrors]="!isSubmitted()"
      [ngModel]="webHook().event"
      (ngModelChange)="chooseEvent($event)"
    >
      <ng-template vlmErrorsSlot>Required field</ng-template>
    </vlm-md-dropdown>
    <p>HTTP Verb: <b>POST</b></p>
    <div>
      <vlm-md-area-input
        label="Uri"
        editIcon
        smaxlength="2000"
        [ngModel]="webHook().uri"
        (ngModelChange)="webHook.set({ event: webHook().event, uri: $event })"
      />
      @if (isSubmitted() && uriError(); as error) {
        <p class="webhook__error" role="alert">{{ error }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }

    .webhook__error {
      color: var(--danger);
      font-size: var(--text-sm);
    }
  `,
})
export class WebhookEditComponent {
  readonly webHook = model.required<NewWebHook>();
  /** Those of the dashboard, each of which is told something else or elsewhere. */
  readonly webHooks = input<readonly WebHook[]>([]);
  readonly isSubmitted = input(false);

  protected readonly events = webhookEvents;
  protected readonly uriError = computed(() => {
    const { event, uri } = this.webHook();
    if (!uri) return 'Required field';
    if (!AppConfig.validators.uriPattern.test(uri)) {
      return 'Please enter a valid URL beginning with http:// or https://';
    }
    const isKnown = this.webHooks().some((webHook) => webHook.eventId === event?.id && webHook.uri === uri);
    return isKnown ? 'This endpoint already exists' : undefined;
  });
  readonly isValid = computed(() => Boolean(this.webHook().event) && !this.uriError());

  protected chooseEvent(event: IdNameRecord): void {
    this.webHook.set({ ...this.webHook(), event });
  }
}
